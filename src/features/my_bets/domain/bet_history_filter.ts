import { MenuHelper } from '@/account/menu_helper';
import { BetTypeEnum } from '@/bets/bet_types';
import type { OrbelRequest } from '@/core/orbel/queries';
import { LAST_MONTH, type PeriodFilter, windowOf } from '@/navigation/history/periods';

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

/** Finds a result by its word in the content configuration, or by the back-end's code. */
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

/** The results that the partner offers; the history begins with the first one. */
export function resultTypes(): readonly BetResultTypeEnum[] {
  const offered = MenuHelper.pages('history').flatMap((key) => resultTypeFrom(key) ?? []);
  return offered.length ? offered : USUAL_RESULTS;
}

export interface BetHistoryFilterModel extends PeriodFilter {
  resultType: BetResultTypeEnum;
  /** Null for all types, and for all sports. */
  betTypeId: number | null;
  sportId: number | null;
  /** Empty: any bet. */
  betId: string;
}

/** The filter that the history begins with. It has all open bets, which could still be cashed out. */
export const startingFilter = (resultType = resultTypes()[0] ?? 'bets'): BetHistoryFilterModel => ({
  resultType,
  period: LAST_MONTH,
  dateRange: null,
  betTypeId: null,
  sportId: null,
  betId: '',
});

export const isSameFilter = (one: BetHistoryFilterModel, other: BetHistoryFilterModel): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

export interface FilterItem {
  id: number | null;
  name: string;
}

/** Types that share a number are one entry, called like the first of them. */
function toFilterItems(betTypes: readonly BetTypeEnum[]): FilterItem[] {
  const items: FilterItem[] = [{ id: null, name: 'COUPON.MY_BETS_FILTER.TYPES_ALL' }];
  for (const { type, groupNameKey, nameKey } of betTypes) {
    if (!items.some(({ id }) => id === type)) items.push({ id: type, name: groupNameKey ?? nameKey });
  }
  return items;
}

/** The bet types that a player meets in the history. */
export const historyBetTypes = (): FilterItem[] =>
  toFilterItems(BetTypeEnum.values.filter(({ couponTabs }) => couponTabs.length > 0));

type Window = ReturnType<typeof windowOf>;

export const YEAR_S = 365 * 86_400;
/** Nobody has bets from before that. */
const EVER_S = 30 * YEAR_S;

/** The whole time that the filter covers. A player who knows a bet's number may not know its day. */
export const windowOfBets = ({ period, dateRange, betId }: BetHistoryFilterModel): Window =>
  windowOf({ period: betId ? { name: '', seconds: EVER_S } : period, dateRange });

const isOfLastMonth = ({ period, dateRange, betId }: BetHistoryFilterModel): boolean =>
  period.name === LAST_MONTH.name && !dateRange && !betId;

/** Whether the list can reach back beyond the filter. Open bets are all there, however old. */
export const canReachFurther = (filter: BetHistoryFilterModel): boolean =>
  isOfLastMonth(filter) && !['open_bets', 'gifts'].includes(filter.resultType);

export const MONTH_S = 30 * 86_400;

export function getBetsHistory(filter: BetHistoryFilterModel, { from, to }: Window): OrbelRequest {
  const { outcome } = BetResultTypeEnum[filter.resultType];
  const where = {
    from_date: from,
    to_date: to,
    all_bet_types: true,
    // Whoever looks for a bet by its number may not know how it has ended, and the partner may begin with open bets.
    ...(outcome !== null && !filter.betId && { outcome }),
    ...(filter.betTypeId !== null && { bet_type: filter.betTypeId }),
    ...(filter.sportId !== null && { sport_ids: [filter.sportId] }),
    ...(filter.betId && { bet_id: filter.betId }),
  };
  return { command: 'bet_history', params: { where }, rid: 'GET_BET_HISTORY' };
}

/** A bet on the winner of a season can be open for longer than the longest period. */
export function getOlderOpenBets(filter: BetHistoryFilterModel): OrbelRequest | null {
  const { resultType } = filter;
  const hasOpenBets = resultType === 'bets' || resultType === 'open_bets';
  if (!hasOpenBets || !isOfLastMonth(filter)) return null;
  const { from } = windowOfBets(filter);
  const request = getBetsHistory({ ...filter, resultType: 'open_bets' }, { from: from - YEAR_S, to: from });
  return { ...request, rid: 'GET_OLDER_OPEN_BETS' };
}

export const getGiftedBets = (filter: BetHistoryFilterModel): OrbelRequest => ({
  command: 'get_gifted_bets',
  params: { from_date: windowOfBets(filter).from },
  rid: 'GET_GIFTED_BETS',
});

export const checkBetStatus = (betId: string): OrbelRequest => ({
  command: 'check_bet_status',
  params: { bet_id: betId },
  rid: 'CHECK_BET_STATUS',
});
