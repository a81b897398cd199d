import { log } from '@/core/log';

/**
 * Keeps the client's own files for a start without network. A newer version that waits takes over here, before
 * anything is on screen that a reload could lose.
 */
export async function registerServiceWorker(started: Promise<void>): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  const { serviceWorker } = navigator;
  const known = Boolean(serviceWorker.controller);
  try {
    // On a first visit the files to keep would hold up those that are needed at once.
    if (!known) await started;
    // Before anything else: the one that the last start has asked may only now take over, with the older files gone.
    if (known) serviceWorker.addEventListener('controllerchange', () => location.reload(), { once: true });
    const { waiting } = await serviceWorker.register('/sw.js');
    if (known) waiting?.postMessage('takeOver');
  } catch (error) {
    log('ServiceWorker', 'not registered', error);
  }
}
