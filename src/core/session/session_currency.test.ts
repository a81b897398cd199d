import { expect, it } from 'vitest';
import { addCurrencySymbol, getCurrencySymbol } from './session_currency';
import { SessionUserData } from './session_user_data';

it.each([
  ['XAF', 'xaf'],
  ['XOF', 'CFA'],
  ['RON', 'Lei'],
  ['usd', ''],
  [undefined, '€'],
])('marks amounts in %s with "%s"', (currency, symbol) => {
  SessionUserData.currency = 'EUR';
  expect(getCurrencySymbol(currency)).toBe(symbol);
});

it('puts the currency behind numbers only', () => {
  SessionUserData.currency = 'EUR';
  expect([5, '12345.00', '-', '', null].map((amount) => addCurrencySymbol(amount))).toEqual([
    ...['5 €', '12\u202f345.00 €', '-', '', '---'],
  ]);
});
