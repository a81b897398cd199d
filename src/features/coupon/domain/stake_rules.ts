import Big from 'big.js';
import type { BonusItemModel } from '@/bets/bonus_items';
import { calculateMaxCounterOfferPrice } from '@/bets/counter_offer';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { PartnerConfig } from '@/core/config/partner_config';
import { SlipRules } from '../settings';
import { numberOf } from './bet_draft';
import type { Verdict } from './verdict';

export interface StakeRules {
  /** How often the stake is paid: once for each line, each way twice. */
  stakesCount?: number;
  isBonusFunds?: boolean;
  isCounterOffer?: boolean;
  bonus?: BonusItemModel | null;
  /** Null when nobody is logged in. */
  balance: number | null;
  /** The worth of the placed bet that this one replaces. It is paid already. */
  oldBetAmount?: number;
}

/** The least total stake of a counter offer, in the player's currency. */
export const minimumOffer = (): number =>
  CurrenciesConfig.convertToSessionCurrency(SlipRules.minimumOfferCount, {
    fromCurrency: PartnerBasics.currency,
  });

/** The balance doesn't cover the stake. Said where the deposit button is, not at the field. */
export const LOW_BALANCE: Verdict = { key: 'COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.SUB_TITLE' };

/** The first rule that a stake breaks. */
export function checkStake(stake: string, rules: StakeRules): Verdict | null {
  const { stakesCount = 1, balance, oldBetAmount = 0, bonus } = rules;
  const toPay = new Big(numberOf(stake)).times(stakesCount);
  const total = toPay.plus(oldBetAmount);
  const tooLow = (key: string, amount: number) => ({ key: `COUPON.VALIDATION.${key}`, amount });

  const leastOffer = minimumOffer();
  if (rules.isCounterOffer && total.lt(leastOffer)) return tooLow('MIN_BET_ERROR', leastOffer);
  const { minSubBetStakes, minBetStakes } = PartnerConfig;
  if (stakesCount > 1 && total.lt(new Big(minSubBetStakes).times(stakesCount))) {
    return tooLow('MIN_SUB_BET_ERROR', minSubBetStakes);
  }
  if (total.lt(minBetStakes)) return tooLow('MIN_BET_ERROR', minBetStakes);

  const mostBoosted = bonus?.switcherType === 'profitBoosterSwitcher' ? bonus.maxBetAmount : 0;
  if (mostBoosted > 0 && total.gt(mostBoosted)) return { key: 'COUPON.BET_AMOUNT_LARGER_THEN_PROFIT_BOOST' };

  if (balance === null || toPay.lte(balance)) return null;
  return rules.isBonusFunds ? { key: 'COUPON.NOT_ENOUGH_BONUS_MONEY_ERROR', amount: balance } : LOW_BALANCE;
}

export function checkOffer(offer: string, price: number): Verdict | null {
  const odds = numberOf(offer) || 1;
  if (odds < price) return { key: 'COUNTER_OFFER.SMALL_ODD' };
  return odds > calculateMaxCounterOfferPrice(price) ? { key: 'COUNTER_OFFER.BIG_ODD' } : null;
}
