/*
 * Plays a phone field through as a player would: text is formatted, taken in by `typePhone` and
 * tidied by `leavePhone`, and the outcome is compared as a country with a number, or as the value
 * that is sent. Elements and forms aren't changed in place; each step returns new parts that are
 * spread over the old element. Some cases run on a bare field, others on a whole registration
 * form, where the chosen country reaches the phone through `followChange`.
 */
import { expect, it } from 'vitest';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { CountryEnum } from '@/values/countries';
import { registrationForm } from './definitions/registration';
import { followChange } from './dependencies';
import { readFormDocument } from './form_document';
import {
  changeElement,
  type Form,
  type FormElement,
  findByName,
  makeForm,
  requestData,
} from './form_element';
import {
  beginWithRecord,
  followCountry,
  formatPhone,
  isCodeShown,
  isForeignNumber,
  leavePhone,
  pickCode,
  shownPhone,
  typePhone,
  wholeValue,
} from './phone_field';

/**
 * "gg" stands before "gb" on purpose of the check below: taking the first option with 44 would
 * give Guernsey, while "gb" is expected.
 */
const options = { de: 49, gg: 44, gb: 44, it: 39, ke: 254, ru: 7, hu: 36 };
/** The country whose players write numbers as at home. */
const HOME = 'ke';

const phoneIn = (form: Form) => findByName(form, 'phone') as FormElement;

/** `keys`: one of them, or what is pasted. */
const type = (phone: FormElement, keys: string): FormElement => ({
  ...phone,
  ...typePhone(phone, formatPhone(phone, shownPhone(phone) + keys)),
});

/** Enters a number behind the calling code of a country, and leaves the field. `parts` are keys, or what is pasted. */
function enter(countryCode: keyof typeof options, parts: readonly string[]): string {
  const offered = Object.entries(options).map(([code, value]) => ({
    value: String(value),
    label: '',
    countryCode: code,
  }));
  const element = phoneIn(makeForm(readFormDocument([[[{ name: 'phone', type: 'phone' }]]])));
  // The code is set directly and without `isOwn`, so each case starts from a known country that
  // the player hasn't picked.
  const begun: FormElement = {
    ...element,
    item: { ...element.item, options: offered },
    phone: { callingCode: String(options[countryCode]), countryCode, hasHomeZero: countryCode === HOME },
  };
  // Each part is added to the end of what the field shows by then, including a 0 that stands in
  // place of the code.
  const typed = parts.reduce(type, begun);
  // Asked before the field is left, while the value is still as `typePhone` gave it: "+999123456"
  // keeps its plus there because no option matches.
  if (isForeignNumber(typed)) return 'wrong';
  const { phone, value } = leavePhone(typed);
  return `${phone?.countryCode} ${value}`;
}

// The "ke" rows have a hidden code. There "+44" isn't switched to, although the field offers 44,
// and so the number is wrong; a lone "0" is wrong as well.
it.each([
  ['de', '0151 2345678', 'de 1512345678'],
  ['de', '+49 (0)151 2345678', 'de 1512345678'],
  // Of the countries that share a code, the one that most people mean.
  ['de', '+44 7700 900123', 'gb 7700900123'],
  ['gb', '0049 151 2345678', 'de 1512345678'],
  ['it', '06 1234567', 'it 061234567'],
  ['de', '+٤٩ ١٥١-٢٣٤٥٦٧٨', 'de 1512345678'],
  // Copied from a phone's contacts.
  ['de', '\u202a(+49) 151 2345678\u202c', 'de 1512345678'],
  ['de', '０１５１ ２３４５６７８', 'de 1512345678'],
  ['ru', '8 (916) 123-45-67', 'ru 9161234567'],
  ['ru', '800 123-45-67', 'ru 8001234567'],
  ['hu', '06 30 123 4567', 'hu 301234567'],
  ['de', '+999 123456', 'wrong'],
  ['ke', '0712 345678', 'ke 712345678'],
  ['ke', '712 345678', 'ke 712345678'],
  ['ke', '+254 712 345678', 'ke 712345678'],
  ['ke', '00254 (0)712 345678', 'ke 712345678'],
  ['ke', '254712345678', 'ke 712345678'],
  ['ke', '+44 7700 900123', 'wrong'],
  ['ke', '0', 'wrong'],
] as const)('behind the code of %s, "%s" is %s, typed or pasted', (country, text, number) => {
  // Key by key, the calling code is complete only after "+49": the value is emptied then, and the
  // next digits start the number. A paste brings code and number at once. Both have to end alike.
  expect(enter(country, [...text])).toBe(number);
  expect(enter(country, [text])).toBe(number);
});

// Columns: what is typed, the country chosen afterwards, the value sent, and whether the code
// stays hidden. "0151 2345678" has no code of its own and so moves to 49. "+254 712 345678" sets
// `isOwn`, so it keeps 254, and the code is shown once Germany is chosen.
it.each([
  // The calling code is seen now, so that nobody writes a German number behind it.
  ['+254 712 345678', 'de', '254712345678', false],
  ['254712345678', 'de', '254712345678', false],
  ['+254 712 345678', 'ke', '254712345678', true],
  ['0151 2345678', 'de', '491512345678', true],
  ['+49 151 2345678', 'de', '491512345678', true],
  ['06 1234567', 'it', '39061234567', false],
])('"%s" is typed at home, then the country turns out to be %s', (typed, country, sent, isAsAtHome) => {
  const fields = [
    { name: 'country_code', type: 'country', value: 'ke' },
    { name: 'phone', type: 'phone' },
  ];
  let form = registrationForm(readFormDocument([[fields]]), true);
  // The phone is looked up anew for each key, since `changeElement` returns another form; an
  // element held from before would lose the keys typed since.
  for (const key of typed) form = changeElement(form, phoneIn(form).key, type(phoneIn(form), key));
  const chosen = { ...(findByName(form, 'country_code') as FormElement), value: country };
  // The form has to hold the new country before `followChange` passes it on to the phone.
  form = followChange(changeElement(form, chosen.key, chosen), chosen);
  expect([requestData(form).phone, !isCodeShown(phoneIn(form))]).toEqual([sent, isAsAtHome]);
});

// The code "1809" already contains an area code. "555 1234" is put behind it, "809 555 1234" must
// not get 809 twice, and "829" takes the place of 809. For "+1 829…" `typePhone` drops the 1 and
// keeps "8295551234", as `withCode` makes the same whole number of it.
it.each([
  ['555 1234', '18095551234'],
  ['809 555 1234', '18095551234'],
  ['1 829 555 1234', '18295551234'],
  ['+1 829 555 1234', '18295551234'],
])('"%s" behind "+1809" is sent with one area code', (typed, sent) => {
  const fields = [
    { name: 'country_code', type: 'country', value: 'do' },
    { name: 'phone', type: 'phone', customAttrs: { isCountryCodeEditable: false } },
  ];
  const phone = type(phoneIn(registrationForm(readFormDocument([[fields]]), false)), typed);
  expect(wholeValue({ ...phone, ...leavePhone(phone) })).toBe(sent);
});

it('keeps a number that a shop has written as at home, and gives the next one its calling code', () => {
  const fields = readFormDocument([[[{ name: 'phone', type: 'phone' }]]]);
  const germany = CountryEnum.fromCountryCode('de');
  // No calling code is found in "01512345678", so the value stays whole and `callingCode` is
  // empty, while `countryCode` still says "de".
  const known = beginWithRecord(phoneIn(makeForm(fields)), '01512345678', germany);
  // An emptied field keeps its `phone`. From that `leavePhone` takes Germany when it meets a 0
  // followed by 1 to 9: 49 is set and the 0 dropped.
  const typed = type({ ...known, value: '' }, '0176 1234567');
  expect([wholeValue(known), wholeValue(leavePhone(typed))]).toEqual(['01512345678', '491761234567']);
});

it('gives a number the 0 back that a country chosen by mistake has taken from it', () => {
  const fields = [{ name: 'phone', type: 'phone', value: '061234567' }];
  const phone = { callingCode: '39', countryCode: 'it' };
  const typed: FormElement = { ...phoneIn(makeForm(readFormDocument([[fields]]))), phone };
  const move = (element: FormElement, country: string): FormElement => ({
    ...element,
    ...followCountry(element, CountryEnum.fromCountryCode(country)),
  });
  // France drops the 0, but `typedNumber` keeps "061234567". Back in Italy, that text still leads
  // to the present value "61234567" behind the French code, so it is used again and the 0 returns.
  const inFrance = move(typed, 'fr');
  expect([inFrance.value, move(inFrance, 'it').value]).toEqual(['61234567', '061234567']);
});

// Italy shows its code even with `hasHomeZero` set, because the 0 is dialled there. Germany would
// hide it, so both ways of bringing 49 have to clear that flag.
it.each([
  ['picked', (phone: FormElement) => pickCode(phone, 'de')],
  ['typed', (phone: FormElement) => typePhone(phone, '+49')],
])('where numbers are written as at home, a calling code that is %s in Italy stays in sight', (_, bring) => {
  const fields = [
    { name: 'country_code', type: 'country', value: 'it' },
    { name: 'phone', type: 'phone' },
  ];
  const phone = phoneIn(registrationForm(readFormDocument([[fields]]), true));
  const next = { ...phone, ...bring(phone) };
  expect([next.phone?.callingCode, isCodeShown(next)]).toEqual(['49', true]);
});

// A 0 is put only before a digit from 1 to 9, so an empty field stays empty.
it.each([
  ['7', '07'],
  ['0712 345', '0712345'],
  ['+254 712', '+254712'],
  ['', ''],
])('writes %s as it is dialled at home', (typed, shown) => {
  const phone = { callingCode: '254', countryCode: HOME, hasHomeZero: true };
  expect(formatPhone({ value: '', phone }, typed)).toBe(shown);
});

it('offers the calling codes of a document, which names no countries, and begins with the player’s', () => {
  // Upper case is fine, as `beginPhone` lowers it. The setting stays for whatever runs later in
  // this file.
  GeoApiConfig.setFromMap({ countryCode: 'AT' });
  const options = ['49', '43'].map((value) => ({ value, label: `+${value}` }));
  const fields = [{ name: 'phone', type: 'phone', value: '6641234567', options }];
  const phone = phoneIn(registrationForm(readFormDocument([[fields]])));
  // `pickCode` searches by country, which works because `beginPhone` has given each option the
  // country of its code. Here 43 was chosen first, though it is the second option, and 49 replaces
  // it.
  const picked = { ...phone, ...pickCode(phone, 'de') };
  expect([phone, picked].map(wholeValue)).toEqual(['436641234567', '496641234567']);
});
