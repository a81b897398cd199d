/*
 * Checks what name a login sends for what a player has typed, and when a new player's phone number
 * serves as their name. Both depend on settings that the tests share: the country the player is
 * in, the partner's CMS settings, the edition's form values, and the mocked registration form,
 * which serves whatever `fields` holds. Each test therefore sets what it depends on before it
 * calls typedName or phoneAsUsername.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { editionDocument } from '@/core/config/feature_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { readFormDocument } from '@/forms/engine/form_document';
import { changeElement, makeForm, mapForm, requestData } from '@/forms/engine/form_element';
import { currencyOf } from '@/forms/engine/money';
import { isPhoneName, phoneAsUsername, typedName } from './phone_name';

/** The fields of the form by which players join. */
let fields: readonly object[] = [];
// The factory reads `fields` when the form is asked for, not when the mock is set up, so a test
// can still assign it just before its call.
vi.mock('@/forms/engine/get_form_document', () => ({
  getFormsConfig: async () => readFormDocument([[fields]]),
}));
// Without this, a partner that registers by phone would carry over to the tests in which the form
// alone has to tell.
afterEach(() => CMSConfig.setFromMap({}));

// Length decides what a leading 00 means. "0049 152 5312956" has a digit from 1 to 9 and at least
// eight more after the 00, so the 00 goes; "00447712" has too few and "0004477123" has a third 0,
// so both stay as typed. "2001-12-24" stays because eight digits with separators may be a date,
// and "007" because it has fewer than seven digits.
it.each([
  ['+49 (152) 531 2956', false, '491525312956'],
  ['0049 152 5312956', false, '491525312956'],
  ['+49-152-531.2956', false, '491525312956'],
  ['0004477123', false, '0004477123'],
  ['00447712', true, '00447712'],
  ['2001-12-24', true, '2001-12-24'],
  ['0152-531 29/56', true, '491525312956'],
  ['0152-531 29/56', false, '0152-531 29/56'],
  ['0152 5312956', true, '491525312956'],
  // With this partner, nobody logs in with a phone number.
  ['0152 5312956', false, '0152 5312956'],
  ['1525312956', true, '1525312956'],
  ['49 152 5312956', true, '491525312956'],
  ['٤٩١٥٢٥٣١٢٩٥٦', true, '491525312956'],
  ['anna@b.cd ', true, 'anna@b.cd'],
  ['007', true, '007'],
  ['+anna 1234567', true, '+anna 1234567'],
])('"%s" logs in as that name (by phone: %s): %s', async (typed, isPhone, name) => {
  GeoApiConfig.setFromMap({ countryCode: 'DE' });
  const registration = { emailMobileTabRegistrationEnabled: isPhone };
  CMSConfig.setFromMap({ userAuthentication: { registration } });
  // Passed by hand, so that the outcome doesn't hang on the default, HAS_HOME_ZERO.
  const hasHomeZero = false;
  expect(await typedName(typed, isPhoneName(), hasHomeZero)).toBe(name);
  // Where numbers keep the 0 that is dialled at home, it stays, and is put before those that lack it.
  const atHome = ['0712 345678', '712345678', '254712345678'].map((own) =>
    typedName(own, isPhoneName(), true),
  );
  // The first number starts with 0 and the last is longer than a number at home can be, so both
  // count as whole whatever `isPhone` says. Only the nine digits in between wait for that answer.
  expect(await Promise.all(atHome)).toEqual([
    '0712345678',
    isPhone ? '0712345678' : '712345678',
    '254712345678',
  ]);
});

// A number may begin with the digits of its own calling code and still lack it: "45 12 34 56" in
// Denmark becomes 45 and 45123456, while the ten digits of "4520123456" already have it. In Brazil
// "0 15" is dropped from the front before 55 is added.
it.each([
  ['DE', '1525312956', '491525312956'],
  ['ES', '612 345 678', '34612345678'],
  ['US', '2125551234', '12125551234'],
  // On a journey, too, a whole number is one.
  ['ES', '491525312956', '491525312956'],
  ['DE', '34612345678', '34612345678'],
  ['DK', '4520123456', '4520123456'],
  // Its own first digits are those of the calling code.
  ['DK', '45 12 34 56', '4545123456'],
  ['KZ', '701 234 56 78', '77012345678'],
  ['IT', '391 234 5678', '393912345678'],
  ['IN', '919123456780', '919123456780'],
  ['BR', '(11) 91234 5678', '5511912345678'],
  ['BR', '0 15 11 91234-5678', '5511912345678'],
  ['BR', '011 91234-5678', '5511912345678'],
  ['DO', '829 555 1234', '18295551234'],
])(
  'where names have their calling code, it is put before numbers without: %s, %s',
  async (countryCode, typed, name) => {
    GeoApiConfig.setFromMap({ countryCode });
    editionDocument.value = { form_optional_values: { send_username_with_calling_code: true } };
    expect(await typedName(typed, true, false)).toBe(name);
    editionDocument.value = {};
  },
);

// Unlike the "DO" row above, this runs without the edition's setting, so it covers the way by
// which hasOwnArea knows 809 as an area of the country.
it('finds whoever has joined without the area code that stands in the calling code, and logs in with it', async () => {
  GeoApiConfig.setFromMap({ countryCode: 'DO' });
  expect(await typedName('809 555 1234', true, false)).toBe('18095551234');
});

// The player is in Spain and the partner's own country is Germany. Spain's 34 is used only where
// the form offers it and lets players change the code; otherwise the number gets 49. Either way
// the 0 at the front goes.
it.each<[string, string[], object, string]>([
  ['on a journey, where the partner takes players only at home', ['DE'], {}, '491525312956'],
  ['where all join with one code', [], { customAttrs: { isCountryCodeEditable: false } }, '491525312956'],
  ['in a country of their own', [], {}, '341525312956'],
])('reads the number of a player as at home %s', async (_, availableCountriesList, phone, name) => {
  GeoApiConfig.setFromMap({ countryCode: 'ES' });
  // Lower case on purpose beside the "ES" above: homeCountry brings both codes to lower case
  // before it looks them up.
  const userAuthentication = { registration: { defaultCountry: 'de' } };
  CMSConfig.setFromMap({ app: { availableCountriesList }, userAuthentication });
  fields = [{ name: 'phone', type: 'phone', ...phone }];
  expect(await typedName('0152 5312956', true, false)).toBe(name);
  fields = [];
});

// The first column is the value of the e-mail's `required` rule. With 0 the phone is the name to
// log in with; with 1 it isn't, and the number stays as typed.
it.each([
  [0, '491525312956'],
  [1, '0152 5312956'],
])('knows by the form how players have joined: an address is wanted (%s)', async (value, name) => {
  GeoApiConfig.setFromMap({ countryCode: 'DE' });
  fields = [
    { name: 'email', type: 'email', rules: { required: { value, message: 'NEEDED' } } },
    { name: 'phone', type: 'phone' },
  ];
  expect(await typedName('0152 5312956', isPhoneName(), false)).toBe(name);
  // Passing true skips the form's verdict, as for a field that takes nothing but phone numbers, so
  // the result is the same in both rows.
  expect(await typedName('0152 5312956', true, false)).toBe('491525312956');
});

const required = (value: number) => ({ required: { value, message: 'Needed' } });

interface Case {
  need: number;
  withCode?: boolean;
  /**
   * The key of the element to hide: its name and its type, joined by a colon.
   */
  hidden?: string;
  username?: string;
  hasHomeZero?: boolean;
}

it.each<[string, Case, string]>([
  ['a form that needs no e-mail', { need: 0 }, '5512'],
  ['the same with calling codes', { need: 0, withCode: true }, '3745512'],
  ['numbers with the 0 of home', { need: 0, hasHomeZero: true }, '05512'],
  ['a form that needs an e-mail', { need: 1 }, ''],
  ['a needed e-mail that is hidden', { need: 1, hidden: 'email:email' }, '5512'],
  ['a hidden phone', { need: 0, hidden: 'phone:phone' }, ''],
  ['a form with a name', { need: 0, username: 'alex' }, ''],
])(
  'the phone number is the name to log in with: %s',
  (_, { need, withCode, hidden, username = '', hasHomeZero = false }, expected) => {
    // Set in each case, false included, so that the row with calling codes doesn't affect those
    // after it.
    Config.updateConfig({ form_optional_values: { send_username_with_calling_code: withCode ?? false } });
    const email = { name: 'email', type: 'email', rules: required(need) };
    const phone = { name: 'phone', type: 'phone', value: '5512' };
    let form = makeForm(
      readFormDocument([[[email, phone, { name: 'username', type: 'text', value: username }]]]),
    );
    // Every case has this code, but only the one with `withCode` shows it: 374 and 5512 give
    // 3745512, while the others take the field's bare value.
    form = changeElement(form, 'phone:phone', { phone: { callingCode: '374', countryCode: 'am' } });
    if (hidden) form = changeElement(form, hidden, { isHidden: true });
    expect(phoneAsUsername(form, requestData(form), hasHomeZero)).toBe(expected);
  },
);

it('takes the number and the currency of the field in sight, where other countries have fields of their own', () => {
  const step = (phone: string, currency: string) => [
    [
      { name: 'phone', type: 'phone', value: phone },
      { name: 'currency_name', type: 'currency', value: currency },
    ],
  ];
  const form = makeForm(readFormDocument([step('1', 'EUR'), step('2', 'USD')]));
  // The default is there for the type only, since this form has two steps.
  const [first = new Map(), ...others] = form;
  const shown = [...mapForm([first], (element) => ({ ...element, isHidden: true })), ...others];
  expect([phoneAsUsername(shown, requestData(shown)), currencyOf(shown)]).toEqual(['2', 'USD']);
});
