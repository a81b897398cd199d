/*
 * Tries the checks of South African, Turkish and Romanian numbers on texts with known verdicts.
 * Where a century or an age depends on the current day, a fixed one is passed in, so that the
 * results don't change with the years.
 */
import { expect, it } from 'vitest';
import { CnpValidation, isSouthAfricanId, isTurkishId } from './identity_numbers';

/**
 * Months count from 0: this is 15 June 2026.
 */
const today = new Date(2026, 5, 15);

it.each([
  ['8001015009087', true],
  ['9001014800089', true],
  ['80 0101 5009 087', true],
  ['8001015009088', false],
  ['8013015009087', false],
  ['800101500908', false],
])('South African number %s: %s', (text, valid) => expect(isSouthAfricanId(text, today)).toBe(valid));

it.each([
  ['10000000146', true],
  ['19119083798', true],
  ['100 000 001 46', true],
  ['10000000147', false],
  ['00000000000', true],
])('Turkish number %s: %s', (text, valid) => expect(isTurkishId(text)).toBe(valid));

it('reads Romanian codes', () => {
  expect(CnpValidation.isCnpFormatValid('1800101221144', today)).toBe(true);
  expect(CnpValidation.isCnpFormatValid('1800101221145', today)).toBe(false);
  expect(CnpValidation.isCnpFormatValid('1800101-21144', today)).toBe(false);
  expect(CnpValidation.extractBirthDateString('1800101221144')).toBe('1980-01-01');
  // The 30th of February. The control digit wasn't adapted to it, as `extractBirthDate` doesn't
  // look at that digit.
  expect(CnpValidation.extractBirthDate('1800230221144', today)).toBeNull();
  // Residents: at least 14 years old.
  expect(CnpValidation.extractBirthDate('7130101221144', today)?.getFullYear()).toBe(1913);
  expect(CnpValidation.extractBirthDate('7120101221144', today)?.getFullYear()).toBe(2012);
  // The zeros make no birth date, but the sex is read from the first digit alone.
  expect(['5', '6', '9'].map((first) => CnpValidation.extractGenderCode(`${first}000000000000`))).toEqual([
    'M',
    'F',
    null,
  ]);
  expect(CnpValidation.resolveGenderOptionValue('M', [{ value: 'm', label: '' }])).toBe('m');
  // Born on 15 June 2008, so 18 on this very day.
  expect(CnpValidation.isCnp18Plus('5080615221144', today)).toBe(true);
  expect(CnpValidation.isCnp18Plus('5080616221144', today)).toBe(false);
  // On 29 February, whoever was born on 1 March is still a day too young.
  expect(CnpValidation.isCnp18Plus('5100301221144', new Date(2028, 1, 29))).toBe(false);
});
