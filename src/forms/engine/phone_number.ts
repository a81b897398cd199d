import { getRegion } from '@/core/config/get_region';
import { type Country, CountryEnum } from '@/values/countries';
import type { FormElement } from './form_element';

/** Editions for one country: numbers are written, and log in, with the 0 that stands before them at home. */
export const HAS_HOME_ZERO = getRegion(false, { orvane: true });

const INTERNATIONAL = /^(?:\+|00)(\d*)/;

/** A number with a calling code of its own, which the field doesn't offer. */
export const isForeignNumber = ({ phoneCode, value }: FormElement): boolean =>
  Boolean(phoneCode?.callingCode) && INTERNATIONAL.test(String(value));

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

/** At home a 0 stands before the number, and browsers fill it in. From abroad it is dialled in few countries. */
export function withoutHomeZero({ phoneCode }: FormElement, number: string): string {
  if (!phoneCode?.callingCode) return number;
  const country =
    CountryEnum.fromCountryCode(phoneCode.countryCode) ??
    CountryEnum.fromCallingCode(Number(phoneCode.callingCode));
  return country?.isZeroDialled ? number : number.replace(/^0(?=[1-9])/, '');
}

/** What is typed behind a calling code. "+44 7700…" brings its own, which is chosen where the field offers it. */
export function readPhone(
  { item, phoneCode, hasHomeZero }: FormElement,
  text: string,
): Pick<FormElement, 'value' | 'phoneCode'> {
  if (hasHomeZero) return { value: text.slice(1), phoneCode };
  const [, digits = ''] = INTERNATIONAL.exec(text) ?? [];
  const isFixed = item.customAttrs.isCountryCodeEditable === false || item.options.length < 2;
  const codes = isFixed
    ? []
    : item.options.map(({ value }) => value).filter((code) => digits.startsWith(code));
  const callingCode = codes.sort((a, b) => b.length - a.length)[0];
  if (!callingCode) return { value: text, phoneCode };
  const sharing = item.options.filter(({ value }) => value === callingCode);
  const largest = CountryEnum.fromCallingCode(Number(callingCode))?.countryCode;
  const country = sharing.find(({ countryCode }) => countryCode === largest) ?? sharing[0];
  return {
    value: digits.slice(callingCode.length),
    phoneCode: { callingCode, countryCode: country?.countryCode ?? '' },
  };
}
