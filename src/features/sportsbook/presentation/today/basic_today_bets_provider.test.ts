/*
 * Checks that today's games are asked for again, up to the right midnight, when the device's clock
 * turns out to be ahead. Fake timers give the wrong time, the date header of a response gives the
 * right one, and the provider's check each minute then finds more of the day left than before.
 */
import { expect, it, vi } from 'vitest';
import { asList, asMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { learnTime } from '@/core/time/now';
import { secondsFromNow } from '../../domain/prematch_filter_time';
import { BasicTodayBetsProvider } from './basic_today_bets_provider';

const NOON = new Date(2027, 2, 3, 12).getTime();

// A minute passes before anything is compared, so both values are about 60 below 43,200; hence the
// limit of 65.
it('shows the whole day also on a device whose clock is wrong, once the host has told the time', () => {
  // By the device's clock it is 22:17.
  vi.useFakeTimers({ now: NOON + 37_020_000 });
  const orbel = new ScriptedOrbel();
  const provider = new BasicTodayBetsProvider(orbel);
  orbel.feed('SUBS_TODAY_GAMES', {});
  learnTime(new Response('', { headers: { date: new Date(NOON).toUTCString() } }));
  vi.advanceTimersByTime(60_000);
  const { game } = asMap(orbel.asked('SUBS_TODAY_GAMES').at(-1)?.params.where);
  const [{ start_ts } = {}] = asList(asMap(game)['@and']).map(asMap);
  const asked = Number(asMap(asMap(start_ts)['@now'])['@lt']);
  for (const seconds of [asked, secondsFromNow('today')])
    expect(Math.abs(seconds - 12 * 3_600)).toBeLessThan(65);
  // Comes before the real timers return, since the minute's check was set up under the fake ones.
  provider.dispose();
  vi.useRealTimers();
});
