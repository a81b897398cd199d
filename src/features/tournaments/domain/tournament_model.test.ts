/*
 * Checks that sums keep their small decimals and get their thousands spaced.
 */
import { expect, it } from 'vitest';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { writeSum } from './tournament_model';

it('names a fee to its last decimal before the player agrees to it', () => {
  const bitcoin = { name: 'Bitcoin', rounding: 8, iso_long: 'BTC', rate: 50_000 };
  CurrenciesConfig.setFromAnswer({ data: { currency: { 1: bitcoin } } });
  // With the three decimals that `toLocaleString` allows by default, this fee would read as 0.
  expect(writeSum(0.00045, { currencyId: 'BTC' })).toBe('0.00045 BTC');
  // The space is a narrow no-break one, which keeps the sum on one line.
  expect(writeSum(25_000, { currencyId: 'EUR' })).toBe('25\u202f000 EUR');
});
