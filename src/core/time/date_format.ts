/*
 * Turns a date into text by replacing each run of pattern letters with a number or a name. The
 * names come from a map shared with `prepare_dates`, or else are read once per locale out of what
 * `Intl` writes for sample dates. `formatDate` first rearranges the pattern to the locale's
 * habits, then fills in the fields, and numbers pass through `digits` last. Sample dates are in
 * UTC, while the date to be written is read in local time.
 */
import type { DateNames } from './date_names';
import { knownNames } from './prepare_dates';

function namesOf(locale: string): DateNames {
  const names = knownNames.get(locale) ?? readNames(locale);
  knownNames.set(locale, names);
  return names;
}

/**
 * The samples are both built and written in UTC: in a zone west of it, the first of a month would
 * otherwise give the name of the month before.
 */
function readNames(locale: string): DateNames {
  // Persian and Thai dates would otherwise count in calendars of their own.
  const writer = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { ...options, calendar: 'gregory', timeZone: 'UTC' });
  const part = (format: Intl.DateTimeFormat, wanted: string, date: number) =>
    format.formatToParts(date).find(({ type }) => type === wanted)?.value ?? '';

  const months = (month: 'long' | 'short') => {
    const inDate = writer({ month, day: 'numeric' });
    const alone = [writer({ month }), writer({ month: 'long' })];
    return Array.from({ length: 12 }, (_, index) => {
      const date = Date.UTC(2023, index, 1);
      // Beside a day many languages inflect the name, but some write a mere number there.
      const names = [part(inDate, 'month', date), ...alone.map((format) => format.format(date))];
      // Tries the name beside a day, then alone, then the long one alone, and takes the first that
      // has a letter.
      return names.find((name) => /\p{L}/u.test(name)) ?? '';
    });
  };
  const weekdays = (weekday: 'long' | 'short') => {
    const format = writer({ weekday });
    // 1 January 2023 was a Sunday, so the index agrees with `getDay()`.
    return Array.from({ length: 7 }, (_, index) => format.format(Date.UTC(2023, 0, 1 + index)));
  };
  const hours = writer({ hour: 'numeric', hour12: true });
  const parts = writer({ month: 'long', day: 'numeric' }).formatToParts(0);
  // Only the first character behind the day is looked at later: ". " in "1. Januar" gives ".",
  // while "January 1" has nothing there and gives undefined.
  const behindDay = parts[parts.findIndex(({ type }) => type === 'day') + 1];

  return {
    months: months('long'),
    shortMonths: months('short'),
    weekdays: weekdays('long'),
    shortWeekdays: weekdays('short'),
    dayPeriods: [9, 15].map((hour) => part(hours, 'dayPeriod', Date.UTC(2023, 0, 1, hour))),
    zeroDigit: new Intl.NumberFormat(locale).format(0),
    dayEnd: /^[.日일]/.exec(behindDay?.value ?? '')?.[0],
  };
}

type Field = (date: Date, names: DateNames, length: number) => number | string | undefined;

const fields: Record<string, Field> = {
  y: (date, _, length) => (length === 2 ? date.getFullYear() % 100 : date.getFullYear()),
  M: (date, names, length) => {
    if (length < 3) return date.getMonth() + 1;
    return (length === 3 ? names.shortMonths : names.months)[date.getMonth()];
  },
  d: (date) => date.getDate(),
  E: (date, names, length) => (length > 3 ? names.weekdays : names.shortWeekdays)[date.getDay()],
  H: (date) => date.getHours(),
  // Hours 0 and 12 both leave 0, which is written as 12; 13 gives 1.
  h: (date) => date.getHours() % 12 || 12,
  m: (date) => date.getMinutes(),
  s: (date) => date.getSeconds(),
  a: (date, names) => names.dayPeriods[date.getHours() < 12 ? 0 : 1],
};

/** Chinese, Japanese and Korean dates begin with the year. These are known by what stands behind their day. */
const FROM_YEAR: Readonly<Record<string, string>> = { 日: 'y年MMMd日', 일: 'y년 MMM d일' };

/** Writes local time by a pattern such as "dd MMM yyyy, HH:mm" with the names and digits of `locale`. */
export function formatDate(date: Date, pattern: string, locale: string): string {
  const names = namesOf(locale);
  const { dayEnd = '' } = names;
  const fromYear = FROM_YEAR[dayEnd];
  // With 日, "dd MMM yyyy" becomes "y年MMMd日", and "dd MMM" only "MMMd日"; "dd.MM.yyyy" becomes
  // "yyyy.MM.dd". With ".", "dd MMM" becomes "dd. MMM".
  const ownPattern = fromYear
    ? pattern
        .replace(/d+ MMM+( y+)?/, (_, year) => fromYear.slice(year ? 0 : fromYear.indexOf('M')))
        // Players there would take "02.01" for the first of February.
        .replace(/dd([.-])MM(?:\1(y+))?/, (_, dot, year) => `${year ? year + dot : ''}MM${dot}dd`)
    : pattern.replace(/d(?= MMM)/, `d${dayEnd}`);
  // One pass, so letters within an inserted name aren't taken for fields. Any of these letters in
  // the pattern is one, however: it can't hold plain words.
  return ownPattern.replace(/([yMdEHhmsa])\1*/g, (letters) => {
    const value = fields[letters.charAt(0)]?.(date, names, letters.length) ?? '';
    return typeof value === 'number' ? digits(value, letters.length, names.zeroDigit) : value;
  });
}

function digits(value: number, length: number, zeroDigit: string): string {
  const text = String(value).padStart(length, '0');
  if (zeroDigit === '0') return text;
  const zero = zeroDigit.charCodeAt(0);
  // Relies on a script's ten digits having consecutive codes: from "٠", 5 gives "٥".
  return text.replace(/\d/g, (digit) => String.fromCharCode(zero + Number(digit)));
}
