import { createRoot } from 'react-dom/client';
import { log } from './core/log';
import { clearAddress } from './core/session/address_login';
import { RootApplication } from './init/root_application';
import { startUp } from './init/start_up';
import { endFrame } from './platform/end_frame';
import { registerServiceWorker } from './platform/service_worker';

const report = (error: unknown) => log('main', 'UNHANDLED ERROR: ', error);
addEventListener('error', (event) => report(event.error));
addEventListener('unhandledrejection', (event) => report(event.reason));

clearAddress();
if (!endFrame()) {
  void registerServiceWorker(startUp());
  createRoot(document.getElementById('root') as HTMLElement).render(<RootApplication />);
}
