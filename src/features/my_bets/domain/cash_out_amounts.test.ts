/*
 * Tries cash-out amounts at and just beyond their limits, counting on a smallest unit of 0.01,
 * which minUnit takes from the session's currency.
 */
import { expect, it } from 'vitest';
import { isOfferAccepted, isRuleAmountValid, isRulePartValid, partProblem } from './cash_out_amounts';

it.each([
  ['', 'none'],
  ['.', 'none'],
  ['0.00', 'tooLittle'],
  ['0.01', null],
  ['25', null],
  ['25.01', 'tooMuch'],
])('of an offer of 25, "%s" is %s', (text, expected) => {
  expect(partProblem(text, 25)).toBe(expected);
});

it('takes rules that are still to come true, and no more than the offer then', () => {
  // Both ends are excluded: 10 is already offered, and 40 is the full win.
  const amounts = [10, 10.01, 39.99, 40, null].map((amount) => isRuleAmountValid(amount, 10, 40));
  expect(amounts).toEqual([false, true, true, false, false]);
  expect(isRuleAmountValid(20, null, 40)).toBe(false);
  // Here both ends count: the smallest unit and the whole amount.
  expect([0, 0.01, 20, 20.01, null].map((part) => isRulePartValid(part, 20))).toEqual([
    ...[false, true, true, false, false],
  ]);
});

// Mode 0 takes up to 50 × 1.05 = 52.5, mode 1 any rise, mode 2 also a fall.
it.each([
  ['a little more', 51, [true, true, true]],
  ['much more', 95, [false, true, true]],
  ['less', 49.99, [false, false, true]],
])('a tap on an offer of 50 takes %s by the player’s setting', (_, now, expected) => {
  expect([0, 1, 2].map((mode) => isOfferAccepted(mode, 50, now))).toEqual(expected);
});
