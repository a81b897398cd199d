import { expect, it } from 'vitest';
import type { MarketModel } from '@/line/market_model';
import { cardMarketIndex } from './card_market';

const GOLF = 27;
const HORSES = 31;

it.each([
  ['the first with two prices', 1, [3, 2, 2], 1],
  ['one that has lost a price', 1, [1], 0],
  ['none of a tournament, which has no room for its players', GOLF, [14], -1],
  ['that of a race, whose card has the best runners', HORSES, [14], 0],
])('shows %s', (_, sportId, counts, index) => {
  const market = counts.map((length) => ({ events: Array.from({ length }) }) as unknown as MarketModel);
  expect(cardMarketIndex({ sportId, market })).toBe(index);
});
