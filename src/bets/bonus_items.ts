import { aboveZero, type JsonMap } from '@/core/json';
import { leftToRight, tr } from '@/core/language/tr';
import { moneyText } from '@/core/session/session_currency';
import { TimeSystem } from '@/core/time/time_system';
import { toCleanString } from '@/values/money';

interface Bonus {
  id: number;
  /** Seconds since the epoch; 0 for a bonus without an end. */
  expirationDate: number;
  /** The back-end's numbers of the bets that it may be used for. None: for every bet. */
  betTypes: readonly number[];
}

export interface FreeBetItemModel extends Bonus {
  switcherType: 'freeBetSwitcher';
  amount: number;
  /** The most that it can win; 0 for no limit. */
  maxPayout: number;
}

export interface ProfitBoosterItemModel extends Bonus {
  switcherType: 'profitBoosterSwitcher';
  amountPercent: number;
  /** The largest stake that it boosts; 0 for no limit. */
  maxBetAmount: number;
}

/** What a player may put on a bet besides money. */
export type BonusItemModel = FreeBetItemModel | ProfitBoosterItemModel;

/** How much a free bet can win at most, in one currency. */
export interface MaxFreeBetPayoutModel {
  currency: string;
  maxAmount: number | null;
  maxPercent: number | null;
}

export const readMaxFreeBetPayout = (map: JsonMap): MaxFreeBetPayoutModel => ({
  currency: String(map.Currency),
  maxAmount: aboveZero(map.MaxAmount) ?? null,
  maxPercent: aboveZero(map.MaxPercent) ?? null,
});

/** The largest stake that the bonus works on: any, but for a boost with a limit. */
export const mostBoosted = (bonus: BonusItemModel | null | undefined): number =>
  (bonus?.switcherType === 'profitBoosterSwitcher' && bonus.maxBetAmount) || Number.POSITIVE_INFINITY;

/** The bonus's limit in words; null when it has none. */
export function bonusWarning(bonus: BonusItemModel): string | null {
  const [limit, key] =
    bonus.switcherType === 'freeBetSwitcher'
      ? [bonus.maxPayout, 'COUPON.COUPON_INFO.FREE_BET_WIN_LIMIT']
      : [bonus.maxBetAmount, 'COUPON.COUPON_INFO.PROFIT_BOOST_LIMIT'];
  return limit > 0 ? tr(key, { value: moneyText(limit) }) : null;
}

export function getConvertedName(bonus: BonusItemModel): string {
  const worth = leftToRight(
    bonus.switcherType === 'freeBetSwitcher'
      ? moneyText(bonus.amount)
      : `${toCleanString(bonus.amountPercent, 2)} %`,
  );
  const date = TimeSystem.toTime(bonus.expirationDate);
  return date ? `${worth} ${tr('COUPON.EXP_DATE', { date })}` : worth;
}

export const filterByBetType = <T extends BonusItemModel>(bonuses: readonly T[], betType: number): T[] =>
  bonuses.filter(({ betTypes }) => !betTypes.length || betTypes.includes(betType));
