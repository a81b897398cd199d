import { afterFirstPrice } from '@/core/first_price';
import { fetchCode } from './fetch_code';

/** More downloads at once would take connections from what the first price waits for. */
const AT_ONCE = 3;

/**
 * Fetches the code that most players need first, in the pauses that a slow line makes between the answers of the
 * start. The code runs only when it is needed. The build names the files in the page.
 */
export async function fetchNextFiles(): Promise<void> {
  // Where the client is kept on the device, the files are there.
  if (navigator.serviceWorker?.controller) return;
  const names = document.querySelector<HTMLMetaElement>('meta[name=next-files]')?.content.split(' ') ?? [];
  const files = names.values();
  // A file that got lost is asked for again by the page that needs it.
  const fetchFile = async (file: string) => void (await (await fetchCode(file)).blob().catch(() => {}));
  const fetchNext = async () => {
    for (const file of files) await fetchFile(file);
  };
  // The first price waits for nothing any more: the rest is asked for at once, before all that players need later.
  const fetchRest = () => Promise.allSettled(Array.from(files, fetchFile));
  await Promise.allSettled([
    ...Array.from({ length: AT_ONCE }, fetchNext),
    afterFirstPrice().then(fetchRest),
  ]);
}
