/*
 * Drives the fetching of casino games through a failure, a kept answer and a stale one, with fake
 * timers and a scripted `fetch`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fetchCasinoGames } from './casino_games';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('asks for games again after five minutes, and at once after a failure', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const bodies = ['{"success": false}', '{"data": [{"id": 1}, 2]}', '{"data": {"data": [{"id": 3}]}}'];
  const fetched = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(bodies.shift()));
  const ids = async () => (await fetchCasinoGames('7', 5)).map(({ id }) => id);
  expect(await ids()).toEqual([]);
  expect(await ids()).toEqual([1]);
  // At exactly 300,000 ms the kept answer still counts as fresh; one more millisecond brings the
  // third request.
  vi.advanceTimersByTime(300_000);
  expect(await ids()).toEqual([1]);
  vi.advanceTimersByTime(1);
  expect(await ids()).toEqual([3]);
  expect(fetched).toHaveBeenCalledTimes(3);
});
