// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { learnTime, now } from '@/core/time/now';
import { PlayerClock } from './player_clock';
import { readUser } from './user_model';

vi.useFakeTimers();

it('asks for the time until the host has told it, and counts from then on', async () => {
  const host = vi.fn(async () => new Response('', { headers: { date: new Date().toUTCString() } }));
  // Only the first call fails; later ones fall back to the answer with a date. Asks lie at least
  // 20 seconds apart, so the lost answer costs one such rest. The second ends the asking, which
  // leaves well over 10 of the 60 seconds to count.
  vi.stubGlobal('fetch', host.mockRejectedValueOnce(new Error('lost')));
  const clock = new PlayerClock('test');
  const look = setInterval(() => clock.elapsed(), 1_000);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(host).toHaveBeenCalledTimes(2);
  expect(clock.elapsed()).toBeGreaterThan(10_000);
  clearInterval(look);
});

it.each([
  ['goes by the beginning of a tab that knows the time better', 90_000],
  ['begins anew where that lies ahead by the host, too', 0],
])('%s', async (_, behindMs) => {
  const host = (lateMs = 0) =>
    new Response('', { headers: { date: new Date(Date.now() + lateMs).toUTCString() } });
  vi.stubGlobal('fetch', async () => host(behindMs));
  learnTime(host());
  // When the host was last asked is kept for the whole module, across tests and clocks. Without
  // this wait the clock might not be allowed to ask again.
  await vi.advanceTimersByTimeAsync(100_000);
  const clock = new PlayerClock('test');
  const since = now() + 90_000;
  clock.restart('', since);
  const look = setInterval(() => clock.elapsed(), 1_000);
  await vi.advanceTimersByTimeAsync(30_000);
  clearInterval(look);
  expect(clock.elapsed()).toBeGreaterThan(27_000);
  // Both cases have counted for about 28 seconds or more, so the length alone can't tell them
  // apart. The beginning can: it is still `since` where the host's time has moved up by 90
  // seconds, and a new one where the host has confirmed the old time.
  expect(now() - clock.elapsed() === since).toBe(behindMs > 0);
});

it('holds players to the time that they have chosen in their main account, whatever wallet they go over to', () => {
  const clock = new PlayerClock('test');
  const aim = (own: number, parentCurrency = '', isSwitchingSession = false) =>
    clock.aimOf({ userModel: readUser({ id: 7 }), parentCurrency, isSwitchingSession }, () => own);
  // On the way back, the record is still that of the other wallet.
  expect([aim(60), aim(0, 'EUR'), aim(0, '', true), aim(0, 'EUR')]).toEqual([60, 60, null, 60]);
});
