/*
 * Checks that amounts and prices are rounded and written as on paper, although binary fractions
 * can't hold most of them. Two tables hold chosen cases; the last test runs through thousands of
 * generated ones, whose expected texts come from whole cents and so carry no noise.
 */
import { describe, expect, it } from 'vitest';
import {
  convertDoubleToString,
  toCleanString,
  toGroupedMoney,
  toMoney,
  toPercent,
  withDecimal,
} from './money';
import { roundPriceBy } from './round';

/**
 * These are the methods that `roundPriceBy` takes, not values of `RoundMode`, where 1 means to the
 * nearest.
 */
const UP = 1;
const CUT = 0;

// 1.1 * 1.1 is 1.2100000000000002 in binary, and rounding up must not make 1.22 of that noise. The
// digits behind 1602.30 are real, so that price does go up.
describe('prices and wins', () => {
  it.each([
    [1.239, 2, CUT, 1.23],
    [-1.239, 2, CUT, -1.23],
    [1.15, 2, CUT, 1.15],
    [3.99, 0, CUT, 3],
    [1.2351, 2, UP, 1.24],
    [1.24, 2, UP, 1.24],
    [1.12, 2, UP, 1.12],
    [2.2, 2, UP, 2.2],
    [1.37, 2, UP, 1.37],
    [1.234, 3, UP, 1.234],
    [1.1 * 1.1, 2, UP, 1.21],
    [1602.3000002688, 2, UP, 1602.31],
  ])('rounds a price of %d to %d decimals, method %d: %d', (price, decimals, method, expected) => {
    expect(roundPriceBy(method, price, decimals)).toBe(expected);
  });
});

it.each([
  [toMoney(12.345), '12.34'],
  [toMoney(12), '12.00'],
  [toMoney(-1.005), '-1.01'],
  [toMoney(0.29), '0.29'],
  [toMoney(null), ''],
  [toGroupedMoney(1234567.891, 2), '1.234.567,89'],
  [toGroupedMoney(1000, 2), '1.000'],
  [toGroupedMoney(0.5, 2), '0,50'],
  [toPercent(12.5), '12.5%'],
  [toPercent(12), '12%'],
  [toPercent(0), '0%'],
  [toCleanString(12.5, 2), '12.5'],
  [toCleanString(100, 0), '100'],
  [withDecimal(0.1 + 0.2), '0.3'],
  [withDecimal(11.999999999999998), '12.0'],
  [withDecimal(1087.5), '1087.5'],
  [convertDoubleToString(5), '5'],
  [convertDoubleToString(5.5), '5.50'],
])('writes %s as %s', (text, expected) => {
  expect(text).toBe(expected);
});

it('never gains or loses a cent between reading, computing and writing', () => {
  // A fixed seed gives the same amounts in every run, so a failure can be repeated. The products
  // stay far below 2 ** 53 and are therefore exact.
  let seed = 7;
  const random = (below: number) => {
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
  const write = (cents: number) => {
    // Three digits at least, so that 5 cents become "005" and then "0.05".
    const digits = String(Math.abs(cents)).padStart(3, '0');
    return `${cents < 0 ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`;
  };
  const read = (cents: number): number => JSON.parse(write(cents));

  for (let i = 0; i < 5_000; i++) {
    // The inner draw picks the size, from one digit to nine, so small amounts come up as often as
    // large ones.
    const balance = random(10 ** (1 + random(9)));
    const stake = random(10 ** (1 + random(9)));
    expect(toMoney(read(balance))).toBe(write(balance));
    expect(toMoney(read(balance) + read(stake))).toBe(write(balance + stake));
    expect(toMoney(read(balance) - read(stake))).toBe(write(balance - stake));

    // From 1.01 to 201.00, in hundredths.
    const price = 101 + random(20_000);
    expect(roundPriceBy(UP, read(price), 2)).toBe(read(price));
    expect(roundPriceBy(CUT, read(price), 2)).toBe(read(price));
    // A whole stake at an exact price wins an exact amount.
    const whole = random(10_000);
    expect(toMoney(whole * read(price))).toBe(write(whole * price));
  }
});
