/*
 * Checks the pure functions behind the race view, with nothing rendered: tabs, order and numbers
 * of runners, earlier prices, and the reading of a race card. Most cases share one game, read from
 * raw data by `readGame`, and change it by spreading into copies, so no case spoils the next.
 */
import { describe, expect, it } from 'vitest';
import { readGame } from '@/line/game_card_model';
import { readRaceCard } from './race_card';
import { closedKey, earlierPrices, getRaceTabs, keepOrder, numberOf, runnersOf } from './race_markets';

/**
 * The order of the course starts at 2, so that it can't pass for a runner's number: A has order 2
 * and number 1. The duels have no runners, which is enough for counting tabs.
 */
const race = readGame({
  id: 1,
  sport_id: 31,
  market: {
    1: {
      id: 1,
      name: 'Winner',
      type: 'Winner',
      event: {
        1: { id: 1, name: 'A', price: 3, original_order: 2 },
        2: { id: 2, name: 'B', price: 2, original_order: 3 },
        3: { id: 3, name: 'Unnamed Favourite', sp_enabled: 1, original_order: 5 },
        4: { id: 4, name: 'D', nonrunner: 1, original_order: 4 },
      },
    },
    2: { id: 2, name: 'A or B', market_type: 'matchBet' },
    3: { id: 3, name: 'B or D', market_type: 'matchBet' },
  },
});

it('has a tab for each market, and one for all duels, with the runners in the order of a race', () => {
  // Only the forecast is switched on, so no tricast tab is expected. The second row is both duels
  // together, the third the forecast with the winner market in it.
  const tabs = getRaceTabs({ ...race, isForecastAvailable: true });
  expect(tabs.map(({ name, markets }) => [name, markets.length])).toEqual([
    ['Winner', 1],
    [null, 2],
    [null, 1],
  ]);
  const [winner] = race.market;
  // B at 2 comes before A at 3, then the favourite without a price, and the non-runner last.
  expect(winner && runnersOf(race, winner).map(({ id }) => id)).toEqual([2, 1, 3, 4]);
});

it.each([
  ['At the Post', false, 'SPORT.GAME_CARD.SUSPENDED_BETS'],
  ['At the Post', true, 'GAME_VIEW.RACE_TAKEN_OFF_TITLE'],
  ['Off', false, 'RACING.MARKET.CLOSED.TITLE'],
  ['Weighed In', true, 'RACING.MARKET.CLOSED.TITLE'],
])('says of a race that is "%s" why it takes no bets', (horseStatus, isGone, key) => {
  // `closedKey` asks first whether the race is off, so "Weighed In" reads as closed although the
  // race is gone too.
  expect(closedKey({ ...race, info: { ...race.info, horseStatus } }, isGone)).toBe(key);
});

it('numbers runners by the order of the course, also in a duel, and counts who stays away', () => {
  const [winner] = race.market;
  const [a, b, favourite, d] = ['A', 'B', 'Unnamed Favourite', 'D'].map((name) =>
    winner?.events.find((event) => event.name === name),
  );
  if (!a || !b || !d || !favourite) throw new Error('no runners');
  expect([a, b, d].map((runner) => numberOf(runner, race.market))).toEqual([1, 2, 3]);
  // Market 3 is the duel "B or D", but the winner market is searched first and by name: D is third
  // after A and B. The id 9 plays no part.
  expect(numberOf({ ...d, id: 9, marketId: 3 }, race.market)).toBe(3);
  // A name found neither in the winner market nor in the runner's own gives 0.
  expect(numberOf({ ...d, name: 'Nobody' }, race.market)).toBe(0);
});

it('keeps runners in their places while only prices move', () => {
  const [a, b, c] = race.market[0]?.events ?? [];
  if (!a || !b || !c) throw new Error('no runners');
  const ids = (runners: readonly { id: number }[]) => runners.map(({ id }) => id);
  expect(ids(keepOrder([{ ...b, price: 1.5 }, a], [a, b]))).toEqual([a.id, b.id]);
  // A has become a non-runner and matches nothing in the last order: one kept runner against two,
  // so the new order holds.
  expect(ids(keepOrder([b, { ...a, isNonRunner: true }], [a, b]))).toEqual([b.id, a.id]);
  // C is new: two kept runners against three, so the new order holds again.
  expect(ids(keepOrder([b, a, c], [a, b]))).toEqual([b.id, a.id, c.id]);
});

describe('earlier prices', () => {
  const [runner] = race.market[0]?.events ?? [];
  const history = (...prices: number[]) => prices.map((price) => ({ price, isNonRunner: price === 0 }));
  // The present price is 7. A horse race drops that last 7 and shows 4, 5, 6; otherwise it stays,
  // and the limit of three cuts off the 4. The 0 marks a non-runner entry, which is left out.
  it.each([
    [true, [4, 5, 6, 7], [4, 5, 6]],
    [false, [4, 5, 6, 7], [5, 6, 7]],
    [true, [4, 0, 5], [4, 5]],
    [true, [7], []],
  ])('of a horse race (%s) with %j', (isHorseRace, prices, shown) => {
    if (!runner) throw new Error('no runner');
    expect(earlierPrices({ ...runner, price: 7, priceHistory: history(...prices) }, isHorseRace)).toEqual(
      shown,
    );
  });
});

it('reads a race card field by field', () => {
  const card = readRaceCard({
    title: ['Handicap'],
    distanceText: '1m 2f',
    prizes: [{ amount: 900.5 }, 'none'],
    selections: [
      null,
      {
        name: 'A',
        age: 'old',
        weightStones: 9,
        jockeyInfo: { name: 'E. Marrick', coloursFilename: 'javascript:alert(1)' },
        raceHistoryStat: [{ type: 'CD' }, {}, 3, { type: 'CD' }],
      },
    ],
  });
  // An unreadable prize becomes 0 and keeps its place, since prizes go by place. A selection that
  // is no map is dropped whole, while an odd age costs only the age.
  expect(card).toMatchObject({
    title: '',
    distanceText: '1m 2f',
    prizes: [900, 0],
    selections: [
      {
        name: 'A',
        age: 0,
        weightStones: 9,
        jockeyName: 'E. Marrick',
        jockeyColours: '',
        raceHistoryStat: ['CD'],
      },
    ],
  });
  expect(readRaceCard('<html>')).toMatchObject({ title: '', selections: [] });
});
