/*
 * Checks the payout rules: which run pays in a row, what share of the stakes comes back, and the
 * lowest and highest stake in a currency. The share is counted over every possible row instead of
 * sampled, so the result is the same on each run.
 */
import { expect, it } from 'vitest';
import { stakesIn } from './rounds';
import { findRun, PAYS, REELS, ROWS, returnOf, TABLES } from './rules';

it.each([
  [[0, 0, 0, 1, 2], { from: 0, count: 3, times: 5 }],
  [[1, 6, 6, 6, 6], { from: 1, count: 4, times: 5 }],
  [[2, 2, 2, 2, 2], { from: 0, count: 5, times: 120 }],
  [[0, 0, 1, 0, 0], null],
  [[3, 3, 1, 1, 1], { from: 2, count: 3, times: 4 }],
])('finds what pays in %j', (symbols, run) => {
  expect(findRun(symbols)).toEqual(run && { row: 0, ...run });
});

it('the house keeps a little of every game, and never more than a tenth', () => {
  const count = PAYS.length ** REELS;
  let paid = 0;
  for (let n = 0; n < count; n++) {
    // Reads n in base 7, lowest digit first, so each possible row comes up once: 8 gives 1, 1, 0,
    // 0, 0.
    const row = Array.from({ length: REELS }, (_, i) => Math.floor(n / PAYS.length ** i) % PAYS.length);
    paid += findRun(row)?.times ?? 0;
  }
  // A round pays on four rows for one stake, hence the mean row times ROWS.
  for (const share of [(paid * ROWS) / count, ...Object.values(TABLES).map(returnOf)]) {
    expect(share).toBeGreaterThan(0.9);
    expect(share).toBeLessThan(1);
  }
});

it.each([
  ['EUR', 0.2, 20],
  ['JPY', 20, 2_000],
  ['KWD', 0.2, 20],
  ['BTC', 0.000002, 0.0002],
])('in %s, a round costs %s to %s', (currency, least, most) => {
  const stakes = stakesIn(currency);
  expect([stakes[0], stakes.at(-1)]).toEqual([least, most]);
});
