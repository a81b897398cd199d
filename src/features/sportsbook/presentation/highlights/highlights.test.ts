/*
 * Checks the readers and providers behind the highlights: windows of time, popular competitions,
 * and the promoted, suggested, upcoming and boosted games. ScriptedOrbel plays the back-end,
 * answering by command, and the small builders `game`, `answer` and `ids` make the games and boil
 * results down to their ids. Tests that wait for time switch to fake timers and have to hand the
 * real ones back at their end, since the timers are shared by the tests that follow.
 */
import { expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import type { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import { defaultTimePeriods, readTimePeriods } from '../../domain/time_periods';
import { readPopularCompetitions } from './popular_competitions_provider';
import { BoostedGamesProvider, PopularMatchesProvider } from './popular_matches_provider';
import { RecommendedSportProvider } from './recommended_sport_provider';
import { UpcomingEventsProvider } from './upcoming_events_provider';

it('reads the windows of time that a partner offers, also one that holds another', () => {
  const options = [
    { label: 'Soon', value: '0-20' },
    { label: 'Odd', value: 'x' },
    5,
    { label: 'Later', value: 90 },
    { label: 'Next 3 hours', value: '0-180' },
  ];
  // Minutes become seconds: '0-20' ends at 20 * 60 = 1,200. A bare number starts where the window
  // before it ended, so 90 gives 1,200 to 5,400. 'Next 3 hours' names its own start and goes back
  // to 0, though the window before it ended later. The entries 'x' and 5 are dropped.
  expect(readTimePeriods(options)).toEqual([
    { label: 'Soon', from: 0, to: 1_200 },
    { label: 'Later', from: 1_200, to: 5_400 },
    { label: 'Next 3 hours', from: 0, to: 10_800 },
  ]);
  // A list with nothing readable in it stays empty; the defaults step in only where there is no
  // list. `toBe` asks for the very same array, not for a copy.
  expect(readTimePeriods([{ value: 'x' }])).toEqual([]);
  expect(readTimePeriods(undefined)).toBe(defaultTimePeriods);
  expect(readTimePeriods(null)).toBe(defaultTimePeriods);
});

it('takes competitions with games, in the order of the partner', () => {
  // Object keys that are whole numbers are walked in rising order, so the reader meets 1 before 3.
  // That League still comes first is the work of the sort: its missing order counts as -1, below
  // the 2 of Cup. Competition 2 has no games and 4 is no map, so both are left out.
  const competition = {
    1: { id: 1, name: 'Cup', favorite_order: 2, game: 3 },
    2: { id: 2, name: 'Gone', game: 0 },
    3: { id: 3, name: 'League', game: 1 },
    4: 'odd',
  };
  const sport = { alias: 'Soccer', name: 'Fussball' };
  const data = { sport: { 5: { ...sport, region: { 7: { alias: 'Spain', competition } } } } };
  expect(readPopularCompetitions({ data })).toEqual([
    { id: 3, name: 'League', favoriteOrder: -1, regionAlias: 'Spain', sport },
    { id: 1, name: 'Cup', favoriteOrder: 2, regionAlias: 'Spain', sport },
  ]);
  expect(readPopularCompetitions({})).toEqual([]);
});

/**
 * `more` is spread last, so a test can replace a field as well as add one, as `market: {}` does
 * below to take the odds away.
 */
const game = (id: number, sportId: number, more: JsonMap = {}): JsonMap => ({
  id,
  sport: { id: sportId, order: sportId },
  market: { [id]: { id, event: { 1: { id: 10 * id, price: 2 } } } },
  ...more,
});
/**
 * Games are keyed by their id, so two games with one id would melt into one.
 */
const answer = (...games: JsonMap[]) => ({
  subid: 's1',
  data: { game: Object.fromEntries(games.map((own) => [own.id, own])) },
});
const ids = (games: readonly { id: number }[]) => games.map(({ id }) => id);

it('shows a few games of the sport that the player chose, for as long as it has some', async () => {
  vi.useFakeTimers();
  // Three games of sport 1 against a limit of 2 for each sport: game 3 has to be cut.
  const orbel = new ScriptedOrbel({ get: () => answer(game(1, 1), game(2, 1), game(3, 1), game(4, 5)) });
  const popular = new PopularMatchesProvider(orbel, 2);
  await vi.advanceTimersByTimeAsync(200);
  expect([popular.selectedSportId, ids(popular.games)]).toEqual([1, [1, 2]]);
  popular.changeSport(5);
  expect(ids(popular.games)).toEqual([4]);
  // There are no games of sport 9, so the list falls back to sport 1 instead of going empty.
  popular.changeSport(9);
  expect(ids(popular.games)).toEqual([1, 2]);
  popular.dispose();
  vi.useRealTimers();
});

it('recommends no game without odds, and what the back-end suggests only once', async () => {
  vi.useFakeTimers();
  const asked: unknown[] = [];
  const orbel = new ScriptedOrbel({
    get_suggested_bets: { data: [{ game: 7 }, { game: 3 }, { game: 7 }, { game: 'x' }] },
    get: ({ params }) => {
      asked.push((params.where as JsonMap).game);
      // Only game 3 may come through: 7 has no market and thus no odds, and 8 is an outright that
      // was not among the suggestions.
      return answer(game(3, 1), game(7, 1, { market: {} }), game(8, 1, { show_type: 'OUTRIGHT' }));
    },
  });
  const suggested = new RecommendedSportProvider(orbel, { limit: 5, suggestedBets: true });
  await vi.advanceTimersByTimeAsync(200);
  // One request for both games, in the order in which the ids first appear: the second 7 and the
  // unreadable 'x' are gone.
  expect(asked).toEqual([{ id: { '@in': [7, 3] } }]);
  expect([suggested.status, ids(suggested.allGames)]).toEqual(['loaded', [3]]);
  suggested.dispose();
  vi.useRealTimers();
});

it('asks for suggestions again when they were refused', async () => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel({ get: () => answer(game(3, 1)) });
  const suggested = new RecommendedSportProvider(orbel, { limit: 5, suggestedBets: true });
  orbel.answer('GET_SUGGESTED_BETS', {}, 16);
  await vi.advanceTimersByTimeAsync(0);
  // A refusal has to show as an error, not as an empty list.
  expect(suggested.status).toBe('error');
  suggested.retry();
  orbel.answer('GET_SUGGESTED_BETS', { data: [{ game: 3 }] });
  await vi.advanceTimersByTimeAsync(200);
  expect([suggested.status, ids(suggested.allGames)]).toEqual(['loaded', [3]]);
  suggested.dispose();
  vi.useRealTimers();
});

it('asks for the games of the window that the player chose', async () => {
  const asked: unknown[] = [];
  const orbel = new ScriptedOrbel({
    get: ({ params }) => {
      asked.push((params.where as JsonMap).game);
      return answer();
    },
  });
  const upcoming = new UpcomingEventsProvider(orbel, defaultTimePeriods, 15);
  // The index may be out of range for the type checker; `expect.fail()` ends the test there
  // instead of passing on undefined.
  upcoming.timeLimitChanged(defaultTimePeriods[2] ?? expect.fail());
  await Promise.resolve();
  // The first window, 0 to 900 seconds, was asked for before the choice, the third one after it.
  // `toMatchObject` lets the requests carry further fields.
  expect(asked).toMatchObject([
    { '@limit': 15, start_ts: { '@now': { '@gte': 0, '@lte': 900 } } },
    { '@limit': 15, start_ts: { '@now': { '@gte': 1_800, '@lte': 3_600 } } },
  ]);
  upcoming.dispose();
});

it('tells that no odds are boosted as soon as that is known', () => {
  // Holds just the members that BoostedGamesProvider reads from it, hence the cast through
  // `unknown` below.
  const boosted = Object.assign(new ChangeNotifier(), {
    isLoaded: false,
    boostedSelections: new Map(),
    raisedOf: () => [],
  });
  const games = new BoostedGamesProvider(
    new ScriptedOrbel({}),
    boosted as unknown as BoostedSelectionsProvider,
  );
  const told = vi.fn();
  // Reads the status at the moment of the call, so the test also fails if listeners are told
  // before the new status can be read.
  games.addListener(() => told(games.status));
  // The flag has to be set before the listeners are told, as they read it during that call. Loaded
  // with an empty map is enough for 'loaded', though the scripted back-end has no answers at all.
  boosted.isLoaded = true;
  boosted.notifyListeners();
  expect(told).toHaveBeenLastCalledWith('loaded');
});
