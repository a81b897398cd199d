// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { PlayerClock } from './player_clock';

it('asks for the time until the host has told it, and counts from then on', async () => {
  vi.useFakeTimers();
  const host = vi.fn(async () => new Response('', { headers: { date: new Date().toUTCString() } }));
  vi.stubGlobal('fetch', host.mockRejectedValueOnce(new Error('lost')));
  const clock = new PlayerClock('test');
  const look = setInterval(() => clock.elapsed(), 1_000);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(host).toHaveBeenCalledTimes(2);
  expect(clock.elapsed()).toBeGreaterThan(10_000);
  clearInterval(look);
  vi.useRealTimers();
});
