/*
 * Checks which market gives a card its odds: first by the number of prices and the sport, then by
 * whether the market is still open. The markets are bare stubs, made from lists of prices.
 */
import { expect, it } from 'vitest';
import type { MarketModel } from '@/line/market_model';
import { cardMarketIndex } from './card_market';

const GOLF = 27;
const HORSES = 31;

/**
 * No displayKey is set, so two stubs count as the same market when their types match.
 */
const marketOf = (prices: readonly number[]) =>
  ({ type: 'P1P2', events: prices.map((price) => ({ price, name: '' })) }) as unknown as MarketModel;

it.each([
  ['the first with two prices', 1, [3, 2, 2], 1],
  ['one that has lost a price', 1, [1], 0],
  ['none of a tournament, which has no room for its players', GOLF, [14], -1],
  ['that of a race, whose card has the best runners', HORSES, [14], 0],
])('shows %s', (_, sportId, counts, index) => {
  const market = counts.map((count) => marketOf(Array(count).fill(2)));
  expect(cardMarketIndex({ sportId, market })).toBe(index);
});

it('shows the open one of two markets that are the same, and no other in place of a closed one', () => {
  const [closed, open] = [marketOf([0, 0]), marketOf([1.8, 2])];
  const other = { ...open, type: 'DrawNoBet' };
  const indexOf = (...market: MarketModel[]) => cardMarketIndex({ sportId: 1, market });
  // The closed first market gives way to its open twin at 2. With only another type beside it,
  // index 0 stays, closed as it is.
  expect([indexOf(closed, other, open), indexOf(closed, other), indexOf(open, closed)]).toEqual([2, 0, 0]);
  // A card that recommends the first market, and no other.
  expect(cardMarketIndex({ sportId: 1, market: [closed, other, open] }, 1)).toBe(2);
});
