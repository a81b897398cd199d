/*
 * Guards the two tables against lost rows and broken references between them, and pins down which
 * row a shared key finds.
 */
import { expect, it } from 'vitest';
import { CountryEnum } from './countries';
import { CurrencyEnum } from './currencies';

it('has every country and currency, and a currency for every country that names one', () => {
  expect(CountryEnum.values).toHaveLength(239);
  expect(CurrencyEnum.values).toHaveLength(175);
  // `flatMap` drops the empty list that stands in for null, so only countries with a currency are
  // counted.
  const named = CountryEnum.values.flatMap(({ currencyCode }) => currencyCode ?? []);
  expect(named).toHaveLength(95);
  expect(named.filter((code) => !CurrencyEnum.fromIso(code))).toEqual([]);
});

it('finds the later of two countries that share a key', () => {
  // Barbados, Canada and the United States share 1, and "us" has the lowest row.
  expect(CountryEnum.fromCallingCode(1)?.countryCode).toBe('us');
  expect(CountryEnum.fromCallingCode(86)?.countryCode).toBe('chs');
  expect(CountryEnum.fromCountryCode('ht')?.languageCode).toBe('ht');
  expect(CountryEnum.fromCountryCode('ad')).toMatchObject({ countryId: 13, capital: 'Andorra la Vella' });
});

it('knows the currency with two codes', () => {
  expect(CurrencyEnum.fromIsoLong('USDT')).toBe(CurrencyEnum.fromIso('TUS'));
});
