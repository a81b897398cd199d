/*
 * Checks how a number is parted from its calling code, both when it is typed into a field and when
 * it comes whole. The helper formats the text, lets `readPhone` take it in, rules out foreign
 * codes and then strips the home 0. `splitPhone` is tested by itself, with the player's country as
 * a hint.
 */
import { expect, it } from 'vitest';
import { CountryEnum } from '@/values/countries';
import { nationalFormat } from '../view/formats';
import { readFormDocument } from './form_document';
import { type FormElement, makeForm } from './form_element';
import { isForeignNumber, readPhone, splitPhone, withoutHomeZero } from './phone_number';

const options = { de: 49, gg: 44, gb: 44, it: 39 };

/** Typed or pasted behind the calling code of a country; then the field is left. */
function type(countryCode: keyof typeof options, text: string): string {
  const [item = {}] = [{ name: 'phone', type: 'phone' }];
  const [element] = [...(makeForm(readFormDocument([[[item]]]))[0]?.values() ?? [])];
  const callingCode = String(options[countryCode]);
  // The field's document has no options, so they are added here, with the code that the number is
  // typed behind.
  const phone = {
    ...element,
    item: {
      ...element?.item,
      options: Object.entries(options).map(([code, value]) => ({
        value: String(value),
        label: '',
        countryCode: code,
      })),
    },
    phoneCode: { callingCode, countryCode },
  } as FormElement;
  const typed = { ...phone, ...readPhone(phone, nationalFormat(callingCode)(text, false)) };
  if (isForeignNumber(typed)) return 'wrong';
  // The element goes along because the country decides: "0151…" loses its 0 in Germany, "06…"
  // keeps it in Italy.
  return `${typed.phoneCode?.countryCode} ${withoutHomeZero(typed, String(typed.value))}`;
}

it.each([
  ['de', '0151 2345678', 'de 1512345678'],
  ['de', '+49 (0)151 2345678', 'de 1512345678'],
  // Of the countries that share a code, the one that most people mean.
  ['de', '+44 7700 900123', 'gb 7700900123'],
  ['gb', '0049 151 2345678', 'de 1512345678'],
  ['it', '06 1234567', 'it 061234567'],
  ['de', '+999 123456', 'wrong'],
] as const)('behind the code of %s, "%s" is %s', (country, text, number) =>
  expect(type(country, text)).toBe(number),
);

// Canada and the United States share 1: a player at home in Canada gets "ca", one in Germany "us".
// Austria as home doesn't hinder 49 from being found.
it.each([
  ['491525319999', 'at', 'de 1525319999'],
  ['14165550123', 'ca', 'ca 4165550123'],
  ['14165550123', 'de', 'us 4165550123'],
  ['01525319999', 'de', 'undefined undefined'],
])('finds the calling code in %s, for a player in %s', (number, home, expected) => {
  // A number without a known code gives no result, and the empty object turns that into "undefined
  // undefined".
  const { phoneCode, value } = splitPhone(number, CountryEnum.fromCountryCode(home)) ?? {};
  expect(`${phoneCode?.countryCode} ${value}`).toBe(expected);
});
