import { Config } from '@/core/config/config';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { Period } from '@/navigation/choosers/period';
import { CUSTOM_PERIOD, type PeriodModel, windowOfDays } from '@/navigation/history/periods';

/** The product of a bonus, by the back-end's word. */
export type BonusesType = 'Sport' | 'Casino';

/** Either a period or days of the player's choice; with neither it is the whole history. */
export interface BonusesFilterModel {
  product: BonusesType;
  period: PeriodModel | null;
  dateRange: Period | null;
}

/** The titles are keys of texts. */
export const bonusesTypes = (): readonly { value: BonusesType; title: string }[] => [
  ...(Config.isSportEnabled ? [{ value: 'Sport', title: 'BONUSES.FILTERS_PAGE.SPORT_TYPE' } as const] : []),
  ...(Config.isCasinoEnabled
    ? [{ value: 'Casino', title: 'BONUSES.FILTERS_PAGE.CASINO_TYPE' } as const]
    : []),
];

export const blankFilter = (): BonusesFilterModel => ({
  product: bonusesTypes()[0]?.value ?? 'Sport',
  period: null,
  dateRange: null,
});

export const isBlank = ({ product, period, dateRange }: BonusesFilterModel): boolean =>
  product === blankFilter().product && !period && !dateRange;

export function getBonusTypeHistory({ product, period, dateRange }: BonusesFilterModel): OrbelRequest {
  const { from, to } = windowOfDays(dateRange, period ?? CUSTOM_PERIOD);
  const dates = dateRange || period?.seconds ? { from_date: from, to_date: to } : {};
  return {
    command: 'get_client_bonus_balance_history',
    params: { product, ...dates },
    rid: 'GET_BONUSES_HISTORY',
  };
}
