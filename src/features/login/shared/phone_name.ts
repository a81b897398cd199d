import { AccountSettings } from '@/core/config/account_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { type Form, type FormData, findByName, makeForm } from '@/forms/engine/form_element';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { phoneName } from '@/forms/engine/login_name';
import { phoneCodeOptions } from '@/forms/engine/options';
import { HAS_HOME_ZERO, withHomeZero } from '@/forms/engine/phone_field';
import { type Country, CountryEnum } from '@/values/countries';
import { pause } from '@/values/pause';
import { fromAbroad, hasOwnArea, LONGEST_AT_HOME, lacksCode, withCode } from '@/values/phone_number';
import { toLatinDigits } from '@/values/typed_text';
import { LoginEdition, LoginSettings } from '../settings';

/** The phone number as it is sent as a new player's name; empty where they log in with another one. */
export function phoneAsUsername(form: Form, data: FormData, hasHomeZero = HAS_HOME_ZERO): string {
  const phone = phoneName(form);
  if (!phone) return '';
  const name = String((LoginEdition.isCallingCodeInName ? data.phone : phone.value) ?? '');
  return hasHomeZero ? withHomeZero(name) : name;
}

/** With fewer digits it is a name, and no phone number. */
const SHORTEST = 7;
/** "2001-12-24" may be a name. */
const DIGITS_OF_DAY = 8;

/** How long a content service that hangs can hold up a login. */
const PATIENCE_MS = 4_000;

/** The form by which players join; empty where it doesn't come in time. */
const joiningForm = () =>
  Promise.race([getFormsConfig('registration').then(makeForm, () => []), pause(PATIENCE_MS, [])]);

/**
 * Whether players log in with a phone number: the form by which they have joined tells. Asked where a login is opened,
 * so that the player's tap doesn't wait for it.
 */
export const isPhoneName = async (): Promise<boolean> =>
  LoginSettings.isPhoneName || phoneName(await joiningForm()) !== undefined;

/**
 * The name that a player has typed to log in, as the back-end has it. Players write phone numbers in many ways, "+49
 * (152) 531" or "0152 531" among them; the back-end has them from their calling code on. Any other name stays as it
 * is. `isPhone`: whether players log in with a phone number, or the field takes nothing else.
 */
export async function typedName(
  typed: string,
  isPhone: boolean | Promise<boolean>,
  hasHomeZero = HAS_HOME_ZERO,
): Promise<string> {
  const name = typed.trim();
  const written = toLatinDigits(name).replace(/\(0\)|[\s()]/g, '');
  const digits = written.replace(/[\p{Pd}./]/gu, '');
  if (!/^\+?\d+$/.test(digits) || digits.length < SHORTEST) return name;
  if (/^(\+|00[1-9]\d{8})/.test(digits)) return digits.replace(/^(\+|00)/, '');
  // "0004477123" is the number of a player whose account was opened in a shop.
  if (digits.startsWith('00')) return name;
  if (digits !== written && (digits.length === DIGITS_OF_DAY || !(await isPhone))) return name;
  if (hasHomeZero) {
    const isWhole = digits.startsWith('0') || digits.length > LONGEST_AT_HOME;
    return isWhole || !(await isPhone) ? digits : withHomeZero(digits);
  }
  if (!(await isPhone)) return name;
  const country = await homeCountry();
  if (!country) return digits;
  const number = fromAbroad(digits, country);
  const isAtHome =
    number !== digits ||
    digits.startsWith('0') ||
    hasOwnArea(country.callingCode, digits) ||
    (LoginEdition.isCallingCodeInName && lacksCode(digits, country));
  return isAtHome ? withCode(country.callingCode, number) : digits;
}

/**
 * The country of a number that is written as at home. Where nobody joins with one of the country that the player is in,
 * they are on a journey: then it is the partner's own.
 */
async function homeCountry(): Promise<Country | undefined> {
  const [here, own] = [GeoApiConfig.countryCode, AccountSettings.registrationDefaultCountry].map((code) =>
    CountryEnum.fromCountryCode(code?.toLowerCase() ?? ''),
  );
  if (!here || !own || here === own) return here ?? own;
  const phone = findByName(await joiningForm(), 'phone', 'phone')?.item;
  const options = phone?.options.length ? phone.options : phoneCodeOptions();
  const isOffered = options.some(({ value }) => value === String(here.callingCode));
  return isOffered && phone?.customAttrs.isCountryCodeEditable !== false ? here : own;
}
