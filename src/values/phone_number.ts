import { type Country, CountryEnum } from './countries';

const LONGEST_CODE = 4;

/** Where players write numbers as at home, none of them is longer, without its 0. */
export const LONGEST_AT_HOME = 10;

/**
 * A whole number, as the back-end keeps it, with the country of its calling code apart. Of the countries that share one,
 * `home` comes first. Nothing where the number begins with no known code.
 */
export function splitPhone(
  whole: string,
  home?: Country,
): { readonly country: Country; readonly number: string } | undefined {
  if (!/^[1-9]\d+$/.test(whole)) return undefined;
  for (let length = LONGEST_CODE; length > 0; length--) {
    const country = CountryEnum.fromCallingCode(Number(whole.slice(0, length)));
    if (!country) continue;
    const isAtHome = home?.callingCode === country.callingCode;
    return { country: isAtHome ? home : country, number: whole.slice(length) };
  }
  return undefined;
}

/**
 * What is dialled at home, by the calling code, where that isn't a mere 0: "8 916 123-45-67" in Russia,
 * "06 30 123 4567" in Hungary, and in Brazil "0 15 11 91234-5678" with the number of a carrier. Some numbers begin with
 * the same digits, and only their length tells.
 */
const HOME_PREFIXES: Readonly<Record<number, RegExp>> = {
  1: /^1(?=\d{10}$)/,
  7: /^[78](?=\d{10}$)/,
  36: /^06/,
  55: /^0(?:\d\d(?=\d{10,11}$)|(?=[1-9]))/,
  370: /^[08](?=\d{8}$)/,
  375: /^80(?=\d{9}$)/,
};

/** "+1809" of the Dominican Republic is "+1" with an area code. */
const hasArea = (callingCode: number | string): boolean => /^1\d{3}$/.test(String(callingCode));

/** A number of a country as it is dialled from abroad, behind the calling code. In few countries its 0 stays. */
export function fromAbroad(number: string, country: Country | undefined): string {
  if (country?.isZeroDialled) return number;
  const callingCode = country?.callingCode ?? 0;
  return number.replace(HOME_PREFIXES[hasArea(callingCode) ? 1 : callingCode] ?? /^0(?=[1-9])/, '');
}

/** Whether a number has an area code of its own, like "829 555 1234" behind "+1809". */
export const hasOwnArea = (callingCode: number | string, number: string): boolean =>
  hasArea(callingCode) && number.length === 10;

export const withCode = (callingCode: number | string, number: string): string =>
  `${hasOwnArea(callingCode, number) ? 1 : callingCode}${number}`;

/**
 * By their calling codes, how long numbers are without them: where they can begin with the same digits, like "7012345678"
 * in Kazakhstan, or have eleven of them.
 */
const LENGTHS: Readonly<Record<number, number>> = { 7: 10, 39: 10, 55: 11, 66: 9, 84: 9, 86: 11, 91: 10 };
/** With its calling code, no number is as short as this. */
const SHORT = 8;

/**
 * Whether the digits are a number of that country without its calling code. In many no 0 stands before a number at home,
 * and some numbers begin with the same digits as the code.
 */
export function lacksCode(digits: string, { callingCode }: Country): boolean {
  const length = LENGTHS[callingCode];
  const isWhole = digits.length > (length ?? SHORT) && digits.startsWith(String(callingCode));
  return digits.length <= (length ?? LONGEST_AT_HOME) && !isWhole;
}

/** "491701234567" as "+49 170 123 45 67". What doesn't begin with a calling code stays as it is. */
export function phoneText(whole: string): string {
  const digits = whole.replace(/^\+/, '');
  const split = /^\d{7,15}$/.test(digits) && splitPhone(digits);
  return split ? `+${split.country.callingCode} ${inGroups(split.number)}` : whole;
}

/** Two pairs at the end, with three before them: so most countries write them. Short numbers have pairs only. */
const inGroups = (digits: string): string =>
  digits.length < 7
    ? digits.replace(/\B(?=(\d{2})+$)/g, ' ')
    : digits.replace(/^(\d*)(\d{3})(\d{2})(\d{2})$/, '$1 $2 $3 $4').trim();
