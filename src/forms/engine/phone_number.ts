import { getRegion } from '@/core/config/get_region';
import { type Country, CountryEnum } from '@/values/countries';
import type { FormElement } from './form_element';

/** Editions for one country: numbers are written, and log in, with the 0 that stands before them at home. */
export const HAS_HOME_ZERO = getRegion(false, { orvane: true });

const INTERNATIONAL = /^(?:\+|00)(\d*)/;

/** A number with a calling code of its own, which the field doesn't offer, or the mere beginning of one. */
export const isForeignNumber = ({ phoneCode, value, hasHomeZero }: FormElement): boolean =>
  Boolean(phoneCode?.callingCode) &&
  (INTERNATIONAL.test(String(value)) || (hasHomeZero === true && value === '0'));

/**
 * A whole number, as the back-end keeps it, with its calling code apart. Of the countries that share one, `home` comes first.
 * Nothing where it begins with none that is known.
 */
export function splitPhone(
  number: string,
  home: Country | undefined,
): Pick<FormElement, 'value' | 'phoneCode'> | undefined {
  if (!/^[1-9]\d+$/.test(number)) return undefined;
  for (const length of [4, 3, 2, 1]) {
    const callingCode = number.slice(0, length);
    const country = CountryEnum.fromCallingCode(Number(callingCode));
    if (!country) continue;
    const { countryCode } = home?.callingCode === country.callingCode ? home : country;
    return { value: number.slice(length), phoneCode: { callingCode, countryCode } };
  }
  return undefined;
}

/** Where players write numbers as at home, none of them is longer. */
const LONGEST_AT_HOME = 10;

/** At home a 0 stands before the number, and browsers fill it in. From abroad it is dialled in few countries. */
export function withoutHomeZero({ phoneCode, hasHomeZero }: FormElement, number: string): string {
  if (!phoneCode?.callingCode) return number;
  // "254712345678" has its calling code, though no plus says so.
  const isWhole = number.length > LONGEST_AT_HOME && number.startsWith(phoneCode.callingCode);
  if (hasHomeZero && isWhole) return number.slice(phoneCode.callingCode.length).replace(/^0/, '');
  const country =
    CountryEnum.fromCountryCode(phoneCode.countryCode) ??
    CountryEnum.fromCallingCode(Number(phoneCode.callingCode));
  return country?.isZeroDialled ? number : number.replace(/^0(?=[1-9])/, '');
}

/** The number behind another calling code: some countries keep the 0 that others drop. */
export function behindCode(
  element: FormElement,
  phoneCode: FormElement['phoneCode'],
): Pick<FormElement, 'value' | 'phoneCode'> {
  const { value, typedNumber = '' } = element;
  const isStillThat = withoutHomeZero(element, typedNumber) === value;
  return {
    value: withoutHomeZero({ ...element, phoneCode }, isStillThat ? typedNumber : String(value ?? '')),
    phoneCode,
  };
}

/** How a field shows a number that is written as at home. What may become a calling code has no 0 before it. */
export const withHomeZero = (number: string): string => number.replace(/^(?=[1-9])/, '0');

/** What is typed behind a calling code. "+44 7700…" brings its own, which is chosen where the field offers it. */
export function readPhone(
  { item, phoneCode, hasHomeZero }: FormElement,
  text: string,
): Pick<FormElement, 'value' | 'phoneCode'> {
  if (hasHomeZero) return { value: text.replace(/^0(?=[1-9])/, ''), phoneCode };
  const [, digits = ''] = INTERNATIONAL.exec(text) ?? [];
  const isFixed = item.customAttrs.isCountryCodeEditable === false || item.options.length < 2;
  const chosen = phoneCode?.callingCode ?? '';
  const callingCode = [chosen, ...(isFixed ? [] : item.options.map(({ value }) => value))]
    .filter((code) => digits.startsWith(code))
    .sort((a, b) => b.length - a.length)[0];
  if (!callingCode) return { value: text, phoneCode };
  const number = digits.slice(callingCode.length);
  if (phoneCode && callingCode === chosen) return { value: number, phoneCode: { ...phoneCode, isOwn: true } };
  const sharing = item.options.filter(({ value }) => value === callingCode);
  const largest = CountryEnum.fromCallingCode(Number(callingCode))?.countryCode;
  const country = sharing.find(({ countryCode }) => countryCode === largest) ?? sharing[0];
  return {
    value: number,
    phoneCode: { callingCode, countryCode: country?.countryCode ?? '', isOwn: true },
  };
}
