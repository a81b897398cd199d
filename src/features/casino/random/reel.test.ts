/*
 * Checks the lengths of the spins, the times of their steps and the wrapping of places.
 */
import { expect, it } from 'vitest';
import { around, spinLength, stepTimes } from './reel';

it('turns ten games on and then nine, ever more slowly', () => {
  expect([0, 1, 2, 3].map(spinLength)).toEqual([10, 9, 10, 9]);
  expect(stepTimes(10)).toEqual([200, 200, 200, 200, 210, 240, 290, 360, 420, 420]);
});

it('goes round', () => {
  // Index 7 goes round three games twice and lands on the second.
  expect([-1, 0, 3, 7].map((index) => around(['a', 'b', 'c'], index))).toEqual(['c', 'a', 'a', 'b']);
});
