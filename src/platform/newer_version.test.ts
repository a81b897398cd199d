import { afterEach, expect, it, vi } from 'vitest';
import { installNewerVersion } from './newer_version';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it.each([
  [3_000, 1],
  [60_000, 0],
])('reloads for a newer version that is in force after %i ms: %i times', async (ms, times) => {
  vi.useFakeTimers();
  const reload = vi.fn();
  const waiting = Object.assign(new EventTarget(), { state: 'installed', postMessage: () => {} });
  const getRegistration = async () => ({ waiting, update: async () => {} });
  const serviceWorker = Object.assign(new EventTarget(), { controller: {}, getRegistration });
  vi.stubGlobal('navigator', { serviceWorker });
  vi.stubGlobal('location', { reload });
  void installNewerVersion();
  await vi.advanceTimersByTimeAsync(ms);
  serviceWorker.dispatchEvent(new Event('controllerchange'));
  expect(reload).toHaveBeenCalledTimes(times);
});
