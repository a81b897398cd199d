/*
 * Checks how whole numbers are split at their calling code and written in groups.
 */
import { expect, it } from 'vitest';
import { CountryEnum } from './countries';
import { phoneText, splitPhone } from './phone_number';

it.each([
  ['353854120793', '+353 85 412 07 93'],
  ['+491700000002', '+49 170 000 00 02'],
  ['12425551234', '+1242 555 12 34'],
  ['01701234567', '01701234567'],
  ['anna', 'anna'],
])('writes %s as %s', (number, text) => expect(phoneText(number)).toBe(text));

// No country has 1416, 141 or 14, so the code is 1, which Canada and the United States share: the
// player's home decides. A leading 0 gives no split at all.
it.each([
  ['491525319999', 'at', 'de 1525319999'],
  ['14165550123', 'ca', 'ca 4165550123'],
  ['14165550123', 'de', 'us 4165550123'],
  ['01525319999', 'de', 'undefined undefined'],
])('finds the calling code in %s, for a player in %s', (number, home, expected) => {
  const split = splitPhone(number, CountryEnum.fromCountryCode(home));
  expect(`${split?.country.countryCode} ${split?.number}`).toBe(expected);
});
