/*
 * Checks how CurrenciesConfig reads an answer, converts amounts, finds decimals and writes sums.
 * The list of currencies is shared and some tests replace it, so four known ones are set before
 * each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { translations } from '../language/tr';
import { SessionUserData } from '../session/session_user_data';
import { CurrenciesConfig } from './currencies_config';

const currency = (iso_long: string, rate: unknown, rounding = 2, name = iso_long) => ({
  id: 1,
  name,
  rounding,
  iso_long,
  rate,
});
/**
 * Keys the currencies by their index; setFromAnswer looks only at the values.
 */
const answer = (...currencies: object[]) => ({
  data: { currency: Object.fromEntries(currencies.entries()) },
});

beforeEach(() => {
  CurrenciesConfig.setFromAnswer(
    answer(currency('EUR', 1), currency('USD', 0.8), currency('GBP', 1.25), currency('JPY', 0.01, 0, 'Yen')),
  );
});

// Rates are euros for one unit: 8 GBP are 8 * 1.25 / 0.8 = 12.5 USD. A code without a rate leaves
// the amount as it is. 2.675 gives 2.67 because its binary value lies just below the half.
it.each([
  ['EUR', 'USD', 8, 10],
  ['GBP', 'USD', 8, 12.5],
  ['GBP', 'GBP', 100, 100],
  ['XXX', 'USD', 8, 8],
  ['USD', 'XXX', 8, 8],
  ['USD', 'JPY', 1, 80],
  [undefined, 'EUR', 0.125, 0.13],
  [undefined, 'EUR', 2.675, 2.67],
])('converts from %s to %s: %d is %d', (fromCurrency, session, amount, expected) => {
  SessionUserData.currency = session;
  expect(CurrenciesConfig.convertToSessionCurrency(amount, { fromCurrency })).toBe(expected);
});

it('converts for a partner with one currency only when asked', () => {
  CurrenciesConfig.setFromAnswer(answer(currency('USD', 0.8)));
  SessionUserData.currency = 'USD';
  expect(CurrenciesConfig.convertToSessionCurrency(12.345)).toBe(12.345);
  // 12.345 / 0.8 is 15.43125, cut to two decimals by rounding.
  expect(CurrenciesConfig.convertToSessionCurrency(12.345, { explicitConvert: true })).toBe(15.43);
});

it('keeps its rates when an answer has none that can be read', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  CurrenciesConfig.setFromAnswer({});
  // Each entry has one flaw: a rate in words, a rate of zero, a negative count of decimals. With
  // none left, the former list stays.
  CurrenciesConfig.setFromAnswer(
    answer(currency('JPY', 'cheap', 2), currency('USD', 0, 3), currency('EUR', 1, -1)),
  );
  expect(CurrenciesConfig.currencyRounding('JPY')).toBe(0);
  expect(CurrenciesConfig.currencyRounding('Yen')).toBe(0);
  expect(CurrenciesConfig.currencyRounding('XXX')).toBe(2);
});

it('has sums written anew once their decimals are known, and not with each answer', () => {
  const heard = vi.fn();
  const stop = translations.addListener(heard);
  // The first answer changes the unusual decimals from JPY with 0 to BTC with 8. The second
  // changes only a rate, so nobody is told.
  for (const rate of [1, 2])
    CurrenciesConfig.setFromAnswer(answer(currency('EUR', 1), currency('BTC', rate, 8)));
  expect(heard).toHaveBeenCalledOnce();
  stop();
});

it.each([
  [1234567.891, '1.234.567,89', '1234567.89'],
  [1000, '1.000', '1000'],
  [0.5, '0,50', '0.5'],
  [100.004, '100,00', '100'],
])('writes %d as %s and %s', (amount, grouped, clean) => {
  expect(CurrenciesConfig.formatAmountWithCurrencyRounding('EUR', amount)).toBe(grouped);
  expect(CurrenciesConfig.formatAmountWithCurrencyRoundingClean('EUR', amount)).toBe(clean);
});
