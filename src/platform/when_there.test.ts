// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { whenThere } from './when_there';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('code is waited for while its host has trouble, and what has gone is not', async () => {
  vi.useFakeTimers();
  // The first request fails with 503 and is tried again, the second succeeds. Once the list is
  // empty, each further one gets 404.
  const statuses = [503, 200];
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response('', { status: statuses.shift() ?? 404 })),
  );
  const load = vi.fn(async () => 'the view');
  const view = whenThere(['/assets/view.js'], load);
  await vi.advanceTimersByTimeAsync(500);
  expect(load).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(await view).toBe('the view');

  // A 404 counts as an answer, not as trouble: nothing is retried, and the error of the import
  // itself comes through.
  const missing = () => Promise.reject(new Error('no such file'));
  await expect(whenThere(['/assets/gone.js'], missing)).rejects.toThrow('no such file');
});

test('a "not found" that the browser has kept doesn’t count: the host is asked', async () => {
  let isThere = false;
  vi.stubGlobal(
    'fetch',
    vi.fn(async (_: string, { cache = 'default' }: RequestInit = {}) => {
      // Only a request past the browser's cache finds the file, as `fetchCode` makes after a 404.
      isThere ||= cache === 'reload';
      return new Response('', { status: isThere ? 200 : 404 });
    }),
  );
  const load = async () => {
    if (!isThere) throw new Error('no such file');
    return 'the view';
  };
  // A name not used above: `arrivals` outlives a test, and a known file isn't fetched again.
  expect(await whenThere(['/assets/kept.js'], load)).toBe('the view');
});
