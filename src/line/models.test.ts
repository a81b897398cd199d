/*
 * Checks how raw maps become game models, and how cards, live panels and races choose, name and
 * order what they show. Games go through `readGame` with just the fields a case needs, while
 * single selections come from `event`, which lays a few fields over EMPTY_EVENT. Several cases
 * boil the result down to names or ids, so a failure reads as a short list. The steps of the head
 * market case build on each other and must stay in order.
 */
import { describe, expect, it } from 'vitest';
import { EMPTY_EVENT, type EventModel } from './event_model';
import { readGame } from './game_card_model';
import { HeadMarket } from './head_market';
import { keepEqual } from './keep_equal';
import { getAttempts, getLiveGameViewType, getSets } from './live_panels';
import { getEventName, MarketType } from './market_type';
import { getCardRow } from './own_columns';
import { filterEventsForRacing, keepRunners, sortRacingEventsForGameView } from './racing_events';

it('keeps what equals the old, down to the last part', () => {
  const old = { list: [{ a: 1 }, { a: 2 }], text: 'x', stats: { corner: { home: 1 } as object } };
  const same = structuredClone(old);
  // The clone shares no object with `old`, so this passes only if the old object itself comes
  // back.
  expect(keepEqual(old, same)).toBe(old);
  const next = keepEqual(old, { ...structuredClone(old), list: [{ a: 1 }, { a: 3 }] });
  expect(next).not.toBe(old);
  expect(next).toEqual({ ...old, list: [{ a: 1 }, { a: 3 }] });
  expect([next.list[0], next.stats]).toEqual([old.list[0], old.stats]);
  // `toEqual` would also accept copies; `toBe` proves that the unchanged entry is the old one,
  // though its list has changed.
  expect(next.list[0]).toBe(old.list[0]);
  // What is gone from the new value must not live on from the old: neither the key `corner` here
  // nor the second entry of the list below.
  expect(keepEqual(old, { ...structuredClone(old), stats: {} }).stats).toEqual({});
  expect(keepEqual(old.list, [{ a: 1 }])).toEqual([{ a: 1 }]);
});

it('reads a game that names its levels itself, and takes any number for a price, but none for the favourite’s', () => {
  const event = { 5: { id: 5, price: 2 }, 6: { id: 6, price: '1.85' }, 7: { type: 'Favourite', price: 4 } };
  const game = readGame({
    id: 7,
    region_id: 3,
    is_blocked: 0,
    is_live: 2,
    sport: { id: 3, order: 2, alias: 'Basketball' },
    market: { 1: { id: 1, order: 4, event } },
  });
  // An `is_live` of 2 doesn't count as live.
  expect(game).toMatchObject({ sportId: 3, sportOrder: 2, regionId: 3, isBlocked: false, isLive: false });
  // The market names no group, so `readMarket` falls back to an order that puts its tab behind the
  // ordered ones.
  expect(game.market[0]).toMatchObject({ groupName: 'SPORT.OTHER_GROUP', groupOrder: 999_999_999 });
  // The ids of game, market and region aren't in the raw selection: they come down through the
  // context. The text '1.85' becomes a number, and the favourite's 4 is dropped to 0.
  expect(game.market[0]?.events).toMatchObject([
    { price: 2, gameId: 7, marketId: 1, marketOrder: 4, regionId: 3 },
    { price: 1.85 },
    { price: 0 },
  ]);
});

describe('a live game', () => {
  const set = { team1_value: 3 };
  // The fields decide together: attempts beside a set give shots, attempts beside `periods_values`
  // give shooting, and points of both sides beside `periods_values` give teams.
  it.each([
    [{}, 'standard'],
    [{ stats: { score_set1: set, score_set2: set, score_set4: set } }, 'setsView'],
    [{ stats: { score_set1: set }, info: { total_attempts: 5 } }, 'shotsView'],
    [{ info: { total_attempts: 5, periods_values: { 1: [9] } } }, 'shootingView'],
    [
      { info: { periods_values: { 1: [9] }, period_points_home: [1], period_points_away: [2] } },
      'shootingTeamsView',
    ],
  ])('%j needs the %s', (map, view) => {
    const { stats, info } = readGame({ id: 1, ...map });
    expect(getLiveGameViewType(stats, info)).toBe(view);
  });

  it('has its sets up to the first gap, and all its attempts in time', () => {
    const { stats, liveEvents } = readGame({
      id: 1,
      stats: { score_set1: set, score_set2: set, score_set4: set },
      live_events: [
        { time: 9, type_id: '1' },
        { event_value: 7, type_id: '5' },
      ],
    });
    // Set 3 is missing, so set 4 isn't shown although it has a score. The absent value of team 2
    // reads as '0'.
    expect(getSets(stats)).toEqual([
      { team1Value: '3', team2Value: '0' },
      { team1Value: '3', team2Value: '0' },
    ]);
    // The event without a time sorts before the one at 9. With two events for three attempts, the
    // last entry is filled up as not scored.
    expect(getAttempts(liveEvents, 3)).toEqual([
      { eventValue: 7, isScored: true },
      { eventValue: 0, isScored: false },
      { eventValue: 0, isScored: false },
    ]);
  });
});

const event = (name: string, rest: Partial<EventModel> = {}): EventModel => ({
  ...EMPTY_EVENT,
  name,
  ...rest,
});

it('names selections by their place, or by their line', () => {
  const names = (displayKey: string, count: number, base: number | null = null) =>
    Array.from({ length: count }, (_, index) =>
      getEventName({ displayKey }, event('Over', { base }), index, count),
    );
  // These events have no type, so the label comes from the index alone.
  expect(names('WINNER', 2)).toEqual(['1', '2']);
  // A count other than two uses the places 1, X, 2; a fourth has no label and gets empty text.
  expect(names('', 4)).toEqual(['1', 'X', '2', '']);
  expect(names('TOTALS', 1, 2.5)).toEqual(['Over (2.5)']);
  // The invisible left-to-right mark keeps the minus in front of the number in right-to-left text.
  expect(names('HANDICAP', 1, -1)).toEqual(['Over (\u200e-1.0)']);
  expect(names('HANDICAP', 1)).toEqual(['Over']);
});

it('leaves the place of what has gone from a card empty, and names the others as before', () => {
  const labels = (market: { type?: string; colCount?: number }, ...types: string[]) => {
    // Ids start at 1 because the label below takes a falsy id for a gap.
    const events = types.map((own, index) => event(own, { id: index + 1, type: own }));
    return getCardRow({ type: '', colCount: 0, ...market, events }).map((one, index, { length }) =>
      one.id ? getEventName({ displayKey: 'WINNER' }, one, index, length) : '',
    );
  };
  // The width is 3: X goes to column 1 and P2 to (-1 + 3) % 3 = 2, which leaves column 0 empty.
  expect(labels({ type: 'P1XP2' }, 'X', 'P2')).toEqual(['', 'X', '2']);
  expect(labels({ colCount: 3 }, 'P1', 'P2')).toEqual(['1', '', '2']);
  expect(labels({ type: 'P1P2' }, 'P2')).toEqual(['', '2']);
  // A line without selections stays empty instead of becoming a row of gaps.
  expect(labels({ type: 'P1P2' })).toEqual([]);
  expect(labels({ type: 'Winner', colCount: 3 }, 'A', 'B', 'C')).toEqual(['A', 'B', 'C']);
  // Both belong in column 0, where one would be lost, so the row stays as it came.
  expect(labels({ colCount: 3 }, 'P1', 'P1')).toEqual(['1', '1']);
  const assistant = (type: string, name: string) =>
    getEventName({ displayKey: '' }, event(name, { type }), 0, 2, { team1Name: 'Lions' });
  expect([assistant('Yes', 'Yes'), assistant('P1', 'W1')]).toEqual(['Yes', '1']);
  // 1X is a single selection on two outcomes, while P1X joins the results of two halves and gets a
  // slash.
  expect([assistant('1X', 'W1 or Draw'), assistant('P1X', 'W1 / Draw')]).toEqual(['1X', '1/X']);
  expect(assistant('First', 'Team 1 scores first')).toBe('Lions scores first');
});

it('orders the runners of a race, and shows the first ones while there are no prices', () => {
  const runners = [
    event('A', { price: 3, originalOrder: 2 }),
    event('B', { price: 2, originalOrder: 3 }),
    event('C', { price: 3, originalOrder: 1 }),
    event('D', { isNonRunner: true, originalOrder: 4 }),
    event('Favourite', { spEnabled: true, originalOrder: 5 }),
    event('2nd favourite', { originalOrder: 6 }),
  ];
  const names = (events: EventModel[]) => events.map(({ name }) => name).join();
  // B is cheapest; C and A tie at 3, so their original order decides. The second favourite drops
  // out because it lacks `spEnabled`, and the non-runner D goes last.
  expect(names(sortRacingEventsForGameView(runners, true))).toBe('B,C,A,Favourite,D');
  expect(names(sortRacingEventsForGameView(runners, false))).toBe('C,A,B,D,Favourite,2nd favourite');
  expect(names(filterEventsForRacing({ events: runners }, true, { limit: 2 }))).toBe('B,C');
  const unpriced = runners.slice(0, 4).map((runner) => ({ ...runner, price: 0 }));
  // Without prices the cheapest list is empty, so the original order steps in. The limit is 4, but
  // D doesn't run and three remain.
  expect(names(filterEventsForRacing({ events: unpriced }, true, { limit: 4 }))).toBe('C,A,B');
});

it('leaves the runners of a card in their places while it is on screen', () => {
  const [a, b, c, d] = ['A', 'B', 'C', 'D'].map((name, id) => event(name, { id: id + 1, price: id + 2 }));
  if (!a || !b || !c || !d) throw new Error('four runners');
  const show = (all: EventModel[], best: EventModel[], last: number[], chosen = '') =>
    keepRunners(all, best, last, ({ name }) => name === chosen)
      .map(({ name }) => name)
      .join();
  const all = [a, b, c, d];
  // B is now the best, yet both keep the places they had in `last`.
  expect(show(all, [b, a], [1, 2])).toBe('A,B');
  // A no longer runs, so its place goes to C, the best runner not yet shown; B doesn't move up.
  expect(show([{ ...a, isNonRunner: true }, b, c, d], [b, c], [1, 2])).toBe('C,B');
  // An empty `last` means a new card. The chosen D isn't among the best and replaces the last
  // runner that isn't chosen.
  expect(show(all, [a, b], [], 'D')).toBe('A,D');
});

it('narrows a game to the head market, but a race always to its winner', () => {
  const market = {
    1: { id: 1, order: 1, display_key: 'WINNER' },
    2: { id: 2, order: 2, display_key: 'TOTALS' },
  };
  const game = readGame({ id: 1, market });
  const head = new HeadMarket();
  const shown = () => head.narrow(game).market.map(({ id }) => id);
  expect(shown()).toEqual([1]);
  // Narrowing the same game twice must give the same object.
  expect(head.narrow(game)).toBe(head.narrow(game));
  head.marketChanged(MarketType.total);
  expect(shown()).toEqual([2]);
  head.toggleMarketForSport(180);
  // Sport 180 hides the choice of market and shows the winner, although the total is still chosen.
  expect([head.isVisible, ...shown()]).toEqual([false, 1]);
  head.toggleMarketForSport(1);
  // The earlier choice has outlasted that visit and applies again.
  expect([head.isVisible, ...shown()]).toEqual([true, 2]);
});
