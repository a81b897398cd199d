import { pause } from '@/values/pause';

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 30_000;

const arriving = new Map<string, Promise<void>>();

async function fetchUntilThere(file: string): Promise<void> {
  for (let ms = FIRST_PAUSE_MS; ; ms = Math.min(2 * ms, LONGEST_PAUSE_MS)) {
    const isThere = await fetch(file).then(
      async (answer) => answer.ok && (await answer.blob()) !== null,
      () => false,
    );
    if (isThere) return;
    await pause(ms);
  }
}

/** The build puts it around what views import on demand, and names the files. */
export async function whenThere<T>(files: readonly string[], load: () => Promise<T>): Promise<T> {
  // Else they are kept on the device.
  if (!navigator.serviceWorker?.controller) {
    for (const file of files) if (!arriving.has(file)) arriving.set(file, fetchUntilThere(file));
    await Promise.all(files.map((file) => arriving.get(file)));
  }
  return load();
}
