/*
 * Splits the time from `now` until a UTC moment into the texts of a countdown. All parts start
 * from `timeLeft`, which throws a RangeError for a text that is no time.
 */
import { now } from './now';
import { TimeSystem } from './time_system';

const SECOND = 1_000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const timeLeft = (text: string) => TimeSystem.parseUtc(text).getTime() - now();
/**
 * Rounds toward zero: half a day past gives 0 days, not -1.
 */
const whole = (time: number, unit: number) => Math.trunc(time / unit);
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The time until a moment, in parts. */
export const toTimeRemainingDaysFromDate = (text: string) => twoDigits(whole(timeLeft(text), DAY));
/**
 * With 26 hours left this gives "02", beside "01" for the day.
 */
export const toTimeRemainingHoursFromDate = (text: string) => twoDigits(whole(timeLeft(text), HOUR) % 24);
export const toTimeRemainingMinutesFromDate = (text: string) => twoDigits(whole(timeLeft(text), MINUTE) % 60);
/** Counts on from 59 once the moment has passed. */
export const toTimeRemainingSecondsFromDate = (text: string) => {
  // Rounds down, unlike `whole`: half a second past gives -1, which is shown as 59.
  const seconds = Math.floor(timeLeft(text) / SECOND) % 60;
  return String(seconds < 0 ? seconds + 60 : seconds);
};
