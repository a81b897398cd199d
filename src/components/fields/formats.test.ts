/*
 * Checks what typed and pasted texts become as amounts, sums, numbers of documents and plain text.
 * The sums go through `money`, which pairs the text that is kept with whether decimals were cut
 * off. How many decimals a sum has depends on a currency shared by all tests, so those that set
 * one rely on it being reset afterwards.
 */
import { afterEach, expect, it } from 'vitest';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { amountFormat, moneyInput, numberFormat, textFormat, wholeSum } from './formats';

/**
 * The rules are asked separately, as `isCut` has to see the text before `format` shortens it.
 */
const money = (text: string, isDeleting = false) => [
  moneyInput.format?.(text, isDeleting),
  moneyInput.isCut?.(text),
];

afterEach(() => {
  SessionUserData.currency = '';
});

// Each row has the typed text, the amount and the sum. They differ at the start: a sum gets a zero
// before ".5" and loses the zeros of "007". The false says that no decimals were cut.
it.each([
  ['12,5', '12.5', '12.5'],
  ['1 2.5.6', '12.5', '12.5'],
  ['x', '', ''],
  ['EUR 20', '20', '20'],
  ['KSh 1,000.50', '1000.50', '1000.50'],
  ['Rs.500', '500', '500'],
  ['R$ 20', '20', '20'],
  ['20,50 kr.', '20.50', '20.50'],
  ['1,000.50 د.إ.', '1000.50', '1000.50'],
  ['20 USD', '20', '20'],
  ['٢٠،٥٠', '20.50', '20.50'],
  ['1،234٫5', '1234.5', '1234.5'],
  ['٢٥', '25', '25'],
  ['৳ ৯,৫০০.৭৫', '9500.75', '9500.75'],
  ['१०९', '109', '109'],
  ['￥１，２３４．５', '1234.5', '1234.5'],
  ['.5', '.5', '0.5'],
  ['007', '007', '7'],
  ['\u2066€1’234.50\u2069', '1234.50', '1234.50'],
  // With both a comma and a point, the last one stands before the cents.
  ['1,234.56', '1234.56', '1234.56'],
  ['1.234,56', '1234.56', '1234.56'],
  ['١٬٢٣٤٫٥', '1234.5', '1234.5'],
  ['1.234.567', '1234567', '1234567'],
  ['₹1,00,000.50', '100000.50', '100000.50'],
  // A comma or a point too many doesn't make the sum larger.
  ['12.50,', '12.50', '12.50'],
  ['12.50.5', '12.50', '12.50'],
])('takes %s for the number %s and the sum %s', (typed, amount, sum) =>
  expect([amountFormat(typed, false), ...money(typed)]).toEqual([amount, sum, false]),
);

// "12,5" has a single separator and keeps it as a decimal point. Two separators mean groups, and
// "12AB34" as an amount would lose its 34, so in both cases the bare digits are taken.
it.each([
  ['0012 3456-7890/1234567', '0012345678901234567'],
  ['١٢-٣٤', '1234'],
  ['123.456.789-01', '12345678901'],
  ['123.456.', '123456'],
  ['12AB34', '1234'],
  ['12,5', '12.5'],
])('keeps each digit of the number %s', (typed, number) => expect(numberFormat(typed, false)).toBe(number));

it('says that it leaves out parts of a cent, and thousands that may be some', () => {
  expect([money('2.999'), money('1,234'), money('۵۰٫۲۵۵')]).toEqual([
    ['2.99', true],
    ['1.23', true],
    ['50.25', true],
  ]);
});

it('takes a thousand that is copied with its currency for one, unless the currency has so many decimals', () => {
  // With a currency beside it, "1,000" is a thousand. "0,125 €" isn't, as no thousand starts with
  // a zero: it stays a fraction and is cut to "0.12".
  const copied = ['KSh 1,000', '1.234 €', '0,125 €'];
  expect(copied.map((text) => money(text))).toEqual([
    ['1000', false],
    ['1234', false],
    ['0.12', true],
  ]);
  // With three decimals "1.000" can be an exact sum, so the currency beside it no longer makes it
  // a thousand.
  const dinar = { name: 'KWD', rounding: 3, iso_long: 'KWD', rate: 3 };
  CurrenciesConfig.setFromAnswer({ data: { currency: { 1: dinar } } });
  SessionUserData.currency = 'KWD';
  expect(money('KD 1.000')).toEqual(['1.000', false]);
});

it('keeps the other digits when the first one is deleted', () => {
  // While deleting, "000" and "05" keep their zeros, since another first digit may follow. Typed,
  // they would become "0" and "5".
  expect([money('.50', true), money('000', true), money('05', true)]).toEqual([
    ['0.50', false],
    ['000', false],
    ['05', false],
  ]);
  // Leaving the field removes those zeros. An empty text stays empty and doesn't become a zero
  // sum.
  expect(['05', '.5', ''].map(wholeSum)).toEqual(['5.00', '0.50', '']);
});

it('has no cents where the currency has none', () => {
  const yen = { name: 'JPY', rounding: 0, iso_long: 'JPY', rate: 0.006 };
  CurrenciesConfig.setFromAnswer({ data: { currency: { 1: yen } } });
  SessionUserData.currency = 'JPY';
  expect([wholeSum('150'), CurrenciesConfig.toPaid(100 / 3)]).toEqual(['150', '33']);
  // Without decimals a group of three digits can't be a fraction, so this is a thousand even with
  // no currency beside it.
  expect(money('1,000')).toEqual(['1000', false]);
  // Typed key by key: cents that join the whole number would make the sum a hundred times as large.
  const typed = [...'150.70'].reduce((text, key) => moneyInput.format?.(text + key, false) ?? '', '');
  // The 7 and the 0 are each cut off behind the point, which stays until `tidy` removes it.
  expect([typed, money('150.7'), moneyInput.tidy?.(typed)]).toEqual(['150.', ['150.', true], '150']);
});

it('writes a text as documents have it, whatever the keyboard makes of it', () => {
  expect(textFormat('O’Neill, ١٢', false)).toBe("O'Neill, 12");
});
