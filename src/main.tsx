import { createRoot } from 'react-dom/client';
import { pause } from '@/values/pause';
import { HomePage } from './features/home/presentation/home_page';
import { RootApplication } from './init/root_application';
import { followMissingCode } from './navigation/missing_code';
import { enterFirstPage } from './navigation/page_registry';
import { isClient, started } from './start';

/** A start from what is kept on the device is over before a start screen would stand: the page's own logo stays. */
const LOGO_MS = 1_500;

// It mostly comes first, and stands there without a wait.
enterFirstPage('HomePage', HomePage);
if (isClient) {
  followMissingCode();
  const isKept = navigator.serviceWorker?.controller;
  void Promise.race([started, pause(isKept ? LOGO_MS : 0)]).then(() =>
    createRoot(document.getElementById('root') as HTMLElement).render(<RootApplication />),
  );
}
