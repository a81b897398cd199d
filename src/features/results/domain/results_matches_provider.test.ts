/*
 * Tests the results from the request that goes out to the data that a page gets, with a scripted
 * connection in place of the real one. A test starts a load, looks at what was asked, hands in an
 * answer under the same `rid` and lets the pending promises run before it looks at the data. The
 * time is faked, since the days asked for depend on it. The learned clock and the stored filter
 * outlive a provider, so some tests set them first.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { learnTime } from '@/core/time/now';
import { datePeriodFixer, initialFilter, isSameFilter } from './results_filter';
import { newEventResult, ResultsOfKind } from './results_matches_provider';

/**
 * Noon on 3 March, as months count from 0. Midnight is twelve hours away in both directions.
 */
const NOW = new Date(2027, 2, 3, 12);
const seconds = (date: Date) => date.getTime() / 1000;

beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

/**
 * The id of the competition is the length of its name: 3 for "Cup", 8 for "A League". Two names of
 * the same length would fall into one competition. `sport_id` is text on purpose of the reader,
 * which has to make a number of it.
 */
const row = (game_id: string, region_id: number, competition: string, more = {}) => ({
  game_id,
  region_id,
  competition_id: competition.length,
  competition_name: competition,
  sport_id: '1',
  region_name: `Region ${region_id}`,
  scores: '1:0 (1:0)',
  ...more,
});

it('asks for games in play that began days ago, like a golf tournament', () => {
  const orbel = new ScriptedOrbel();
  void new ResultsOfKind(orbel, true).results.load();
  // Three days with today among them: the 1st, the 2nd and the 3rd, from the midnight that begins
  // the first.
  expect(orbel.asked('GET_LIVE_MATCHES_RESULT').at(-1)?.params.from_date).toBe(seconds(new Date(2027, 2, 1)));
});

it('asks for what the player chose, and sorts the games by region, competition and time', async () => {
  const orbel = new ScriptedOrbel();
  const finished = new ResultsOfKind(orbel, false);
  void finished.results.load();
  expect(orbel.asked('GET_FINISHED_MATCHES_RESULT').at(-1)?.params).toEqual({
    // A game that ended after midnight began the day before.
    from_date: seconds(new Date(2027, 2, 2)),
    to_date: seconds(NOW),
    sport_id: 1,
    is_date_ts: 1,
    live: 0,
  });
  // Out of order in region, name and date, so that each of the three sorts has something to do.
  // The last row has no sport and must vanish without taking the others along.
  const rows = [
    row('1', 200, 'Cup', { date: 10 }),
    row('2', 200, 'A League', { date: 10 }),
    row('3', 200, 'Cup', { date: 20 }),
    // Called off.
    row('4', 7, 'Cup', { scores: null }),
    { game_id: 5, scores: 'unreadable' },
  ];
  orbel.answer('GET_FINISHED_MATCHES_RESULT', { games: { game: rows } });
  // Moves the clock by nothing, but lets the promises that wait for the answer go on.
  await vi.advanceTimersByTimeAsync(0);
  expect(
    finished.results.data?.map(({ regionId, competitions }) => [
      regionId,
      competitions.map(({ competitionName, games }) => [competitionName, games.map(({ gameId }) => gameId)]),
    ]),
  ).toEqual([
    [7, [['Cup', ['4']]]],
    [
      200,
      [
        ['A League', ['2']],
        ['Cup', ['3', '1']],
      ],
    ],
  ]);

  // Ten days are cut down to three: the start stays, and the end moves from the 10th to the last
  // second of the 3rd.
  const dateRange = datePeriodFixer({ start: new Date(2027, 2, 1), end: new Date(2027, 2, 10, 23, 59, 59) });
  void finished.setFilter({ sportId: 3, competition: { id: 555, name: 'Cup' }, dateRange });
  void finished.getCompetitions(dateRange);
  const dates = {
    from_date: seconds(new Date(2027, 2, 1)),
    to_date: seconds(new Date(2027, 2, 3, 23, 59, 59)),
  };
  expect(orbel.asked('GET_FINISHED_MATCHES_RESULT').at(-1)?.params).toMatchObject({
    ...dates,
    sport_id: 3,
    competition_id: 555,
  });
  // `toEqual` also shows that no `is_live` is sent for games that have ended.
  expect(orbel.asked('GET_ACTIVE_COMPETITIONS_FINISHED').at(-1)?.params).toEqual(dates);
  // A reload comes back to the same filter.
  expect(new ResultsOfKind(orbel, false).filter).toEqual(finished.filter);
  // A refusal ends the wait.
  orbel.answer('GET_FINISHED_MATCHES_RESULT', {}, 3);
  await vi.advanceTimersByTimeAsync(0);
  expect(finished.results.status).toBe('error');
});

it('takes a filter that is chosen anew for the same', () => {
  const dateRange = { start: new Date(2027, 2, 1), end: new Date(2027, 2, 2) };
  const filter = { ...initialFilter, dateRange };
  // The clone has `Date` objects of its own, so this holds only if the days are compared by their
  // time and not by identity.
  expect(isSameFilter(filter, structuredClone(filter))).toBe(true);
  expect(isSameFilter(filter, initialFilter)).toBe(false);
});

it('brings the winners of one market together', async () => {
  const orbel = new ScriptedOrbel();
  const result = newEventResult('7', orbel);
  void result.load();
  // Z gets no winner at all, to see that such a market is left out.
  const line = (line_name: string, ...event_name: string[]) => ({ line_name, events: { event_name } });
  orbel.answer('GET_EVENT_RESULTS', {
    lines: { line: [line('X', 'a'), line('Y', 'b'), line('X', 'c'), line('Z')] },
  });
  await vi.advanceTimersByTimeAsync(0);
  expect(result.data).toEqual([
    { lineName: 'X', events: ['a', 'c'] },
    { lineName: 'Y', events: ['b'] },
  ]);
});

it('asks anew when the host tells that it is another day', async () => {
  const orbel = new ScriptedOrbel();
  const finished = new ResultsOfKind(orbel, false);
  // The constructor takes up the stored filter, and an earlier test stores one with chosen days.
  // Setting the field puts that aside without writing to the store.
  finished.filter = initialFilter;
  void finished.results.load();
  const yesterday = new Date(NOW.getTime() - 86_400_000);
  // The host's date is a day behind, which shifts the clock. The listener asks again by itself, so
  // a second request from the 1st follows the one from the 2nd.
  learnTime(new Response('', { headers: { date: yesterday.toUTCString() } }));
  expect(orbel.asked('GET_FINISHED_MATCHES_RESULT').map(({ params }) => params.from_date)).toEqual([
    seconds(new Date(2027, 2, 2)),
    seconds(new Date(2027, 2, 1)),
  ]);
  // Takes the listener off the shared clock. Otherwise the next `learnTime` would reach this
  // provider as well.
  finished.dispose();
});

it('keeps the results of chosen days in sight when a new day begins', async () => {
  const orbel = new ScriptedOrbel();
  // Brings the clock back from the day that the test before has taught it. This comes before the
  // provider is made, so that it starts with the right shift.
  learnTime(new Response('', { headers: { date: NOW.toUTCString() } }));
  const finished = new ResultsOfKind(orbel, false);
  finished.filter = {
    ...initialFilter,
    dateRange: { start: new Date(2027, 2, 1), end: new Date(2027, 2, 2) },
  };
  void finished.results.load();
  orbel.answer('GET_FINISHED_MATCHES_RESULT', { games: { game: [row('1', 200, 'Cup')] } });
  // Thirteen hours from noon lead to one o'clock at night, past the change of day.
  await vi.advanceTimersByTimeAsync(13 * 3_600_000);
  expect(finished.results.data).toHaveLength(1);
  finished.dispose();
});
