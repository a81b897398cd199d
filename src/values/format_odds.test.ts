/*
 * Checks the text of a price in each odds format, and how settings name a format. The cases carry
 * whole format objects, of which `formatOdds` gets just the code. Three prices serve as the table
 * of permissible fractions.
 */
import { expect, it } from 'vitest';
import { formatOdds } from './format_odds';
import { OddsFormat } from './odds_format';

const { decimal, fractional, american, hongKong, malay, indo, unknown } = OddsFormat;
/**
 * 2.5 is "6/4" and not "5/2", which shows that fractions are written as the table has them. The
 * gaps matter too: 2.2 falls back to 2, and 1.2, below all three, takes the first entry.
 */
const fractions = new Map([
  [1.5, '1/2'],
  [2, '1/1'],
  [2.5, '6/4'],
]);

// Malay odds for 251 are 1 / (1 - 251) = -0.004, which two decimals would show as zero, so a third
// is added.
it.each([
  [decimal, 1.5, 2, '1.50'],
  [decimal, 1.005, 2, '1.01'],
  [decimal, 1.2345, 3, '1.235'],
  [decimal, 1.5, 3, '1.50'],
  [decimal, 3.7, 0, '4.00'],
  [unknown, 1.5, 2, '1.50'],
  [fractional, 2.2, 2, '1/1'],
  [fractional, 2.5, 2, '6/4'],
  [fractional, 1.2, 2, '1/2'],
  [american, 2.5, 2, '+150'],
  [american, 2, 2, '+100'],
  [american, 1.5, 2, '-200'],
  [american, 1, 2, '1.00'],
  [hongKong, 2.5, 2, '1.50'],
  [hongKong, 2.1256, 3, '1.13'],
  [malay, 2.5, 2, '-0.67'],
  [malay, 1.5, 2, '0.50'],
  [malay, 2, 2, '1.00'],
  [malay, 251, 2, '-0.004'],
  [indo, 1.5, 2, '-2.000'],
  [indo, 2.5, 2, '1.500'],
  [indo, 2, 2, '1.000'],
  [indo, 1, 2, '1.00'],
  [fractional, 0.93, 2, '0.93'],
  [american, 0.93, 2, '0.93'],
  [malay, 0.93, 2, '0.93'],
])('$code: %d with %d decimals → %s', (format, price, decimals, text) => {
  expect(formatOdds(price, format.code, decimals, fractions)).toBe(text);
});

it.each([
  // The odds of eight draws together, and of two favourites.
  [10_000, true, '9999/1'],
  [10.8, true, '9.8/1'],
  [2, true, '1/1'],
  // A price above all that the table has.
  [1501, false, '1500/1'],
])('writes %d, combined: %s, as %s', (price, isCombined, text) => {
  expect(formatOdds(price, fractional.code, 2, fractions, isCombined)).toBe(text);
});

it('writes decimals while there are no fractions', () => {
  expect(formatOdds(2.2, fractional.code, 2, new Map())).toBe('2.20');
});

// Codes are compared as texts, so '2' finds the code 2.
it.each([
  [{ format: '2' }, american],
  [{ format: 1 }, fractional],
  [{ format: '' }, unknown],
  [{ format: 9 }, unknown],
  [{}, unknown],
])('reads the format of %j', (map, format) => {
  expect(OddsFormat.fromMap(map)).toBe(format);
});
