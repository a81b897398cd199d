import { addDays } from '@/components/calendar/month';
import { asInt, asList, asMap, asText } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { now, onOwnClock } from '@/core/time/now';
import type { Period } from '@/navigation/choosers/period';
import { endDateTime } from '@/values/dates';
import { FOOTBALL } from '@/values/sport_ids';

/** What the results are narrowed down to. */
export interface ResultsFilter {
  sportId: number;
  /** Null for all. */
  competition: { id: number; name: string } | null;
  /** Null for `sinceYesterday`. Games in play have none. */
  dateRange: Period | null;
}

/** As many are asked for at once. */
const MOST_DAYS = 3;

/** The last days, today included. */
const lastDays = (count: number): Period => ({
  start: addDays(onOwnClock(now()), 1 - count),
  end: onOwnClock(now()),
});

/** The days where none are chosen. A game belongs to the day on which it began, and may have ended after midnight. */
export const sinceYesterday = (): Period => lastDays(2);

/** The days on which a game in play may have begun: tournaments of golf and test matches go on for days. */
export const daysInPlay = (): Period => lastDays(MOST_DAYS);

export const initialFilter: ResultsFilter = { sportId: FOOTBALL, competition: null, dateRange: null };

/** Shortens a period that has more days than are asked for at once. */
export function datePeriodFixer({ start, end }: Period): Period {
  const last = addDays(start, MOST_DAYS - 1);
  return { start, end: end > endDateTime(last) ? endDateTime(last) : end };
}

export const isSameFilter = (one: ResultsFilter, other: ResultsFilter): boolean =>
  one.sportId === other.sportId &&
  one.competition?.id === other.competition?.id &&
  one.dateRange?.start.getTime() === other.dateRange?.start.getTime() &&
  one.dateRange?.end.getTime() === other.dateRange?.end.getTime();

const keyOf = (isLive: boolean) => `${OF_PLAYER}results.${isLive ? 'live' : 'finished'}`;

/** A reload comes back to the same results, and to the competition that was opened from them. */
export function storeFilter(isLive: boolean, { sportId, competition, dateRange }: ResultsFilter): void {
  const days = dateRange && [dateRange.start.getTime(), dateRange.end.getTime()];
  TabStore.set(keyOf(isLive), { sportId, competition, days });
}

export function storedFilter(isLive: boolean): ResultsFilter {
  const { sportId, competition, days } = asMap(TabStore.get<unknown>(keyOf(isLive), {}));
  const { id, name } = asMap(competition);
  const [start, end] = asList(days);
  return {
    sportId: asInt(sportId, FOOTBALL),
    competition: Number.isInteger(id) ? { id: asInt(id), name: asText(name) } : null,
    dateRange: start && end ? { start: new Date(asInt(start)), end: new Date(asInt(end)) } : null,
  };
}
