import { asText, parseDate } from '../json';
import { LanguageSystem } from '../language/language_system';
import { translations } from '../language/tr';
import { formatDate } from './date_format';
import { clockShift, now, onOwnClock } from './now';
import { TimeFormatEnum, timeFormat } from './time_format';

/** The forms in which the client writes dates, as on the 24-hour clock. */
export const DateFormats = {
  basic: 'dd.MM.y HH:mm',
  basicUnderScored: 'dd-MM-y HH:mm',
  fullSlash: 'dd.MM / HH:mm',
  teamTimes: 'dd.MM, HH:mm',
  time: 'HH:mm',
  dayMonthFull: 'dd.MM',
  dayMonthFullText: 'dd MMM',
  dateWithoutTime: 'dd.MM.yyyy',
  dayMonthYear: 'dd-MM-y',
  yearMonthDay: 'yyyy-MM-dd',
  withSeconds: 'yyyy-MM-dd HH:mm:ss',
  dayMonthWeekday: 'dd.MM EEE',
  weekdayAndTime: 'EEE d MMM, HH:mm',
  yearAndTime: 'd MMM yyyy, HH:mm',
  dayMonthShortYear: 'dd.MM.yy',
} as const;
export type DateFormats = (typeof DateFormats)[keyof typeof DateFormats];

const SECOND = 1_000;

function getFormat(format: DateFormats): string {
  return timeFormat.value === TimeFormatEnum.hours_24 ? format : format.replace(/HH:mm(:ss)?/, 'hh:mm$1 a');
}

/** From here on, a day and a month alone would be taken for those of another year. */
const FAR_MS = 330 * 86_400_000;

/** The winner of the next season but one is bet on, too. */
const withYear = (format: string, date: Date): string =>
  format.includes('y') || Math.abs(Number(date) - Number(onOwnClock(now()))) < FAR_MS
    ? format
    : format.replace('dd.MM', DateFormats.dayMonthShortYear);

function toTimeFromDateTime(date: Date, format: DateFormats = DateFormats.basic): string {
  // This format is also sent to the back-end, which reads no other digits.
  const locale = format === DateFormats.yearMonthDay ? 'en' : LanguageSystem.getIntlCode();
  return formatDate(date, withYear(getFormat(format), date), locale);
}

/** The text of a time in seconds. Empty for 0, which stands for an unknown time: it would say 1970. */
function toTime(seconds: number, format?: DateFormats): string;
function toTime(seconds: number | null | undefined, format?: DateFormats): string | null;
function toTime(seconds: number | null | undefined, format?: DateFormats): string | null {
  if (seconds === 0) return '';
  return seconds == null ? null : toTimeFromDateTime(onOwnClock(seconds * SECOND), format);
}

/** In milliseconds; null for what is no time. The back-end gives times in UTC and mostly leaves the zone out. */
export function readMoment(value: unknown): number | null {
  const iso = asText(value).trim().replace(' ', 'T');
  const time = parseDate(/T[\d:.,]+$/.test(iso) ? `${iso}Z` : iso);
  return Number.isNaN(time) ? null : time;
}

function parseUtc(text: string): Date {
  const time = readMoment(text);
  if (time === null) throw new RangeError(`Not a date and time: ${text}`);
  return new Date(time);
}

/** Local midnight of a "yyyy-MM-dd" day. */
function parseDateFromString(text: string): Date {
  const [year = Number.NaN, month = Number.NaN, day = Number.NaN] = text.split('-').map(Number);
  const date = new Date(year, month - 1, day);
  if (date.getMonth() !== month - 1 || date.getDate() !== day) throw new RangeError(`Not a day: ${text}`);
  return date;
}

// Views that show a time show texts as well, and are drawn anew with them.
for (const clock of [timeFormat, clockShift]) clock.addListener(() => translations.notifyListeners());

/** Writes times in the player's language, time zone and clock. */
export const TimeSystem = {
  getFormat,
  toTime,
  toTimeFromDateTime,
  parseUtc,
  toTimeFromString: (text: string, format?: DateFormats) =>
    toTimeFromDateTime(onOwnClock(parseUtc(text).getTime()), format),
  parseDateFromString,
};
