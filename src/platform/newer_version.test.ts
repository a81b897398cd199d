import { afterEach, expect, it, vi } from 'vitest';
import { installNewerVersion } from './newer_version';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it.each([
  ['waits for it', 1],
  ['has left', 0],
])('reloads for a newer version that is late where the player %s: %i times', async (_, times) => {
  vi.useFakeTimers();
  const reload = vi.fn();
  const waiting = Object.assign(new EventTarget(), { state: 'installed', postMessage: () => {} });
  const getRegistration = async () => ({ waiting, update: async () => {} });
  const serviceWorker = Object.assign(new EventTarget(), { controller: {}, getRegistration });
  vi.stubGlobal('navigator', { serviceWorker });
  vi.stubGlobal('location', { reload });
  const page = new AbortController();
  void installNewerVersion(page.signal);
  await vi.advanceTimersByTimeAsync(60_000);
  if (!times) page.abort();
  serviceWorker.dispatchEvent(new Event('controllerchange'));
  expect(reload).toHaveBeenCalledTimes(times);
});
