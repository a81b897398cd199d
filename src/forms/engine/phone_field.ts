/**
 * A phone number on its way through a form. Its calling code stands apart, in `phone`; the value of the field is only the
 * number behind that, as it is dialled from abroad:
 *
 *     the form begins             `beginPhone`       +49
 *     the player types            `typePhone`        +49  0151234
 *     and leaves the field        `leavePhone`       +49  151234
 *     then moves to Austria       `followCountry`    +43  151234
 *     or picks another code       `pickCode`         +44  151234
 *     the form is sent            `wholeValue`       44151234
 */
import { AccountSettings } from '@/core/config/account_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { getRegion } from '@/core/config/get_region';
import { type Country, CountryEnum } from '@/values/countries';
import { fromAbroad, LONGEST_AT_HOME, splitPhone, withCode } from '@/values/phone_number';
import { toLatinDigits } from '@/values/typed_text';
import type { FormElement, FormValue } from './form_element';
import { phoneCodeOptions, withOptions } from './options';

/** What a field for phone numbers has beside the number. */
export interface PhoneCode {
  /** Empty where players write the whole number, as at a login. */
  readonly callingCode: string;
  /** Several countries share a calling code. */
  readonly countryCode: string;
  /** The player has picked or typed the code: no country that they choose later brings another one. */
  readonly isOwn?: boolean;
  /** The number as it was typed, with the 0 that it has lost since: another calling code may want that back. */
  readonly typedNumber?: string;
  /** The player's record has the number. The document's rules are for all of it, with its code. */
  readonly isOfRecord?: boolean;
  /** The record has a plus before it. */
  readonly hasPlus?: boolean;
  /** The code isn't shown: players write a 0 in its place. That is no part of the value. */
  readonly hasHomeZero?: boolean;
}

type Phone = Pick<FormElement, 'value' | 'phone'>;

/** A number with a calling code of its own, or the mere beginning of one. */
const INTERNATIONAL = /^(?:\+|00)(\d*)/;

const codeOf = ({ callingCode, countryCode }: Country) => ({ callingCode: String(callingCode), countryCode });

const countryOf = ({ countryCode, callingCode }: PhoneCode): Country | undefined =>
  CountryEnum.fromCountryCode(countryCode) ?? CountryEnum.fromCallingCode(Number(callingCode));

/**
 * Of the countries that share a calling code, the one that is meant: of those that a field offers, the first of `own`,
 * else the largest.
 */
function countryOfCode(
  { options }: Pick<FormElement['item'], 'options'>,
  callingCode: string,
  own: readonly Country[] = [],
): string {
  const sharing = options.filter(({ value }) => value === callingCode).map(({ countryCode }) => countryCode);
  const largest = CountryEnum.fromCallingCode(Number(callingCode));
  const meant = [...own, largest].find((country) => sharing.includes(country?.countryCode));
  return meant?.countryCode ?? sharing[0] ?? largest?.countryCode ?? '';
}

/** Begins with the calling code of the document, or else of the player's country. */
export function beginPhone(
  element: FormElement,
  selectedCountry?: string,
  hasHomeZero = false,
): FormElement & { phone: PhoneCode } {
  const { item } = withOptions(element, phoneCodeOptions);
  // A document that offers calling codes of its own doesn't name their countries.
  const options = item.options.map((option) => ({
    countryCode: CountryEnum.fromCallingCode(Number(option.value))?.countryCode ?? '',
    ...option,
  }));
  const countries = [
    selectedCountry,
    AccountSettings.registrationDefaultCountry,
    GeoApiConfig.countryCode,
  ].flatMap((code) => CountryEnum.fromCountryCode(code?.toLowerCase() ?? '') ?? []);
  const codes = countries.map((country) => String(country.callingCode));
  const offered = codes.find((code) => options.some(({ value }) => value === code));
  const callingCode = item.defaultValue || offered || options[0]?.value || '';
  const countryCode = countryOfCode({ options }, callingCode, countries);
  return { ...element, item: { ...item, options }, phone: { callingCode, countryCode, hasHomeZero } };
}

/**
 * Begins with the number of the player's record. One that begins with no known calling code stays whole: shops write them
 * as at home.
 */
export function beginWithRecord(element: FormElement, whole: string, home: Country | undefined): FormElement {
  const split = splitPhone(whole.replace(/^\+/, ''), home);
  const begun = beginPhone(element, home?.countryCode);
  if (whole && !split)
    return { ...begun, value: whole, phone: { ...begun.phone, callingCode: '', isOfRecord: true } };
  const code = split ? codeOf(split.country) : begun.phone;
  const hasHomeZero = HAS_HOME_ZERO && code.callingCode === String(home?.callingCode);
  const phone = { ...code, isOfRecord: true, hasPlus: whole.startsWith('+'), hasHomeZero };
  return { ...begun, value: split?.number ?? begun.value, phone };
}

/** Whether the calling code stands beside the number. */
export const isCodeShown = (element: Phone): boolean =>
  Boolean(element.phone?.callingCode) && !isWrittenAsAtHome(element);

export const hasFixedCode = ({ options, customAttrs }: FormElement['item']): boolean =>
  customAttrs.isCountryCodeEditable === false || options.length < 2;

/** The number as it stands in its field. */
export function shownPhone(element: Phone): string {
  const number = String(element.value ?? '');
  return isWrittenAsAtHome(element) ? withHomeZero(number) : number;
}

/** What is typed, as it may stand there: digits, and before them the plus of a calling code. */
export function formatPhone(element: Phone, text: string): string {
  const isPlusOver = element.phone?.callingCode ? /(?!^)\+/g : /\+/g;
  const number = toLatinDigits(text)
    .replace(/[^\d+]/g, '')
    .replace(isPlusOver, '');
  return isWrittenAsAtHome(element) ? withHomeZero(number) : number;
}

/** "+44 7700…" brings its own calling code, which is chosen where the field offers it. */
export function typePhone(element: FormElement, text: string): Phone {
  const { item, phone } = element;
  if (!phone?.callingCode) return { value: text, phone };
  if (isWrittenAsAtHome(element)) return typeAtHome(phone, text);
  const whole = INTERNATIONAL.exec(text)?.[1] ?? '';
  const others = hasFixedCode(item) ? [] : item.options.map(({ value }) => value);
  const [callingCode] = [phone.callingCode, ...others]
    .filter((code) => whole.startsWith(code))
    .sort((a, b) => b.length - a.length);
  if (!callingCode) {
    // "+1 829…" where the only code is "+1809".
    const number = whole.slice(1);
    return { value: withCode(phone.callingCode, number) === whole ? number : text, phone };
  }
  const isNew = callingCode !== phone.callingCode;
  const brought = isNew && { callingCode, countryCode: countryOfCode(item, callingCode), hasHomeZero: false };
  return { value: whole.slice(callingCode.length), phone: { ...phone, ...brought, isOwn: true } };
}

/** Players write the 0 that they dial at home also behind the calling code, and browsers fill it in. */
const behindCode = (phone: PhoneCode | undefined, number: string): string =>
  phone?.callingCode ? fromAbroad(number, countryOf(phone)) : number;

export function leavePhone({ phone: known, value }: Phone): Phone {
  const typedNumber = String(value);
  // Another number in place of one that was written as at home gets its calling code.
  const home = known?.isOfRecord && !known.callingCode && /^0[1-9]/.test(typedNumber) && countryOf(known);
  const phone = home ? { ...known, ...codeOf(home) } : known;
  const number = behindCode(phone, typedNumber);
  return { value: number, phone: phone && number !== value ? { ...phone, typedNumber } : phone };
}

/** The same number behind another calling code: some countries keep the 0 that others drop. */
function changeCode(element: FormElement, phone: PhoneCode): Phone {
  const { typedNumber: before = '' } = element.phone ?? {};
  const isStillThat = behindCode(element.phone, before) === element.value;
  const typedNumber = isStillThat ? before : shownPhone(element);
  // "+49 151…" was foreign before Germany was chosen.
  const typed = typePhone({ ...element, phone }, typedNumber);
  return {
    value: behindCode(typed.phone, String(typed.value)),
    phone: { ...phone, ...typed.phone, typedNumber },
  };
}

/** The player picks the calling code of a country. */
export function pickCode(element: FormElement, countryCode: string): Phone {
  const callingCode = element.item.options.find((option) => option.countryCode === countryCode)?.value ?? '';
  return changeCode(element, { ...element.phone, callingCode, countryCode, isOwn: true, hasHomeZero: false });
}

/** The player chooses, in another field, the country where they live. */
export function followCountry(element: FormElement, country: Country | undefined): Phone | undefined {
  const { phone, value } = element;
  if (!phone || !country) return undefined;
  const code = codeOf(country);
  // A player who moves keeps their number. A new one may have written it before they put the country right.
  const isKept = phone.isOwn || (phone.isOfRecord && value);
  if (!isKept) return changeCode(element, { ...phone, ...code });
  // A 0 in place of the code would stand for that of the new country.
  return phone.callingCode === code.callingCode
    ? undefined
    : { value, phone: { ...phone, hasHomeZero: false } };
}

/** Whether the number has a calling code of its own, which the field doesn't offer. */
export const isForeignNumber = (element: Phone): boolean =>
  Boolean(element.phone?.callingCode) &&
  (INTERNATIONAL.test(String(element.value)) || (isWrittenAsAtHome(element) && element.value === '0'));

/** The value as it is sent: a phone number has its calling code before it. The code alone is no number. */
export const wholeValue = ({ value, phone }: Phone): FormValue =>
  phone && value ? `${phone.hasPlus ? '+' : ''}${withCode(phone.callingCode, String(value))}` : value;

/** The value that the document's rules are for. */
export const ruledValue = (element: Phone): FormValue =>
  element.phone?.isOfRecord ? wholeValue(element) : element.value;

/** In editions for one country, players write phone numbers, and log in with them, with the 0 that they have at home. */
export const HAS_HOME_ZERO = getRegion(false, { orvane: true });

/** "712 345678" as "0712 345678". After a "+" or a 0 a calling code may come: they stay. */
export const withHomeZero = (number: string): string => number.replace(/^(?=[1-9])/, '0');
const withoutHomeZero = (number: string): string => number.replace(/^0(?=[1-9])/, '');

/** Whether a 0 stands in place of the calling code. In Italy it is a part of the number, and the code is shown. */
const isWrittenAsAtHome = ({ phone }: Phone): boolean =>
  phone?.hasHomeZero === true && !countryOf(phone)?.isZeroDialled;

/** A number that is typed with its calling code keeps it, whatever country is chosen then. */
function typeAtHome(phone: PhoneCode, text: string): Phone {
  const value = withoutHomeZero(text);
  // "254712345678" has its calling code, too, though no plus says so.
  const whole = INTERNATIONAL.exec(text)?.[1] ?? (value.length > LONGEST_AT_HOME ? value : '');
  const { callingCode } = phone;
  // A code that isn't shown stays in the number until more is typed.
  if (!whole.startsWith(callingCode) || whole === callingCode) return { value, phone };
  return { value: withoutHomeZero(whole.slice(callingCode.length)), phone: { ...phone, isOwn: true } };
}
