import { keepTrying } from '@/core/keep_trying';
import { fetchCode } from './fetch_code';

const arrivals = new Map<string, Promise<void>>();

async function fetchFile(file: string): Promise<void> {
  const answer = await fetchCode(file);
  // A file that its host no longer has never comes, however often it is asked for: the import fails and says so.
  if (answer.status >= 500) throw new Error(`${file}: status ${answer.status}`);
  await answer.blob();
}

function arrivalOf(file: string): Promise<void> {
  const arrival = arrivals.get(file) ?? keepTrying(() => fetchFile(file));
  arrivals.set(file, arrival);
  return arrival;
}

/** The build puts this around imports that need no tap, and names their files. */
export async function whenThere<T>(files: readonly string[], load: () => Promise<T>): Promise<T> {
  // With a worker the files are kept on the device, unless the browser has thrown them away.
  const kept = navigator.serviceWorker?.controller && (await load().catch(() => null));
  if (kept) return kept;
  await Promise.all(files.map(arrivalOf));
  return load();
}
