import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { momentOf, now } from '@/core/time/now';
import type { Period } from '@/navigation/choosers/period';

/** A kind of movement, as the back-end knows it. */
export interface BalanceHistoryTypeModel {
  documentTypeId: number;
  documentTypeName: string;
}

export type BalanceHistoryCategory = 'all' | 'sportsbook' | 'casino';

/** `typeId` null: movements of all kinds. `dateRange` null: those of the last day. */
export interface BalanceHistoryFilterModel {
  typeId: number | null;
  category: BalanceHistoryCategory;
  dateRange: Period | null;
}

interface CategoryType {
  value: BalanceHistoryCategory;
  title: string;
}

const SPORT: CategoryType = { value: 'sportsbook', title: 'WALLET.BALANCE_HISTORY.FILTERS.CATEGORY_SPORT' };
const CASINO: CategoryType = { value: 'casino', title: 'WALLET.BALANCE_HISTORY.FILTERS.CATEGORY_CASINO' };

/** With a single product there is nothing to choose between. */
export const categoryTypes = (): readonly CategoryType[] =>
  Config.isGambleEnabled
    ? [{ value: 'all', title: 'WALLET.BALANCE_HISTORY.FILTERS.ALL' }, SPORT, CASINO]
    : [...(Config.isSportEnabled ? [SPORT] : []), ...(Config.isCasinoEnabled ? [CASINO] : [])];

export const blankFilter = (): BalanceHistoryFilterModel => ({
  typeId: null,
  category: categoryTypes()[0]?.value ?? 'all',
  dateRange: null,
});

export const isSameFilter = (one: BalanceHistoryFilterModel, other: BalanceHistoryFilterModel): boolean =>
  one.typeId === other.typeId &&
  one.category === other.category &&
  one.dateRange?.start.getTime() === other.dateRange?.start.getTime() &&
  one.dateRange?.end.getTime() === other.dateRange?.end.getTime();

const DAY_S = 86_400;
const seconds = (date: Date) => Math.floor(momentOf(date) / 1000);

/** One answer brings the whole period. */
export function balanceHistoryQuery(filter: BalanceHistoryFilterModel): OrbelRequest {
  const { typeId, dateRange } = filter;
  // With a single product all movements are wanted: the back-end may count deposits as the other one's.
  const category = Config.isGambleEnabled ? filter.category : 'all';
  const isBlank = isSameFilter(filter, blankFilter());
  const today = Math.round(now() / 1000);
  const where: JsonMap = {
    from_date: dateRange ? seconds(dateRange.start) : today - DAY_S,
    // Ahead of now: by a slow clock, what has just happened is yet to come.
    to_date: dateRange ? seconds(dateRange.end) : today + DAY_S,
    type: typeId ?? 'all',
    activeElement: category,
    // The back-end expects `time_shift` where the player hasn't chosen any filter.
    ...(isBlank && { time_shift: 4 }),
  };
  const params = category === 'casino' ? { where, product: 'Casino' } : { where };
  return { command: 'balance_history_v2', params, rid: 'GET_BALANCE_HISTORY' };
}

export const balanceHistoryTypesQuery = (): OrbelRequest => ({
  command: 'get_partner_document_types',
  params: { filter_id: 1 },
  rid: 'GET_BALANCE_HISTORY_TYPES',
});

export const clientBalanceDetails = (documentId: number): OrbelRequest => ({
  command: 'get_client_balance_details',
  params: { document_id: documentId },
  rid: 'GET_CLIENT_BALANCE_DETAILS',
});
