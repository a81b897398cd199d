import { now } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';

const MINUTE_MS = 60_000;
/** For an end further away than this, the year says more than the day of the week. */
const LONG_MINUTES = 90 * 1_440;

export const endOf = (minutes: number): number => now() + minutes * MINUTE_MS;

/**
 * When something ends that begins now, to the minute. Empty where the length makes no sense: documents can have odd
 * ones.
 */
export function endText(minutes: number): string {
  const end = endOf(minutes);
  if (!(minutes > 0) || Number.isNaN(new Date(end).getTime())) return '';
  return TimeSystem.toTime(
    end / 1_000,
    minutes < LONG_MINUTES ? DateFormats.weekdayAndTime : DateFormats.yearAndTime,
  );
}
