import { now } from '@/core/time/now';
import { lastDays, rangeOf } from '@/navigation/history/periods';

/** How many days each filter reaches back, today included; null: the player names the days. */
const DAYS = { today: 1, last7Days: 7, last30Days: 30, custom: null } as const;
export type SessionFilterType = keyof typeof DAYS;

/** Keys. */
export const sessionFilterTitles: Record<SessionFilterType, string> = {
  today: 'SESSION_HISTORY_PAGE.SESSION_FILTER.TODAY',
  last7Days: 'SESSION_HISTORY_PAGE.SESSION_FILTER.LAST_7_DAYS',
  last30Days: 'SESSION_HISTORY_PAGE.SESSION_FILTER.LAST_30_DAYS',
  custom: 'SESSION_HISTORY_PAGE.SESSION_FILTER.CUSTOM',
};

export interface SessionFilter {
  /** Null before the player has chosen: the last 24 hours. */
  type: SessionFilterType | null;
  /** Only with `custom`. */
  start: Date | null;
  end: Date | null;
}

export const lastDay: SessionFilter = { type: null, start: null, end: null };

const DAY_S = 86_400;

/** In seconds since the epoch. */
export function periodOf({ type, start, end }: SessionFilter): { start: number; end: number } {
  if (start && end) return rangeOf(start, end);
  if (!type) return { ...lastDays(1), start: Math.floor(now() / 1_000) - DAY_S };
  return lastDays(DAYS[type] ?? 1);
}
