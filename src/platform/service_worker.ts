import { afterFirstPrice } from '@/core/first_price';
import { log } from '@/core/log';
import { pause } from '@/values/pause';

const TAKE_OVER_MS = 10_000;
/** So long nothing has arrived: the player has what they asked for. */
const QUIET_MS = 2_000;
const LIMIT_MS = 30_000;

/** Of the version that this page is of; null on a first visit. */
export const workerAtStart = globalThis.navigator?.serviceWorker?.controller ?? null;

/** Of this page, and so of the files that it asks for. */
export const version = globalThis.document?.querySelector<HTMLMetaElement>('meta[name=version]')?.content;

const lineIsQuiet = (): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      observer.disconnect();
      resolve();
    };
    let timer = setTimeout(end, QUIET_MS);
    const observer = new PerformanceObserver(() => {
      clearTimeout(timer);
      timer = setTimeout(end, QUIET_MS);
    });
    observer.observe({ type: 'resource' });
  });

/**
 * Keeps the client's own files for a start without network. A newer version takes over while this one is at rest, and is
 * what the next start shows: pages that are open go on with the files of theirs.
 */
export async function registerServiceWorker(started: Promise<void>): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  const { serviceWorker } = navigator;
  // Those of other versions go when a newer one takes over.
  workerAtStart?.postMessage({ version });
  try {
    // The files to keep would hold up those that are needed at once. A client that can't start needs a newer one most.
    const limit = pause(LIMIT_MS);
    await Promise.race([started.then(afterFirstPrice), limit]);
    await lineIsQuiet();
    await serviceWorker.register('/sw.js');
    // Where workers are blocked, it never comes.
    const registration = await serviceWorker.ready;
    // Asked for in the middle of a start, browsers put it off for minutes.
    setInterval(() => registration.waiting?.postMessage('takeOver'), TAKE_OVER_MS);
    registration.active?.postMessage(workerAtStart ? 'readHeaders' : { version });
  } catch (error) {
    log('ServiceWorker', 'not registered', error);
  }
}
