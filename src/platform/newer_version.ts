import { log } from '@/core/log';
import { pause } from '@/values/pause';
import { hasHostOtherVersion, lineIsQuiet, workerAtStart } from './service_worker';

/** How long a take-over waits for the page to rest. Some pages never do. */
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

/**
 * The worker of the newer version that the client's host has by now. Null also where the client isn't kept on the
 * device: each start brings the newest there.
 */
export async function findNewerVersion(): Promise<ServiceWorker | null> {
  const { serviceWorker } = navigator;
  if (!serviceWorker?.controller) return null;
  const registration = await serviceWorker.getRegistration();
  await registration?.update();
  // A waiting worker can be of this page's own version: the page may have come from the host, past the older worker.
  if (!(await hasHostOtherVersion())) return null;
  const { controller } = serviceWorker;
  // A worker that has taken over since the page started is in force already: only a new start is missing.
  const next = workerAtStart && controller !== workerAtStart ? controller : null;
  return registration?.waiting ?? registration?.installing ?? next;
}

/**
 * Has the newer worker take over, and the page reload with it. Ends without a reload where that worker
 * can't be installed, or has to wait.
 */
async function takeOver(hasLeft: AbortSignal): Promise<void> {
  const worker = await findNewerVersion();
  if (!worker || !(await isInstalled(worker)) || hasLeft.aborted) return;
  const { serviceWorker } = navigator;
  if (worker === serviceWorker.controller) {
    location.reload();
    // Waits until the reload has taken this page away.
    return pause(TAKE_OVER_MS);
  }
  serviceWorker.addEventListener('controllerchange', () => location.reload(), { signal: hasLeft });
  await Promise.race([lineIsQuiet(), pause(REST_LIMIT_MS)]);
  worker.postMessage('takeOver');
  await pause(TAKE_OVER_MS);
}

/**
 * Reloads the page as soon as the newer version is in force, also minutes later, unless the player `hasLeft`: they
 * could be in the midst of a payment. Ends only when the newer version can't be had.
 */
export async function installNewerVersion(hasLeft: AbortSignal): Promise<void> {
  await takeOver(hasLeft).catch((error) => log('newerVersion', 'could not be installed', error));
  if (hasLeft.aborted || !(await hasHostOtherVersion()) || hasLeft.aborted) return;
  // The older worker was given work just then, and stays for minutes. It serves "/" itself, but leaves "/home" to
  // the host, which has the newer version. The entry in the history is replaced: a new one would let the back
  // button lead into this version again.
  history.replaceState(history.state, '', '/home');
  location.reload();
  await pause(TAKE_OVER_MS);
}
