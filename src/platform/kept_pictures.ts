import { pause } from '@/values/pause';
import { isNewerVersionComing } from './service_worker';

/** The service worker hands out what stands in such stores while there is no network. */
const STORE = 'pictures of ';
/** Of each feature: many tiles of one must not push out the few banners of another. */
const MOST = 30;
const PAUSE_MS = 5_000;

const kept = new Set<string>();

/** Keeps a feature's pictures of the first screen for a start without network. The newest take the place of the oldest. */
export async function keepPictures(feature: string, addresses: readonly string[]): Promise<void> {
  const added = addresses.filter((address) => address && !kept.has(address));
  if (!added.length || !('caches' in globalThis)) return;
  for (const address of added) kept.add(address);
  // The page itself is still fetching them.
  await pause(PAUSE_MS);
  try {
    if (await isNewerVersionComing()) return;
    const cache = await caches.open(STORE + feature);
    // A host that doesn't let itself be read has its pictures in the browser's own cache at best.
    await Promise.allSettled(added.map((address) => cache.add(address)));
    const all = await cache.keys();
    await Promise.all(all.slice(0, Math.max(0, all.length - MOST)).map((old) => cache.delete(old)));
  } catch {
    // Where storage is refused, the page does without.
  }
}
