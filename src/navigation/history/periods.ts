import { momentOf, now, onOwnClock } from '@/core/time/now';
import type { Period } from '../choosers/period';

const DAY_S = 86_400;

export interface PeriodModel {
  /** The key of its text. */
  name: string;
  /** Null: the player names the days. */
  seconds: number | null;
}

const period = (name: string, days: number | null): PeriodModel => ({
  name: `COUPON.MY_BETS_FILTER.${name}`,
  seconds: days && days * DAY_S,
});

export const LAST_MONTH = period('PERIOD30D', 30);
export const CUSTOM_PERIOD = period('CUSTOM', null);
/** What a history can be narrowed down to. */
export const periods: readonly PeriodModel[] = [
  period('PERIOD24', 1),
  period('PERIOD72', 3),
  period('PERIOD1W', 7),
  LAST_MONTH,
  CUSTOM_PERIOD,
];

export interface PeriodFilter {
  period: PeriodModel;
  /** Seconds since the epoch, the last day included. Only with the custom period. */
  dateRange: { start: number; end: number } | null;
}

/** Whole days in the player's time zone, the last one until midnight: it can have two hours from 23:00 on. */
export const rangeOf = (first: Date, last: Date) => ({
  start: Math.floor(momentOf(new Date(first).setHours(0, 0, 0, 0)) / 1000),
  end: Math.floor(momentOf(new Date(last).setHours(24, 0, 0, 0) - 1) / 1000),
});

/** The first and last day of a range in seconds, by the player's clock. */
export const daysOf = ({ start, end }: { start: number; end: number }) => ({
  start: onOwnClock(start * 1000),
  end: onOwnClock(end * 1000),
});

/** The last `count` days by the calendar, today included: not every day has 24 hours. */
export function lastDays(count: number): { start: number; end: number } {
  const today = onOwnClock(now());
  const first = new Date(today);
  first.setDate(today.getDate() - count + 1);
  return rangeOf(first, today);
}

/** How far a period without an end reaches ahead: by a slow clock, what has just happened is yet to come. */
export const AHEAD_S = DAY_S;

/** The span of time to ask the back-end for, in seconds since the epoch. */
export function windowOf({ period, dateRange }: PeriodFilter): { from: number; to: number } {
  if (dateRange) return { from: dateRange.start, to: dateRange.end };
  const today = Math.floor(now() / 1000);
  return { from: today - (period.seconds ?? DAY_S), to: today + AHEAD_S };
}

/** `windowOf`, for the days that the player has named, or else for the period. */
export const windowOfDays = (days: Period | null, period: PeriodModel): { from: number; to: number } =>
  windowOf({ period, dateRange: days && rangeOf(days.start, days.end) });
