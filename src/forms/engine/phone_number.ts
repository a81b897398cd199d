import { getRegion } from '@/core/config/get_region';
import { type Country, CountryEnum } from '@/values/countries';
import type { FormElement } from './form_element';

/** In editions for one country, players write phone numbers, and log in with them, with the 0 that they have at home. */
export const HAS_HOME_ZERO = getRegion(false, { orvane: true });

/** A phone number, with its calling code apart. */
type PhoneValue = Pick<FormElement, 'value' | 'phoneCode'>;

const INTERNATIONAL = /^(?:\+|00)(\d*)/;

const countryOf = ({ phoneCode }: Pick<FormElement, 'phoneCode'>): Country | undefined =>
  CountryEnum.fromCountryCode(phoneCode?.countryCode ?? '') ??
  CountryEnum.fromCallingCode(Number(phoneCode?.callingCode));

/** Whether a 0 stands before the number in place of its calling code. */
export const isWrittenAsAtHome = (element: FormElement): boolean =>
  element.hasHomeZero === true && !element.phoneCode?.isShown && !countryOf(element)?.isZeroDialled;

/** A number with a calling code of its own, which the field doesn't offer, or the mere beginning of one. */
export const isForeignNumber = (element: FormElement): boolean =>
  Boolean(element.phoneCode?.callingCode) &&
  (INTERNATIONAL.test(String(element.value)) || (isWrittenAsAtHome(element) && element.value === '0'));

/**
 * A whole number, as the back-end keeps it, with its calling code apart. Of the countries that share one, `home` comes
 * first. Nothing where the number begins with no known code.
 */
export function splitPhone(number: string, home: Country | undefined): PhoneValue | undefined {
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

/**
 * What is dialled at home, by the calling code, where that isn't a mere 0: "8 916 123-45-67" in Russia,
 * "06 30 123 4567" in Hungary. Some numbers begin with the same digits, and only their length tells.
 */
const HOME_PREFIXES: Readonly<Record<number, RegExp>> = {
  1: /^1(?=\d{10}$)/,
  7: /^[78](?=\d{10}$)/,
  36: /^06/,
  370: /^[08](?=\d{8}$)/,
  375: /^80(?=\d{9}$)/,
};

/** A number of a country as it is dialled from abroad, behind the calling code. In few countries its 0 stays. */
export const fromAbroad = (number: string, country: Country | undefined): string =>
  country?.isZeroDialled
    ? number
    : number.replace(HOME_PREFIXES[country?.callingCode ?? 0] ?? /^0(?=[1-9])/, '');

/** At home a 0 stands before the number, and browsers fill it in. */
export const withoutHomeZero = (element: FormElement, number: string): string =>
  element.phoneCode?.callingCode ? fromAbroad(number, countryOf(element)) : number;

/** How a field shows a number that is written as at home. After a "+" or a 0 a calling code may come: they stay. */
export const withHomeZero = (number: string): string => number.replace(/^(?=[1-9])/, '0');

/** Where players write numbers as at home, none of them is longer, without its 0. */
export const LONGEST_AT_HOME = 10;

/** A number that came with its calling code keeps it, whatever country is chosen then. */
function readAtHome({ phoneCode }: FormElement, text: string): PhoneValue {
  const value = text.replace(/^0(?=[1-9])/, '');
  // "254712345678" has its calling code, too, though no plus says so.
  const whole = INTERNATIONAL.exec(text)?.[1] ?? (value.length > LONGEST_AT_HOME ? value : '');
  const code = phoneCode?.callingCode ?? '';
  if (!phoneCode || !whole.startsWith(code) || whole === code) return { value, phoneCode };
  const number = whole.slice(code.length).replace(/^0(?=[1-9])/, '');
  return { value: number, phoneCode: { ...phoneCode, isOwn: true } };
}

/**
 * Of the countries that share a calling code, the one that is meant: of those that a field offers, the first of `own`,
 * else the largest.
 */
export function countryOfCode(
  { options }: FormElement['item'],
  callingCode: string,
  own: readonly (string | null | undefined)[] = [],
): string | undefined {
  const sharing = options.filter(({ value }) => value === callingCode).map(({ countryCode }) => countryCode);
  const largest = CountryEnum.fromCallingCode(Number(callingCode))?.countryCode;
  return (
    [...own, largest].map((code) => code?.toLowerCase()).find((code) => sharing.includes(code)) ?? sharing[0]
  );
}

/** What is typed behind a calling code. "+44 7700…" brings its own, which is chosen where the field offers it. */
export function readPhone(element: FormElement, text: string): PhoneValue {
  if (isWrittenAsAtHome(element)) return readAtHome(element, text);
  const { item, phoneCode } = element;
  const [, digits = ''] = INTERNATIONAL.exec(text) ?? [];
  const isFixed = item.customAttrs.isCountryCodeEditable === false || item.options.length < 2;
  const chosen = phoneCode?.callingCode ?? '';
  const callingCode = [chosen, ...(isFixed ? [] : item.options.map(({ value }) => value))]
    .filter((code) => digits.startsWith(code))
    .sort((a, b) => b.length - a.length)[0];
  if (!callingCode) return { value: text, phoneCode };
  const number = digits.slice(callingCode.length);
  if (phoneCode && callingCode === chosen) return { value: number, phoneCode: { ...phoneCode, isOwn: true } };
  return {
    value: number,
    phoneCode: {
      ...phoneCode,
      callingCode,
      countryCode: countryOfCode(item, callingCode) ?? '',
      isOwn: true,
      isShown: true,
    },
  };
}

/** The number behind another calling code: some countries keep the 0 that others drop. */
export function behindCode(
  element: FormElement,
  phoneCode: FormElement['phoneCode'],
): PhoneValue & Pick<FormElement, 'typedNumber'> {
  const { typedNumber: before = '' } = element;
  const value = String(element.value ?? '');
  const isStillThat = withoutHomeZero(element, before) === value;
  const shown = isWrittenAsAtHome(element) ? withHomeZero(value) : value;
  const typedNumber = isStillThat ? before : shown;
  const next = { ...element, phoneCode };
  // "+49 151…" was foreign before Germany was chosen.
  const read = readPhone(next, typedNumber);
  return { ...read, value: withoutHomeZero({ ...next, ...read }, String(read.value)), typedNumber };
}

/** The player picks the calling code of another country. */
export function pickCode(element: FormElement, countryCode: string): ReturnType<typeof behindCode> {
  const callingCode = element.item.options.find((option) => option.countryCode === countryCode)?.value ?? '';
  return behindCode(element, { ...element.phoneCode, callingCode, countryCode, isOwn: true, isShown: true });
}
