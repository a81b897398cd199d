/*
 * Checks which sign a currency gets, which amounts it is put behind, and how many decimals a sum
 * shows. The session's currency is shared state, so each test sets it first.
 */
import { expect, it } from 'vitest';
import { CurrenciesConfig } from '../config/currencies_config';
import { addCurrencySymbol, getCurrencySymbol, moneyText } from './session_currency';
import { SessionUserData } from './session_user_data';

it.each([
  ['XAF', 'xaf'],
  ['XOF', 'CFA'],
  ['RON', 'Lei'],
  ['usd', ''],
  ['BTC', 'BTC'],
  ['mBTC', 'mBTC'],
  [undefined, '€'],
])('marks amounts in %s with "%s"', (currency, symbol) => {
  // `undefined` falls back to this currency. 'usd' has no sign and no three capitals in a row, so
  // it gets nothing, while 'mBTC' contains three and goes by its code.
  SessionUserData.currency = 'EUR';
  expect(getCurrencySymbol(currency)).toBe(symbol);
});

it('puts the currency behind numbers only', () => {
  SessionUserData.currency = 'EUR';
  expect([5, '12345.00', '-', '', null].map((amount) => addCurrencySymbol(amount))).toEqual([
    ...['5\u00a0€', '12\u202f345.00\u00a0€', '-', '', '---'],
  ]);
});

it('writes sums with all decimals of their currency, and at least two', () => {
  const currency = [
    { name: 'BTC', rounding: 8, iso_long: 'BTC', rate: 60_000 },
    { name: 'KWD', rounding: 3, iso_long: 'KWD', rate: 3 },
    { name: 'JPY', rounding: 0, iso_long: 'JPY', rate: 0.006 },
  ];
  CurrenciesConfig.setFromAnswer({ data: { currency: { ...currency } } });
  SessionUserData.currency = 'BTC';
  // Yen have no decimals of their own and still show two. 2.999 becomes 2.99: surplus decimals are
  // cut off, not rounded up.
  expect([
    moneyText(0.0187),
    moneyText(12),
    moneyText(12.345, 'KWD'),
    moneyText(1050, 'JPY'),
    moneyText(2.999, 'EUR'),
  ]).toEqual([
    ...['0.0187\u00a0BTC', '12.00\u00a0BTC', '12.345\u00a0د.ك', '1\u202f050.00\u00a0¥', '2.99\u00a0€'],
  ]);
});
