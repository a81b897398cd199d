/*
 * Checks which races the provider lists, in what order, and how the next few follow when the list
 * changes. Scripted answers are fed by the key of each request, and later changes are pushed into
 * the day's list. Where a change is pushed, the clock is faked and moved on by 100 ms before the
 * result is read.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { HorseRacingProvider } from './horse_racing_provider';

/**
 * Makes an answer out of start times by race id, with all races in one competition.
 */
const tree = (starts: Record<number, number>) => ({
  sport: {
    31: {
      id: 31,
      region: {
        1: {
          id: 1,
          competition: {
            1: {
              id: 1,
              game: Object.fromEntries(
                Object.entries(starts).map(([id, start_ts]) => [id, { id: Number(id), start_ts }]),
              ),
            },
          },
        },
      },
    },
  },
});

// Two of the tests fake the clock; the real one has to be back before another test runs.
afterEach(() => void vi.useRealTimers());

test('shows the next five races, and those that were until the others are here', () => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel();
  const provider = new HorseRacingProvider(orbel, 'horseRacing');
  const day = 'RACING_DAY-RacingTabTypeEnum.racingDay_horseRacing';
  // The higher the id, the earlier the start: race 7 starts at 10 and race 1 at 70, so the sorted
  // list runs backwards.
  orbel.feed(day, tree({ 1: 70, 2: 60, 3: 50, 4: 40, 5: 30, 6: 20, 7: 10 }));
  expect(provider.races.map(({ id }) => id)).toEqual([7, 6, 5, 4, 3, 2, 1]);
  // Gives each race the same start as above: 80 - 7 * 10 is 10 for race 7.
  const feedNext = (ids: number[]) =>
    orbel.feed('UPCOMING_RACES_horseRacing', tree(Object.fromEntries(ids.map((id) => [id, 80 - id * 10]))));
  const shown = () => provider.next.sections.flatMap(({ games }) => games.map(({ id }) => id));
  feedNext([7, 6, 5, 4, 3]);
  expect(shown()).toEqual([7, 6, 5, 4, 3]);

  // Null takes race 7 out of the day's list. The next five are then 6 to 2, but the old five stay
  // on show until the new answer is fed.
  orbel.push(day, { sport: { 31: { region: { 1: { competition: { 1: { game: { 7: null } } } } } } } });
  vi.advanceTimersByTime(100);
  expect(provider.races).toHaveLength(6);
  expect(shown()).toEqual([7, 6, 5, 4, 3]);
  feedNext([6, 5, 4, 3, 2]);
  expect(shown()).toEqual([6, 5, 4, 3, 2]);
  provider.dispose();
});

test('a late race is the next one until it is off', () => {
  // The clock stands at 1,000 seconds, so race 1, due at 900, is 100 seconds late and race 2 is
  // 100 seconds ahead.
  vi.useFakeTimers({ now: 1_000_000 });
  const orbel = new ScriptedOrbel();
  const provider = new HorseRacingProvider(orbel, 'horseRacing');
  const day = 'RACING_DAY-RacingTabTypeEnum.racingDay_horseRacing';
  const ids = () => provider.races.map(({ id }) => id);
  const change = (fields: object) => {
    const competition = { 1: { game: { 1: fields } } };
    orbel.push(day, { sport: { 31: { region: { 1: { competition } } } } });
    vi.advanceTimersByTime(100);
  };
  orbel.feed(day, tree({ 1: 900, 2: 1_100 }));
  expect(ids()).toEqual([1, 2]);
  change({ info: { horse_xml: { Status: 'Off' } } });
  expect(ids()).toEqual([2]);
  // A false start.
  change({ info: { horse_xml: { Status: 'At the Post' } } });
  // Back at the post, the late race leads again, and being blocked doesn't remove it either.
  expect(ids()).toEqual([1, 2]);
  change({ is_blocked: 1 });
  expect(ids()).toEqual([1, 2]);
  // Without a status to say that it is still waiting, the late and blocked race drops out.
  change({ info: { horse_xml: null } });
  expect(ids()).toEqual([2]);
  provider.dispose();
});

test('keeps bets on whole meetings apart from the races', () => {
  const orbel = new ScriptedOrbel();
  const provider = new HorseRacingProvider(orbel, 'greyhounds');
  // Race 3 would start first, but it is also among the specials and so is left out of the races.
  orbel.feed('RACING_DAY-RacingTabTypeEnum.racingDay_greyhounds', tree({ 1: 30, 2: 20, 3: 10 }));
  orbel.feed('SPECIALS_RACING-RacingTabTypeEnum.specials_greyhounds', tree({ 3: 10 }));
  expect(provider.races.map(({ id }) => id)).toEqual([2, 1]);
  expect(provider.specials.games.map(({ id }) => id)).toEqual([3]);
  provider.dispose();
});
