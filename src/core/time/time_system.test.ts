/*
 * Checks how times are written and read: by the chosen clock, in the player's language, and on a
 * device whose clock was set by hand. The language is mocked and the chosen clock is shared state,
 * so both are put back after each test. `learnTime` also changes state of its module, which
 * `afterEach` leaves as it is. The test that calls it therefore stands last, as the others count
 * on a shift of 0.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { LanguageSystem } from '../language/language_system';
import { formatDate } from './date_format';
import { learnTime } from './now';
import { prepareDates } from './prepare_dates';
import { TimeFormatEnum, timeFormat } from './time_format';
import {
  toTimeRemainingDaysFromDate,
  toTimeRemainingHoursFromDate,
  toTimeRemainingMinutesFromDate,
  toTimeRemainingSecondsFromDate,
} from './time_remaining';
import { DateFormats, TimeSystem } from './time_system';

const speak = (locale: string) => vi.spyOn(LanguageSystem, 'getIntlCode').mockReturnValue(locale);
/**
 * Made from local parts, so the expected texts hold in whichever time zone the tests run. Month 4
 * is May.
 */
const afternoon = new Date(2026, 4, 5, 15, 4, 9);

beforeEach(() => {
  speak('en-US');
});
afterEach(() => {
  timeFormat.value = TimeFormatEnum.hours_24;
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('keeps to the clock that the player has chosen', () => {
  const write = (format?: DateFormats) => TimeSystem.toTime(afternoon.getTime() / 1_000, format);
  expect([write(), write(DateFormats.time)]).toEqual(['05.05.2026 15:04', '15:04']);
  timeFormat.value = TimeFormatEnum.hours_12;
  expect([write(), write(DateFormats.time)]).toEqual(['05.05.2026 03:04 PM', '03:04 PM']);
  expect(TimeSystem.toTime(null)).toBeNull();
  expect(TimeSystem.toTime(0)).toBe('');
});

it('names the year where a day and a month alone would be taken for another one', () => {
  // The year depends on the distance from `now`, so the clock has to stand still.
  vi.useFakeTimers({ now: afternoon });
  const write = (year: number, month: number) =>
    TimeSystem.toTimeFromDateTime(new Date(year, month, 6, 20), DateFormats.fullSlash);
  // About 246 days ahead and 150 days back: both are nearer than the limit of 330 days, though the
  // year is another one.
  expect([write(2027, 0), write(2025, 11)]).toEqual(['06.01 / 20:00', '06.12 / 20:00']);
  // About 366 days ahead and 364 back, where "06.05" would be taken for tomorrow.
  expect([write(2027, 4), write(2025, 4)]).toEqual(['06.05.27 / 20:00', '06.05.25 / 20:00']);
});

it.each([
  ['en-US', 'EEE, dd MMM yyyy, hh:mm a', 'Tue, 05 May 2026, 03:04 PM'],
  // The month is inflected beside a day.
  ['pl-PL', 'd MMMM yy', '5 maja 26'],
  ['de-DE', 'EEE dd MMM, HH:mm', 'Di 05. Mai, 15:04'],
  // Browsers give a bare number for this month.
  ['ja-JP', 'd, MMM', '5, 5月'],
  ['zh-CN', 'EEE, d MMMM yyyy', '周二, 2026年5月5日'],
  ['ko-KR', 'EEE d MMM, HH:mm', '화 5월 5일, 15:04'],
  ['bg-BG', 'd MMM', '5 май'],
  // Persian has digits of its own, but the common calendar is shown.
  ['fa-IR', 'dd MMM yyyy', '۰۵ مه ۲۰۲۶'],
  // Languages that browsers don't know.
  ['ku-IQ', 'EEEE, dd MMMM yyyy, hh:mm a', 'سێشەممە, ٠٥ مایس ٢٠٢٦, ٠٣:٠٤ د.ن'],
  ['ht-HT', 'EEE, dd MMMM, hh:mm a', 'mad., 05 me, 03:04 p.m.'],
  ['wo-SN', 'EEE, dd MMM, hh:mm a', 'Tal., 05 Guy., 03:04 Ngo'],
])('writes dates in %s', async (locale, pattern, text) => {
  // Has to come before `formatDate`: for `ku`, `ht` and `wo` it loads the names into `knownNames`.
  // For the other languages it gives true at once.
  expect(await prepareDates(locale)).toBe(true);
  expect(formatDate(afternoon, pattern, locale)).toBe(text);
});

it('puts the day last in Japanese, also in figures', () => {
  // The 2nd of January, since 5 May would read the same with day and month swapped.
  const write = (pattern: string) => formatDate(new Date(2027, 0, 2), pattern, 'ja-JP');
  expect(['dd.MM', 'dd-MM-y'].map(write)).toEqual(['01.02', '2027-01-02']);
});

it('writes and reads days for the back-end the same in every language', () => {
  // A language with digits of its own shows that `yearMonthDay` is written with the `en` locale
  // whatever the player speaks.
  speak('fa-IR');
  const text = TimeSystem.toTimeFromDateTime(afternoon, DateFormats.yearMonthDay);
  expect(text).toBe('2026-05-05');
  expect(TimeSystem.parseDateFromString(text)).toEqual(new Date(2026, 4, 5));
  // `Date` would turn 30 February into 2 March, so the month no longer matches and the text is
  // refused. Without a day, the date is invalid and matches nothing.
  for (const wrong of ['', 'today', '2026-02-30', '2026-05']) {
    expect(() => TimeSystem.parseDateFromString(wrong)).toThrow(RangeError);
  }
});

describe('times as text', () => {
  const instant = new Date(Date.UTC(2026, 4, 5, 10, 30));

  it.each([
    '2026-05-05T10:30:00',
    '2026-05-05T10:30:00Z',
    '2026-05-05 10:30:00.1234567',
    '2026-05-05T14:30:00+04:00',
  ])('reads %s as UTC unless it names another zone', (text) => {
    // Both sides are written in the local zone and only to the minute, so the fraction of a second
    // doesn't show.
    expect(TimeSystem.toTimeFromString(text)).toBe(TimeSystem.toTimeFromDateTime(instant));
  });

  it('refuses what is no time', () => {
    expect(() => TimeSystem.toTimeFromString('soon')).toThrow(RangeError);
  });

  // Ahead are 26 hours, 3 minutes and 4.5 seconds: 1 day, 2 hours, 3 and 4. Past are 3 hours, 2
  // minutes and half a second, so hours and minutes keep their minus sign.
  it.each([
    ['ahead', '2026-05-06T12:33:04.500', ['01', '02', '03', '4']],
    ['ahead, with its zone', '2026-05-06T12:33:04.500Z', ['01', '02', '03', '4']],
    ['past', '2026-05-05T07:27:59.500', ['00', '-3', '-2', '59']],
  ])('splits the time left until a moment %s', (_, text, parts) => {
    vi.useFakeTimers({ now: instant });
    expect([
      toTimeRemainingDaysFromDate(text),
      toTimeRemainingHoursFromDate(text),
      toTimeRemainingMinutesFromDate(text),
      toTimeRemainingSecondsFromDate(text),
    ]).toEqual(parts);
  });
});

it('writes kick-offs by the clock that the player has set in place of the time zone', () => {
  // The device is 2 hours and 90 seconds ahead. The nearest half hour is 2 hours, and the 90
  // seconds left over are within the 5 minutes allowed for a clock set by hand.
  vi.useFakeTimers({ now: afternoon.getTime() + 2 * 3_600_000 + 90_000 });
  learnTime(new Response('', { headers: { date: afternoon.toUTCString() } }));
  expect(TimeSystem.toTime(afternoon.getTime() / 1_000, DateFormats.time)).toBe('17:04');
  // `toTimeFromDateTime` adds no shift: it expects a date that is already on the player's clock.
  expect(TimeSystem.toTimeFromDateTime(afternoon, DateFormats.time)).toBe('15:04');
});
