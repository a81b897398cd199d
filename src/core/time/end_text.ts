import { now } from './now';
import { DateFormats, TimeSystem } from './time_system';

/** For an end further away than this, the year says more than the day of the week. */
const LONG_MS = 90 * 86_400_000;

/** When a player's break ends, to the minute: wherever it is named, it reads alike. */
export const endText = (end: number): string =>
  TimeSystem.toTime(
    end / 1_000,
    end - now() < LONG_MS ? DateFormats.weekdayAndTime : DateFormats.yearAndTime,
  );
