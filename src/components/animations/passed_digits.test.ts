/*
 * Checks the ends and the length of the strip of digits that a counter rolls through.
 */
import { expect, it } from 'vitest';
import { passedDigits } from './passed_digits';

it('rolls over nine in both directions, and always ends on the new digit', () => {
  expect(passedDigits(7, 7)).toEqual([7]);
  expect(passedDigits(8, 11)).toEqual([8, 9, 0, 1]);
  expect(passedDigits(11, 8)).toEqual([1, 0, 9, 8]);
  // Long ways are cut by whole turns: 0 to 123,456,789 takes 10 + 9 steps, so 20 digits, and still
  // ends on 9.
  for (const [from, to] of [
    [0, 123_456_789],
    [123_456_789, 3],
    [5, 25],
    [44, 23],
  ] as const) {
    const digits = passedDigits(from, to);
    expect([digits[0], digits.at(-1)]).toEqual([from % 10, to % 10]);
    expect(digits.length).toBeLessThanOrEqual(21);
  }
});
