import { GeoApiConfig } from '@/core/config/geo_api_config';
import { HAS_HOME_ZERO } from '@/forms/engine/phone_number';
import { CountryEnum } from '@/values/countries';
import { toLatinDigits } from '@/values/text';
import { LoginSettings } from '../settings';

/** With fewer digits it is a name, and no phone number. */
const SHORTEST = 7;

/**
 * The name that a player has typed to log in, as the back-end has it. Players write phone numbers in many ways, "+49
 * (152) 531" or "0152 531" among them; the back-end has them from their calling code on. Any other name stays as it
 * is.
 */
export function typedName(typed: string, hasHomeZero = HAS_HOME_ZERO): string {
  const name = typed.trim();
  const written = toLatinDigits(name).replace(/\(0\)|[\s()]/g, '');
  // Digits without a calling code may be a name, like "2001-12-24".
  const digits = /^(\+|00)/.test(written) ? written.replace(/[\p{Pd}./]/gu, '') : written;
  if (!/^\+?\d+$/.test(digits) || digits.length < SHORTEST) return name;
  if (/^(\+|00)/.test(digits)) return digits.replace(/^(\+|00)/, '');
  if (hasHomeZero) return digits;
  if (!LoginSettings.isPhoneName) return name;
  const country = CountryEnum.fromCountryCode(GeoApiConfig.countryCode?.toLowerCase() ?? '');
  if (!country || !digits.startsWith('0')) return digits;
  return country.callingCode + (country.isZeroDialled ? digits : digits.slice(1));
}
