import { Config } from '@/core/config/config';
import { LAST_MONTH, type PeriodFilter } from '@/navigation/history/periods';
import type { UserLimitHistoryModel } from './user_limit_history_model';

/** An empty `product` or `type` stands for all of them. */
export interface LimitsHistoryFilterModel extends PeriodFilter {
  product: string;
  type: string;
}

export const wholeHistory: LimitsHistoryFilterModel = {
  product: '',
  type: '',
  period: LAST_MONTH,
  dateRange: null,
};

/** Whether the filter leaves nothing out, also where the player has put back each choice by hand. */
export const isWhole = ({ product, type, period, dateRange }: LimitsHistoryFilterModel): boolean =>
  !product && !type && period.name === wholeHistory.period.name && !dateRange;

const FILTER = 'USER.USER_PAGE.DEPOSIT_LIMITS.TAB.LIMITS_HISTORY.FILTER';
const ALL = { value: '', title: `${FILTER}.OPTION_ALL` };

/** The titles here and in `typeOptions` are keys. */
export const productOptions = () => [
  ALL,
  ...(Config.isSportEnabled ? [{ value: 'sportsbook', title: 'BONUSES.FILTERS_PAGE.SPORT_TYPE' }] : []),
  ...(Config.isCasinoEnabled ? [{ value: 'casino', title: 'BONUSES.FILTERS_PAGE.CASINO_TYPE' }] : []),
];

export const typeOptions = [
  ALL,
  { value: 'Deposit', title: `${FILTER}.TYPE_DEPOSIT` },
  { value: 'Bet', title: `${FILTER}.TYPE_BET` },
  { value: 'Loss', title: `${FILTER}.TYPE_LOSS` },
];

/** Back-ends have their own names for the products, but each contains this word. */
const NAMES: Record<string, string> = { sportsbook: 'sport', casino: 'casino' };

export const isWanted = (
  { productCategoryName, typeName }: UserLimitHistoryModel,
  { product, type }: LimitsHistoryFilterModel,
): boolean =>
  (!product || productCategoryName.toLowerCase().includes(NAMES[product] ?? product)) &&
  (!type || typeName === type);
