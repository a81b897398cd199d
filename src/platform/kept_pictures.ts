import { pause } from '@/values/pause';
import { isNewerVersionComing } from './service_worker';

/** While there is no network, the service worker hands out the pictures in stores of such names. */
const STORE = 'pictures of ';
/** How many pictures are kept for each feature: many tiles of one must not push out the few banners of another. */
const MOST = 30;
const PAUSE_MS = 5_000;

const kept = new Set<string>();

/** Keeps a feature's pictures of the first screen for a start without network. The newest take the place of the oldest. */
export async function keepPictures(feature: string, addresses: readonly string[]): Promise<void> {
  const added = addresses.filter((address) => address && !kept.has(address));
  if (!added.length || !('caches' in globalThis)) return;
  for (const address of added) kept.add(address);
  // The page itself is still fetching these pictures.
  await pause(PAUSE_MS);
  try {
    if (await isNewerVersionComing()) return;
    const cache = await caches.open(STORE + feature);
    // Pictures of a host without CORS can't be kept here: at best the browser's own cache has them.
    await Promise.allSettled(added.map((address) => cache.add(address)));
    const all = await cache.keys();
    await Promise.all(all.slice(0, Math.max(0, all.length - MOST)).map((old) => cache.delete(old)));
  } catch {
    // Where storage is refused, the page does without.
  }
}
