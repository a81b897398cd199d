import { createRoot } from 'react-dom/client';
import { pause } from '@/values/pause';
import { HomePage } from './features/home/presentation/home_page';
import { RootApplication } from './init/root_application';
import { followMissingCode } from './navigation/missing_code';
import { enterFirstPage } from './navigation/page_registry';
import { isClient, started } from './start';

/**
 * How long the page's own logo stays before a start screen takes its place. A start from files that are kept
 * on the device is over by then.
 */
const LOGO_MS = 1_500;

// The home page is mostly the first page, and its code is there already: it shows without a wait.
enterFirstPage('HomePage', HomePage);
if (isClient) {
  followMissingCode();
  const isKept = navigator.serviceWorker?.controller;
  void Promise.race([started, pause(isKept ? LOGO_MS : 0)]).then(() =>
    createRoot(document.getElementById('root') as HTMLElement).render(<RootApplication />),
  );
}
