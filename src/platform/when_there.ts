import { keepTrying } from '@/core/keep_trying';

const arrivals = new Map<string, Promise<void>>();

async function fetchFile(file: string): Promise<void> {
  const answer = await fetch(file);
  if (!answer.ok) throw new Error(`${file}: status ${answer.status}`);
  await answer.blob();
}

function arrivalOf(file: string): Promise<void> {
  const arrival = arrivals.get(file) ?? keepTrying(() => fetchFile(file));
  arrivals.set(file, arrival);
  return arrival;
}

/** The build puts it around what views import on demand, and names the files. */
export async function whenThere<T>(files: readonly string[], load: () => Promise<T>): Promise<T> {
  // Else they are kept on the device.
  if (!navigator.serviceWorker?.controller) await Promise.all(files.map(arrivalOf));
  return load();
}
