import { log } from '@/core/log';
import { pause } from '@/values/pause';
import { hasHostAnother, lineIsQuiet, workerAtStart } from './service_worker';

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
  // The one that waits can be this page's own, which has come past the older worker.
  if (!(await hasHostAnother())) return null;
  const { controller } = serviceWorker;
  // One that has taken over since waits for a start only.
  const next = workerAtStart && controller !== workerAtStart ? controller : null;
  return registration?.waiting ?? registration?.installing ?? next;
}

/** The newer worker takes over, and the page reloads with it. Ends without that where it can't be installed, or has to wait. */
async function takeOver(hasLeft: AbortSignal): Promise<void> {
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

/**
 * The page reloads as soon as the newer version is in force, also minutes later, unless the player `hasLeft`: they could be
 * in the midst of a payment. Answers only when it can't be had.
 */
export async function installNewerVersion(hasLeft: AbortSignal): Promise<void> {
  await takeOver(hasLeft).catch((error) => log('newerVersion', 'could not be installed', error));
  if (hasLeft.aborted || !(await hasHostAnother()) || hasLeft.aborted) return;
  // The older worker was given work just then, and stays for minutes. It leaves all addresses but the first to the host.
  // By a reload, or the back button would lead from there into this version again.
  history.replaceState(history.state, '', '/home');
  location.reload();
  await pause(TAKE_OVER_MS);
}
