import { pause } from '@/values/pause';
import { lineIsQuiet, workerAtStart } from './service_worker';

/** A page that is never at rest asks all the same. */
const REST_LIMIT_MS = 10_000;
const TAKE_OVER_MS = 5_000;

const isInstalled = (worker: ServiceWorker): Promise<boolean> =>
  new Promise((resolve) => {
    const look = () => {
      if (worker.state === 'redundant') resolve(false);
      else if (worker.state !== 'installing') resolve(true);
    };
    worker.addEventListener('statechange', look);
    look();
  });

/** The newer version of the client that its host has by now. Without a kept version each start brings the newest. */
export async function findNewerVersion(): Promise<ServiceWorker | null> {
  const { serviceWorker } = navigator;
  if (!serviceWorker?.controller) return null;
  const registration = await serviceWorker.getRegistration();
  await registration?.update();
  const { controller } = serviceWorker;
  // One that has taken over since waits for a start only.
  const next = workerAtStart && controller !== workerAtStart ? controller : null;
  return registration?.waiting ?? registration?.installing ?? next;
}

/**
 * The page reloads as soon as the newer version is in force, also minutes later, unless the player `hasLeft`: they could be
 * in the midst of a payment. Answers only when it takes long.
 */
export async function installNewerVersion(hasLeft: AbortSignal): Promise<void> {
  const worker = await findNewerVersion();
  if (!worker || !(await isInstalled(worker)) || hasLeft.aborted) return;
  const { serviceWorker } = navigator;
  if (worker === serviceWorker.controller) {
    location.reload();
    // Until this page is gone.
    return pause(TAKE_OVER_MS);
  }
  serviceWorker.addEventListener('controllerchange', () => location.reload(), { signal: hasLeft });
  await Promise.race([lineIsQuiet(), pause(REST_LIMIT_MS)]);
  worker.postMessage('takeOver');
  await pause(TAKE_OVER_MS);
}
