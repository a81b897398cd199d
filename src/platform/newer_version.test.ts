/*
 * Runs `installNewerVersion` on fake time against a stubbed browser and counts the reloads. The
 * stubbed host names the version "newer" in its page, and `findWorker` puts a waiting worker in
 * place. It returns the target on which a test raises `controllerchange` by hand.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { installNewerVersion } from './newer_version';

const reload = vi.fn();
const replaceState = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('location', { reload });
  vi.stubGlobal('history', { state: { depth: 1 }, replaceState });
  vi.stubGlobal('fetch', async () => new Response('<meta name="version" content="newer" />'));
});

afterEach(() => {
  vi.clearAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * The `controller` has to be there: without one `findNewerVersion` returns null, and no worker is
 * asked to take over.
 */
function findWorker(state: 'installed' | 'redundant'): EventTarget {
  const waiting = Object.assign(new EventTarget(), { state, postMessage: () => {} });
  const getRegistration = async () => ({ waiting, update: async () => {} });
  const serviceWorker = Object.assign(new EventTarget(), { controller: {}, getRegistration });
  vi.stubGlobal('navigator', { serviceWorker });
  return serviceWorker;
}

it.each([
  ['waits for it', 1],
  ['has left', 0],
])('reloads for a newer version that is late where the player %s: %i times', async (_, times) => {
  const serviceWorker = findWorker('installed');
  const page = new AbortController();
  void installNewerVersion(page.signal);
  await vi.advanceTimersByTimeAsync(60_000);
  // By now the way through `/home` has reloaded once, after some seconds of waiting. That call is
  // dropped, so that only the late `controllerchange` counts.
  reload.mockClear();
  // The listener was added with this signal, so aborting removes it.
  if (!times) page.abort();
  serviceWorker.dispatchEvent(new Event('controllerchange'));
  expect(reload).toHaveBeenCalledTimes(times);
});

it.each([
  ['whose worker has to wait', 'installed'],
  ['that can’t be stored', 'redundant'],
] as const)('gets a newer version %s from its host', async (_, state) => {
  findWorker(state);
  void installNewerVersion(new AbortController().signal);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(replaceState).toHaveBeenCalledExactlyOnceWith({ depth: 1 }, '', '/home');
  expect(reload).toHaveBeenCalledOnce();
});
