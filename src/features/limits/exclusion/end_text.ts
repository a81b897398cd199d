import { now } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';

const MINUTE_MS = 60_000;
/** From here on the year tells more than the day of the week. */
const LONG_MINUTES = 90 * 1_440;

export const endOf = (minutes: number): number => now() + minutes * MINUTE_MS;

/** When something ends that begins now, to the minute. */
export const endText = (minutes: number): string =>
  TimeSystem.toTime(
    endOf(minutes) / 1_000,
    minutes < LONG_MINUTES ? DateFormats.weekdayAndTime : DateFormats.yearAndTime,
  );
