/*
 * Checks national identity numbers by their length, control digits and, for South Africa and
 * Romania, what they say of the birth date. The South African and Turkish checks drop all signs
 * but digits first, while the Romanian ones take exactly 13 digits and nothing else. Two-digit
 * years need a century, which can depend on `today`; callers may pass that day in.
 */
import { formatDate } from '@/core/time/date_format';
import { now, onOwnClock } from '@/core/time/now';
import type { FormElementOptionDto } from './form_document';

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

const digitsOf = (text: string): number[] => [...text.replace(/\D/g, '')].map(Number);

/** The day, where there is one: no 30th of February. */
function existingDay(year: number, month: number, day: number): Date | null {
  // `Date` rolls over what doesn't exist: 30 February 1980 becomes 1 March, and month 13 the next
  // January, so the parts no longer match.
  const date = new Date(year, month - 1, day);
  return date.getMonth() === month - 1 && date.getDate() === day ? date : null;
}

export function isSouthAfricanId(text: string, today = onOwnClock(now())): boolean {
  const digits = digitsOf(text);
  if (digits.length !== 13) return false;
  const [year = 0, month = 0, day = 0] = [0, 2, 4].map((at) => Number(digits.slice(at, at + 2).join('')));
  const century = year > today.getFullYear() % 100 ? 1900 : 2000;
  if (!existingDay(century + year, month, day) || (digits[10] ?? 9) > 1) return false;
  const odd = digits.filter((_, index) => index % 2 === 0 && index < 12);
  const even = digits.filter((_, index) => index % 2 === 1);
  // The digits at odd indexes are doubled as one number: for 8001015009087 that is 011098, doubled
  // 22196, with the sum 20. The others add 13, and 33 leaves 7 to the next ten, the last digit.
  const doubled = digitsOf(String(2 * Number(even.join(''))));
  return (10 - ((sum(odd) + sum(doubled)) % 10)) % 10 === digits[12];
}

export function isTurkishId(text: string): boolean {
  const digits = digitsOf(text);
  if (digits.length !== 11) return false;
  const odd = sum(digits.filter((_, index) => index % 2 === 0 && index < 9));
  const even = sum(digits.filter((_, index) => index % 2 === 1 && index < 8));
  // A remainder keeps its minus sign in JavaScript: with `odd` 1 and `even` 9, -2 has to become 8.
  const tenth = (((7 * odd - even) % 10) + 10) % 10;
  return digits[9] === tenth && digits[10] === sum(digits.slice(0, 10)) % 10;
}

const CNP_WEIGHTS = [2, 7, 9, 1, 4, 6, 3, 5, 8, 2, 7, 9];
/** The century by the first digit. Residents (7, 8, 9) have no century of their own. */
const CNP_CENTURIES = [0, 1900, 1900, 1800, 1800, 2000, 2000];

/** The Romanian personal code: 13 digits that hold the sex, the birth date and a control digit. */
export const CnpValidation = {
  isCnpFormatValid(text: string, today = onOwnClock(now())): boolean {
    if (!/^\d{13}$/.test(text) || !yearOf(text, today)) return false;
    // For 1800101221144 the weighted sum is 136, which leaves 4, the last digit. A rest of 10 has
    // no single digit and is written as 1.
    const rest = sum(CNP_WEIGHTS.map((weight, index) => weight * Number(text[index]))) % 11;
    return Number(text[12]) === (rest === 10 ? 1 : rest);
  },

  extractBirthDate(text: string, today = onOwnClock(now())): Date | null {
    const year = /^\d{13}$/.test(text) && yearOf(text, today);
    return year ? existingDay(year, Number(text.slice(3, 5)), Number(text.slice(5, 7))) : null;
  },

  isCnp18Plus(text: string, today = onOwnClock(now())): boolean {
    const birth = CnpValidation.extractBirthDate(text, today);
    // The years are added to the birth date, not taken from today: 29 February 2028 less 18 years
    // would roll over to 1 March 2010, a day too generous.
    return birth !== null && new Date(birth).setFullYear(birth.getFullYear() + 18) <= Number(today);
  },

  extractBirthDateString(text: string): string | null {
    const birth = CnpValidation.extractBirthDate(text);
    return birth && formatDate(birth, 'yyyy-MM-dd', 'en');
  },

  extractGenderCode(text: string): 'M' | 'F' | null {
    const first = /^\d{13}$/.test(text) ? Number(text[0]) : 0;
    if (first === 0 || first === 9) return null;
    return first % 2 ? 'M' : 'F';
  },

  /** Forms write their choices as they like: "m" as well as "M". */
  resolveGenderOptionValue: (code: string, options: readonly FormElementOptionDto[]): string =>
    options.find(({ value }) => value.toUpperCase() === code)?.value ?? code,
};

function yearOf(cnp: string, today: Date): number {
  const first = Number(cnp[0]);
  const year = Number(cnp.slice(1, 3));
  if (first === 0) return 0;
  // In 2026 the limit is 2012: a resident's 12 means 2012, and 13 means 1913.
  const century = CNP_CENTURIES[first] ?? (2000 + year <= today.getFullYear() - 14 ? 2000 : 1900);
  return century + year;
}
