import { log } from '@/core/log';

const QUIET_MS = 10_000;

/** Of the version that this page is of; null on a first visit. */
export const workerAtStart = globalThis.navigator?.serviceWorker?.controller ?? null;

/**
 * Keeps the client's own files for a start without network. A newer version takes over while this one is at rest, and is
 * what the next start shows: pages that are open go on with the files of theirs.
 */
export async function registerServiceWorker(started: Promise<void>): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  const { serviceWorker } = navigator;
  try {
    // On a first visit the files to keep would hold up those that are needed at once.
    if (!serviceWorker.controller) await started;
    const registration = await serviceWorker.register('/sw.js');
    // Asked for in the middle of a start, browsers put it off for minutes.
    setInterval(() => registration.waiting?.postMessage('takeOver'), QUIET_MS);
  } catch (error) {
    log('ServiceWorker', 'not registered', error);
  }
}
