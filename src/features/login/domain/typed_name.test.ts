/*
 * Checks which name typedName makes of what a player types to log in. The caller passes the text,
 * whether names can be phone numbers, and whether numbers keep the 0 dialled at home. The rest
 * comes from shared state, which the tests set before the call: the country in GeoApiConfig, the
 * settings in CMSConfig, the edition document and the fields of the form.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { editionDocument } from '@/core/config/feature_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { readFormDocument } from '@/forms/engine/form_document';
import { isPhoneName, typedName } from './typed_name';

/** The fields of the form by which players join. */
let fields: readonly object[] = [];
// vi.mock is hoisted above the imports, but `fields` is read only when the form is asked for, so
// each test can still set its own.
vi.mock('@/forms/engine/get_form_document', () => ({
  getFormsConfig: async () => readFormDocument([[fields]]),
}));
afterEach(() => CMSConfig.setFromMap({}));

// A number with + or 00 is read as whole even where names aren't phone numbers. Where they are, a
// leading 0 gives way to 49, while 1525312956, which has none, stays as typed.
it.each([
  ['+49 (152) 531 2956', false, '491525312956'],
  ['0049 152 5312956', false, '491525312956'],
  ['+49-152-531.2956', false, '491525312956'],
  ['2001-12-24', true, '2001-12-24'],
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
  const hasHomeZero = false;
  expect(await typedName(typed, isPhoneName(), hasHomeZero)).toBe(name);
  // Where numbers keep the 0 that is dialled at home, it stays, and is put before those that lack it.
  const atHome = ['0712 345678', '712345678', '254712345678'].map((own) =>
    typedName(own, isPhoneName(), true),
  );
  // Only the middle one depends on isPhone. The first just loses its blank, and the last is kept
  // though the country is DE.
  expect(await Promise.all(atHome)).toEqual([
    '0712345678',
    isPhone ? '0712345678' : '712345678',
    '254712345678',
  ]);
});

// In Denmark "45 12 34 56" is a whole number at home, so 45 is put before it once more; 4520123456
// already has it and stays.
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
])(
  'where names have their calling code, it is put before numbers without: %s, %s',
  async (countryCode, typed, name) => {
    GeoApiConfig.setFromMap({ countryCode });
    editionDocument.value = { form_optional_values: { send_username_with_calling_code: true } };
    expect(await typedName(typed, true, false)).toBe(name);
    // afterEach resets only CMSConfig, so without this the flag would reach the cases that follow.
    editionDocument.value = {};
  },
);

// The country is ES and defaultCountry is "de" in each row. That default alone doesn't decide, as
// the last row gives 34; the list of countries or the fixed calling code brings 49.
it.each<[string, string[], object, string]>([
  ['on a journey, where the partner takes players only at home', ['DE'], {}, '491525312956'],
  ['where all join with one code', [], { customAttrs: { isCountryCodeEditable: false } }, '491525312956'],
  ['in a country of their own', [], {}, '341525312956'],
])('reads the number of a player as at home %s', async (_, availableCountriesList, phone, name) => {
  GeoApiConfig.setFromMap({ countryCode: 'ES' });
  const userAuthentication = { registration: { defaultCountry: 'de' } };
  CMSConfig.setFromMap({ app: { availableCountriesList }, userAuthentication });
  fields = [{ name: 'phone', type: 'phone', ...phone }];
  expect(await typedName('0152 5312956', true, false)).toBe(name);
  fields = [];
});

// With 1 the email is required, so isPhoneName() says no and the number stays as typed, blank
// included.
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
  // The rule for the email counts only through isPhoneName(): given true outright, typedName puts
  // 49 in both rows.
  expect(await typedName('0152 5312956', true, false)).toBe('491525312956');
});
