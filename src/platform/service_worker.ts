import { afterFirstPrice } from '@/core/first_price';
import { fetchWithin } from '@/core/http/fetch_within';
import { log } from '@/core/log';
import { version } from '@/core/version';
import { pause } from '@/values/pause';

const TAKE_OVER_MS = 10_000;
/** The line is quiet when nothing has arrived for this long: the player has what they asked for. */
const QUIET_MS = 2_000;
const LIMIT_MS = 30_000;
const PAGE_MS = 5_000;

/** The worker of the version that this page is of; null on a first visit. */
export const workerAtStart = globalThis.navigator?.serviceWorker?.controller ?? null;

/** Whether the host has another version than this page's. False also when the host doesn't answer. */
export async function hasHostOtherVersion(): Promise<boolean> {
  try {
    const page = await fetchWithin(PAGE_MS, '/', { cache: 'no-store' }, (answer) => answer.text());
    const [, there = version] = /name="version" content="(\w+)"/.exec(page) ?? [];
    return there !== version;
  } catch {
    return false;
  }
}

/**
 * Waits for the best moment for a take-over: all requests of the page go through the older worker, and when it is
 * given work just then, browsers put the take-over off until it has slept, however often they are asked.
 */
export const lineIsQuiet = (): Promise<void> =>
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
 * Whether a newer worker is about to take over. Requests that are in no hurry then wait for the next start, and
 * give the older worker no more work.
 */
export async function isNewerVersionComing(): Promise<boolean> {
  const registration = await navigator.serviceWorker?.getRegistration();
  return Boolean(registration?.active && (registration.installing || registration.waiting));
}

/**
 * Keeps the client's own files for a start without network. A newer version takes over while this one is at rest,
 * and is what the next start shows: open pages go on with the files of their own version.
 */
export async function registerServiceWorker(started: Promise<void>): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  const { serviceWorker } = navigator;
  // Tells the worker that this version is in use: files of unused versions are deleted when a newer worker takes over.
  workerAtStart?.postMessage({ version });
  try {
    // Fetching the files to keep would hold up those that are needed at once, so it waits. But not for ever: a
    // client that can't start needs a newer version most.
    const limit = pause(LIMIT_MS);
    await Promise.race([started.then(afterFirstPrice), limit]);
    await lineIsQuiet();
    await serviceWorker.register('/sw.js');
    // Where the browser blocks workers, `ready` never ends.
    const registration = await serviceWorker.ready;
    setInterval(async () => {
      if (!registration.waiting) return;
      await lineIsQuiet();
      registration.waiting?.postMessage('takeOver');
    }, TAKE_OVER_MS);
    if (!workerAtStart) registration.active?.postMessage({ version });
    else if (!(await isNewerVersionComing())) registration.active?.postMessage('readHeaders');
  } catch (error) {
    log('ServiceWorker', 'not registered', error);
  }
}
