import { afterEach, expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { typedName } from './typed_name';

afterEach(() => CMSConfig.setFromMap({}));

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
])('"%s" logs in as that name (by phone: %s): %s', (typed, isPhoneName, name) => {
  GeoApiConfig.setFromMap({ countryCode: 'DE' });
  const registration = { emailMobileTabRegistrationEnabled: isPhoneName };
  CMSConfig.setFromMap({ userAuthentication: { registration } });
  expect(typedName(typed, false)).toBe(name);
  // Where numbers keep the 0 that is dialled at home, it stays.
  expect(typedName('0712 345678', true)).toBe('0712345678');
});
