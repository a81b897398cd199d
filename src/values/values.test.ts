/*
 * Checks value helpers at their edges: equality of failures, order of placeholders, negative times
 * and delayed calls. The last case swaps the global timers for fake ones, and the hook before it
 * restores them.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { endDateTime, secondsSinceEpoch } from './dates';
import { Debounce } from './debounce';
import { RegexHelper } from './input_regex';
import { capitalize, replacePlaceholders } from './text';
import { UrlValidator } from './url_validator';
import { ValueFailure, ValueObject } from './value_object';

/**
 * `ValueObject` is abstract, so a case needs a subclass to create one.
 */
class Stake extends ValueObject<string> {}

it('holds a value that passed, or the one that failed', () => {
  const failure = new ValueFailure('0.1', 'Too little');
  const failed = new Stake(failure);
  expect([failed.isValid, failed.getAny]).toEqual([false, '0.1']);
  expect([new Stake('5').isValid, new Stake('5').getAny]).toEqual([true, '5']);
  expect(new Stake('5').equals(new Stake('5'))).toBe(true);
  expect(failed.equals(new Stake(failure))).toBe(true);
  expect(failed.equals(new Stake(new ValueFailure('0.1', 'Too little')))).toBe(false);
});

it('writes and reads texts', () => {
  const { curlyBracketsWithNumber } = RegexHelper;
  // Values go in by order of appearance, not by the number in the braces: "5" replaces {1}, and
  // {0} has none left.
  expect(replacePlaceholders('{1} to {0}', ['5'], curlyBracketsWithNumber)).toBe('5 to {0}');
  expect(['PLATIN', 'x', ''].map(capitalize)).toEqual(['Platin', 'X', '']);
  expect(['https://a.b', 'https://a.b/c.png', '/c.png', '//a.b', ''].map(UrlValidator.isUrlValid)).toEqual([
    false,
    true,
    true,
    false,
    false,
  ]);
});

it('finds the end of a day and counts whole seconds', () => {
  expect(endDateTime(new Date(2026, 1, 28, 13, 5))).toEqual(new Date(2026, 1, 28, 23, 59, 59));
  // Rounding goes towards zero: -1999 ms gives -1, where `Math.floor` would give -2.
  expect([1999, -1999].map((time) => secondsSinceEpoch(new Date(time)))).toEqual([1, -1]);
});

afterEach(() => {
  vi.useRealTimers();
});

it('runs only the last call of a burst, and none after its end', () => {
  vi.useFakeTimers();
  const run = vi.fn();
  const debounce = new Debounce(500);
  for (const call of [1, 2, 3]) {
    debounce.start(() => run(call));
    vi.advanceTimersByTime(200);
  }
  // The loop has already let 200 ms pass since call 3, so this reaches 499 of 500.
  vi.advanceTimersByTime(299);
  expect(run).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(run.mock.calls).toEqual([[3]]);
  debounce.start(() => run(4));
  debounce.dispose();
  // Would fire call 4 if `dispose` had left it pending.
  vi.runAllTimers();
  expect(run).toHaveBeenCalledOnce();
});
