/** `fetch` and the reading of its answer, given up after `ms` or when `init.signal` says so. */
export async function fetchWithin<T>(
  ms: number,
  url: string,
  init: RequestInit,
  read: (response: Response) => T | Promise<T>,
): Promise<T> {
  init.signal?.throwIfAborted();
  const controller = new AbortController();
  const cancel = () => controller.abort(init.signal?.reason);
  const timer = setTimeout(() => controller.abort(new DOMException('no answer in time', 'TimeoutError')), ms);
  init.signal?.addEventListener('abort', cancel);
  try {
    return await read(await fetch(url, { ...init, signal: controller.signal }));
  } finally {
    clearTimeout(timer);
    init.signal?.removeEventListener('abort', cancel);
  }
}
