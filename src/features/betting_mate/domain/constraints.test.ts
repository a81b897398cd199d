/*
 * Pins the upper limits that a total allows, and how a choice is squeezed into given limits.
 */
import { expect, it } from 'vitest';
import { clampRange, rangesFor } from './constraints';

// For 5, log2 is 2.3219, which over 1.05 rounds to 2.21; the logarithm to base 1.4 is 4.78, cut to
// 4.
it.each([
  [5, 2.21, 4],
  [2, 1.11, 2],
  [10, 3.16, 6],
  [1000, 9.49, 20],
  [10 ** 9, 15.82, 34],
  [1, 1.11, 2],
  [Number.NaN, 1.11, 2],
])('a total of %d allows odds up to %d, and %d selections', (total, odds, events) => {
  const ranges = rangesFor(total);
  expect([ranges.odds[1], ranges.events[1]]).toEqual([expect.closeTo(odds, 5), events]);
});

it('keeps a choice within what is possible', () => {
  expect(clampRange([1, 9], [2, 5])).toEqual([2, 5]);
  // With both ends above the limits, the range shrinks to one point instead of turning round.
  expect(clampRange([6, 9], [2, 5])).toEqual([5, 5]);
  expect(clampRange(null, [2, 5])).toEqual([2, 5]);
});
