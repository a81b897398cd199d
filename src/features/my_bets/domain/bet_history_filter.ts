import { MenuHelper } from '@/account/menu_helper';
import { BetTypeEnum } from '@/bets/bet_types';
import type { OrbelRequest } from '@/core/orbel/queries';
import { momentOf, now } from '@/core/time/now';

const DAY_S = 86_400;

export interface BetPeriodModel {
  name: string;
  /** Null: the player names the days. */
  seconds: number | null;
}

const period = (name: string, days: number | null): BetPeriodModel => ({
  name: `COUPON.MY_BETS_FILTER.${name}`,
  seconds: days && days * DAY_S,
});

const DAY = period('PERIOD24', 1);
const MONTH = period('PERIOD30D', 30);
export const CUSTOM_PERIOD = period('CUSTOM', null);
export const periods: readonly BetPeriodModel[] = [
  DAY,
  period('PERIOD72', 3),
  period('PERIOD1W', 7),
  MONTH,
  CUSTOM_PERIOD,
];

interface ResultType {
  /** Its word in the content configuration. */
  key: string;
  label: string;
  /** The back-end's code; null for all. */
  outcome: number | null;
}

const result = (key: string, label: string, outcome: number | null = null): ResultType => ({
  key,
  label: `COUPON.MY_BETS_FILTER.${label}`,
  outcome,
});

export const BetResultTypeEnum = {
  bets: result('bets', 'RESULT_ALL'),
  open_bets: result('open-bets', 'OPENED', 0),
  won: result('won', 'RESULT_WIN', 3),
  lost: result('lost', 'RESULT_LOST', 1),
  cashed_out: result('cashed-out', 'RESULT_CASHOUT', 5),
  returned: result('returned', 'RESULT_RETURNED', 2),
  lost_return: result('lost-return', 'LOST_RETURN', 6),
  won_return: result('won-return', 'WON_RETURN', 11),
  /** Bets that the player has given away, and those that the player was given. */
  gifted: result('gifted', 'GIFTED_BETS'),
  gifts: result('gifts', 'RECEIVED_GIFTS'),
} as const satisfies Record<string, ResultType>;
export type BetResultTypeEnum = keyof typeof BetResultTypeEnum;

/** By its word, or by the back-end's code. */
export const resultTypeFrom = (name: string | number | undefined): BetResultTypeEnum | undefined =>
  (Object.keys(BetResultTypeEnum) as BetResultTypeEnum[]).find((type) => {
    const { key, outcome } = BetResultTypeEnum[type];
    return key === name || outcome === name;
  });

const USUAL_RESULTS: readonly BetResultTypeEnum[] = [
  'bets',
  'open_bets',
  'won',
  'lost',
  'cashed_out',
  'returned',
];

/** Those that the partner offers; the first one is where the history begins. */
export function resultTypes(): readonly BetResultTypeEnum[] {
  const offered = MenuHelper.pages('history').flatMap((key) => resultTypeFrom(key) ?? []);
  return offered.length ? offered : USUAL_RESULTS;
}

/** Whole days in the player's time zone, the last one to its end. */
export const rangeOf = (first: Date, last: Date) => ({
  start: Math.floor(momentOf(new Date(first).setHours(0, 0, 0, 0)) / 1000),
  end: Math.floor(momentOf(new Date(last).setHours(23, 59, 59, 999)) / 1000),
});

export interface BetHistoryFilterModel {
  resultType: BetResultTypeEnum;
  period: BetPeriodModel;
  /** Seconds since the epoch, the last day included. Only with the custom period. */
  dateRange: { start: number; end: number } | null;
  /** Null for all types, and for all sports. */
  betTypeId: number | null;
  sportId: number | null;
  /** Empty: any bet. */
  betId: string;
}

/** Open bets are shown however long ago they were placed: a month is as far as the back-end looks. */
export const startingFilter = (resultType = resultTypes()[0] ?? 'bets'): BetHistoryFilterModel => ({
  ...{ resultType, period: resultType === 'open_bets' ? MONTH : DAY, dateRange: null },
  ...{ betTypeId: null, sportId: null, betId: '' },
});

export const isSameFilter = (one: BetHistoryFilterModel, other: BetHistoryFilterModel): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

export interface FilterItem {
  id: number | null;
  name: string;
}

/** Types that share a number are one entry, called like the first of them. */
export function toFilterItems(betTypes: readonly BetTypeEnum[]): FilterItem[] {
  const items: FilterItem[] = [{ id: null, name: 'COUPON.MY_BETS_FILTER.TYPES_ALL' }];
  for (const { type, groupNameKey, nameKey } of betTypes) {
    if (!items.some(({ id }) => id === type)) items.push({ id: type, name: groupNameKey ?? nameKey });
  }
  return items;
}

/** The bet types that a player meets in the history. */
export const historyBetTypes = (): FilterItem[] =>
  toFilterItems(BetTypeEnum.values.filter(({ couponTabs }) => couponTabs.length > 0));

interface Window {
  from: number;
  to: number;
}

/** How far a period without an end reaches ahead: by a slow clock, the bet that was just placed is yet to come. */
export const AHEAD_S = DAY_S;

/** The whole time that the filter covers. */
export function windowOf({ dateRange, period, betId }: BetHistoryFilterModel): Window {
  if (dateRange) return { from: dateRange.start, to: dateRange.end };
  const today = Math.floor(now() / 1000);
  // Who knows a bet's number may not know its day.
  const seconds = betId ? MONTH.seconds : period.seconds;
  return { from: today - (seconds ?? DAY_S), to: today + AHEAD_S };
}

export function getBetsHistory(filter: BetHistoryFilterModel, { from, to }: Window): OrbelRequest {
  const { outcome } = BetResultTypeEnum[filter.resultType];
  const where = {
    from_date: from,
    to_date: to,
    all_bet_types: true,
    ...(outcome !== null && { outcome }),
    ...(filter.betTypeId !== null && { bet_type: filter.betTypeId }),
    ...(filter.sportId !== null && { sport_ids: [filter.sportId] }),
    ...(filter.betId && { bet_id: filter.betId }),
  };
  return { command: 'bet_history', params: { where }, rid: 'GET_BET_HISTORY' };
}

export const getGiftedBets = (filter: BetHistoryFilterModel): OrbelRequest => ({
  command: 'get_gifted_bets',
  params: { from_date: windowOf(filter).from },
  rid: 'GET_GIFTED_BETS',
});

export const checkBetStatus = (betId: string): OrbelRequest => ({
  command: 'check_bet_status',
  params: { bet_id: betId },
  rid: 'CHECK_BET_STATUS',
});
