import { anInt, asText, type JsonMap } from '@/core/json';
import { clockShift, now, onOwnClock } from '@/core/time/now';

const DAY_MINUTES = 1_440;
const WEEK_MINUTES = 7 * DAY_MINUTES;
const MINUTE_MS = 60_000;
const SUNDAY = 7;

/** The keys of the days' names, by the back-end's numbers: Monday is 1. */
export const weekdays = {
  1: 'DAY_MONDAY',
  2: 'DAY_TUESDAY',
  3: 'DAY_WEDNESDAY',
  4: 'DAY_THURSDAY',
  5: 'DAY_FRIDAY',
  6: 'DAY_SATURDAY',
  7: 'DAY_SUNDAY',
} as const;
export type Weekday = keyof typeof weekdays;
export const weekdayNumbers = Object.keys(weekdays).map(Number) as readonly Weekday[];

/** Hours of each week that the player has off, by their own clock. */
export interface AvailabilitySchedule {
  day: Weekday;
  /** "22:30". */
  from: string;
  to: string;
  /**
   * Only for hours that the back-end has. Hours that were set elsewhere may last for days, which this page has no
   * room for: as long as the player doesn't change them, they go back as they came.
   */
  stored?: { map: JsonMap; lastDay: Weekday; minutes: number };
}

const toMinutes = (time: string): number | null => {
  const [, hours, minutes] = /^(\d{1,2}):(\d{1,2})/.exec(time) ?? [];
  return hours === undefined ? null : Number(hours) * 60 + Number(minutes);
};
const inWeek = (minutes: number) => ((minutes % WEEK_MINUTES) + WEEK_MINUTES) % WEEK_MINUTES;
const twoDigits = (number: number) => String(number).padStart(2, '0');

/** A moment of the week, as the back-end names it. */
function write(minute: number): { day: Weekday; time: string } {
  const ofWeek = inWeek(minute);
  const inDay = ofWeek % DAY_MINUTES;
  const day = (Math.floor(ofWeek / DAY_MINUTES) + 1) as Weekday;
  return { day, time: `${twoDigits(Math.floor(inDay / 60))}:${twoDigits(inDay % 60)}` };
}

const read = (day: number, minutes: number) => (day - 1) * DAY_MINUTES + minutes;

function readDay(value: unknown): number | null {
  const day = anInt(value) ?? null;
  return day === null || day in weekdays ? day : SUNDAY;
}

/** How far the player's clock is ahead of UTC at a time, in minutes: an hour more in summer than in winter. */
const aheadAt = (time: number) => clockShift.value / MINUTE_MS - onOwnClock(time).getTimezoneOffset();

/** The minute of the week, in UTC. */
const minuteOf = (time: number) => {
  const date = new Date(time);
  return read(date.getUTCDay() || SUNDAY, date.getUTCHours() * 60 + date.getUTCMinutes());
};

/**
 * How far the player's clock is ahead of UTC at the end of some hours off. The back-end has the same hours for every
 * week: those count that run now, or come next. Their begin goes by the clock at their end, too: with one clock for
 * each, an hour over a change of the clocks would be none, or the whole week.
 */
const aheadAtEnd = (end: number) => aheadAt(now() + inWeek(end - minuteOf(now())) * MINUTE_MS);

/** Null where a time is missing: such hours can be neither shown nor sent back. */
export function fromApiMap(map: JsonMap): AvailabilitySchedule | null {
  const [from, to] = [map.TimeFrom ?? map.time_from, map.TimeTo ?? map.time_to].map((time) =>
    toMinutes(asText(time)),
  );
  if (from == null || to == null) return null;
  const day = readDay(map.WeekDayFrom ?? map.week_day_from) ?? 1;
  const lastDay = readDay(map.WeekDayTo ?? map.week_day_to);
  const [begin, end] = [read(day, from), read(lastDay ?? day, to)];
  const ahead = aheadAtEnd(end);
  const [start, stop] = [write(begin + ahead), write(end + ahead)];
  const shown = { day: start.day, from: start.time, to: stop.time };
  if (lastDay === null) return shown;
  const minutes = inWeek(end - begin);
  return { ...shown, stored: { map: toMap(write(begin), write(end)), lastDay: stop.day, minutes } };
}

const toMap = (start: ReturnType<typeof write>, stop: ReturnType<typeof write>): JsonMap => ({
  schedule_type: 1,
  week_day_from: start.day,
  week_day_to: stop.day,
  time_from: start.time,
  time_to: stop.time,
});

export function toApiMap({ day, from, to, stored }: AvailabilitySchedule): JsonMap {
  if (stored) return stored.map;
  const begin = read(day, toMinutes(from) ?? 0);
  const end = begin + lengthOf(toMinutes(from) ?? 0, toMinutes(to) ?? 0);
  const ahead = aheadAtEnd(end - aheadAt(now()));
  return toMap(write(begin - ahead), write(end - ahead));
}

const lengthOf = (from: number, to: number) => to - from + (to < from ? DAY_MINUTES : 0);

/** Whether these hours off run now. */
export function isRunning(schedule: AvailabilitySchedule): boolean {
  const { week_day_from, week_day_to, time_from, time_to } = toApiMap(schedule);
  const at = (day: unknown, time: unknown) => read(Number(day), toMinutes(asText(time)) ?? 0);
  const begin = at(week_day_from, time_from);
  return inWeek(minuteOf(now()) - begin) < inWeek(at(week_day_to, time_to) - begin);
}

/**
 * The key of what is wrong with new hours, if anything. Hours in force can be made longer, but not shorter. Only those
 * that were saved elsewhere can last beyond midnight.
 */
export function faultOf(from: string, to: string, saved?: AvailabilitySchedule): string | null {
  const [start, end] = [toMinutes(from), toMinutes(to)];
  if (start === null || end === null) return null;
  const [savedStart, savedEnd] = [toMinutes(saved?.from ?? ''), toMinutes(saved?.to ?? '')];
  const isSaved = savedStart !== null && savedEnd !== null;
  if (start >= end && !(isSaved && savedEnd < savedStart))
    return 'AVAILABILITY_PERIOD.END_TIME_MUST_BE_AFTER_START';
  if (!isSaved) return null;
  const isShorter = lengthOf(start, end) < (saved?.stored?.minutes ?? lengthOf(savedStart, savedEnd));
  return isShorter ? 'AVAILABILITY_PERIOD.CANNOT_DECREASE_PROTECTION' : null;
}
