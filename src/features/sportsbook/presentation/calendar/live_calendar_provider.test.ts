/*
 * Tests the live calendar against a scripted connection, with the time faked to begin at noon on 3
 * March 2027. The cases feed sports and games, then compare the last request and what the provider
 * shows. The clock shift is shared by the cases, so the one that changes it sets it back.
 */
import 'fake-indexeddb/auto';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { asList, asMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { HiveService } from '@/core/storage/hive_service';
import { clockShift } from '@/core/time/now';
import { secondsSinceEpoch } from '@/values/dates';
import { LiveCalendarProvider } from './live_calendar_provider';

beforeAll(() => HiveService.init());
beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 2, 3, 12) }));
afterEach(() => void vi.useRealTimers());

/**
 * Months count from 0, so 2 is March: `seconds(4)` is the midnight with which 4 March begins.
 */
const seconds = (day: number, hour = 0) => secondsSinceEpoch(new Date(2027, 2, day, hour));
const sports = (...ids: number[]) => ({
  sport: Object.fromEntries(ids.map((id) => [id, { id, order: id, game: 3 }])),
});
const games = (sport: number, id: number) => ({
  sport: { [sport]: { id: sport, game: { [id]: { id } } } },
});

it('shows the games of the chosen day, of a sport that has some', () => {
  const orbel = new ScriptedOrbel();
  const calendar = new LiveCalendarProvider(orbel);
  const asked = () => {
    const { game, sport } = asMap(orbel.asked('SUBS_WEEK_GAMES').at(-1)?.params.where);
    const [{ start_ts } = {}] = asList(asMap(game)['@and']).map(asMap);
    return [sport, start_ts];
  };
  const shown = () => [calendar.selectedSportId, calendar.status, ...calendar.games.map(({ id }) => id)];
  orbel.feed('SUBS_WEEK_SPORTS', sports(1, 4));
  // A game that has begun today is live, not coming.
  expect(asked()).toEqual([{ id: 1 }, { '@gte': seconds(3, 12), '@lt': seconds(4) }]);
  orbel.feed('SUBS_WEEK_GAMES', games(1, 7));
  expect(shown()).toEqual([1, 'loaded', 7]);

  // The games of 4 March are asked for at once, still for sport 1, before the sports of that day
  // are known.
  calendar.setSelectedDay(calendar.days[1] ?? 0);
  expect(asked()).toEqual([{ id: 1 }, { '@gte': seconds(4), '@lt': seconds(5) }]);
  orbel.feed('SUBS_WEEK_SPORTS', sports(4));
  expect(asked()).toEqual([{ id: 4 }, { '@gte': seconds(4), '@lt': seconds(5) }]);
  orbel.feed('SUBS_WEEK_GAMES', games(4, 8));
  expect(shown()).toEqual([4, 'loaded', 8]);

  calendar.setSelectedDay(calendar.days[2] ?? 0);
  // Without sports the selection stays at 4, but no games are shown and the status is that of the
  // sports.
  orbel.feed('SUBS_WEEK_SPORTS', {});
  expect(shown()).toEqual([4, 'loaded']);
});

it('keeps the chosen day when the host tells that the clock is ahead', () => {
  const calendar = new LiveCalendarProvider(new ScriptedOrbel());
  calendar.setSelectedDay(calendar.days[2] ?? 0);
  clockShift.value = 6 * 3_600_000;
  expect(calendar.days.map((day) => day / 1000)).toEqual(
    [2, 3, 4, 5, 6, 7, 8].map((day) => seconds(day, 18)),
  );
  // The old midnight is not among the new ones, so the provider goes by its place: the third day
  // stays the third.
  expect(calendar.selectedDay).toBe(calendar.days[2]);
  clockShift.value = 0;
});

// After the title come the place of the day that is chosen and its place later. Place 3 is 6
// March, which on 4 March is at place 2.
it.each([
  ['keeps the chosen date when the phone has slept over midnight', 3, 2],
  ['shows today when the chosen date has passed meanwhile', 1, 0],
])('%s', (_, chosen, place) => {
  const calendar = new LiveCalendarProvider(new ScriptedOrbel());
  calendar.setSelectedDay(calendar.days[chosen] ?? 0);
  // Setting the time runs no timers, so the days change only through the notification below.
  vi.setSystemTime(new Date(2027, 2, chosen === 1 ? 6 : 4, 8));
  clockShift.notifyListeners();
  expect(calendar.days.indexOf(calendar.selectedDay)).toBe(place);
});

it('begins a new week after midnight', () => {
  const calendar = new LiveCalendarProvider(new ScriptedOrbel());
  const [today, tomorrow] = calendar.days;
  expect(calendar.selectedDay).toBe(today);
  vi.advanceTimersByTime(12 * 3_600_000 + 30_000);
  expect([calendar.days[0], calendar.days.length, calendar.selectedDay]).toEqual([tomorrow, 7, tomorrow]);
});
