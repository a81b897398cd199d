import { Config } from '@/core/config/config';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { Period } from '@/navigation/choosers/period';
import { CUSTOM_PERIOD, type PeriodModel, rangeOf, windowOf } from '@/navigation/history/periods';

/** By the back-end's word. */
export type BonusesType = 'Sport' | 'Casino';

/** Either a period or days of the player's choice; with neither it is the whole history. */
export interface BonusesFilterModel {
  product: BonusesType;
  period: PeriodModel | null;
  dateRange: Period | null;
}

/** Titles are keys. */
export const bonusesTypes = (): readonly { value: BonusesType; title: string }[] => [
  ...(Config.SPORT_ENABLED ? [{ value: 'Sport', title: 'BONUSES.FILTERS_PAGE.SPORT_TYPE' } as const] : []),
  ...(Config.CASINO_ENABLED ? [{ value: 'Casino', title: 'BONUSES.FILTERS_PAGE.CASINO_TYPE' } as const] : []),
];

export const blankFilter = (): BonusesFilterModel => ({
  product: bonusesTypes()[0]?.value ?? 'Sport',
  period: null,
  dateRange: null,
});

export const isBlank = ({ product, period, dateRange }: BonusesFilterModel): boolean =>
  product === blankFilter().product && !period && !dateRange;

export function getBonusTypeHistory({ product, period, dateRange }: BonusesFilterModel): OrbelRequest {
  const range = dateRange && rangeOf(dateRange.start, dateRange.end);
  const { from, to } = windowOf({ period: period ?? CUSTOM_PERIOD, dateRange: range });
  const dates = range || period?.seconds ? { from_date: from, to_date: to } : {};
  return {
    command: 'get_client_bonus_balance_history',
    params: { product, ...dates },
    rid: 'GET_BONUSES_HISTORY',
  };
}
