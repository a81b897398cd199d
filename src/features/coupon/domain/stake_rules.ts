import Big from 'big.js';
import { type BonusItemModel, mostBoosted } from '@/bets/bonus_items';
import { calculateMaxCounterOfferPrice } from '@/bets/counter_offer';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { PartnerConfig } from '@/core/config/partner_config';
import { RoundMode, round } from '@/values/round';
import { SlipRules } from '../settings';
import { numberOf } from './bet_draft';
import type { BettingParametersModel } from './betting_parameters';
import type { Verdict } from './verdict';

export interface StakeRules {
  /** How often the stake is paid: once for each line, each way twice. */
  stakesCount?: number;
  isBonusFunds?: boolean;
  /** The least total where other odds are asked for. */
  leastOffer?: number;
  bonus?: BonusItemModel | null;
  /** Null when nobody is logged in. */
  balance: number | null;
  /** The worth of the placed bet that this one replaces. It is paid already. */
  oldBetAmount?: number;
}

/** The least total stake of a counter offer, in the player's currency: the partner names one, and the account its own. */
export function minimumOffer({ counterOfferMinAmount }: BettingParametersModel): number {
  const fromCurrency = PartnerBasics.currency;
  const ofPartner = CurrenciesConfig.convertToSessionCurrency(SlipRules.minimumOfferCount, { fromCurrency });
  return Math.max(ofPartner, counterOfferMinAmount);
}

/** The least that a bet must have in all. */
function leastTotal({ stakesCount = 1, leastOffer = 0 }: Partial<StakeRules>): number {
  const { minSubBetStakes, minBetStakes } = PartnerConfig;
  const ofLines = stakesCount > 1 ? new Big(minSubBetStakes).times(stakesCount).toNumber() : 0;
  return Math.max(minBetStakes, leastOffer, ofLines);
}

/** The least that can be typed, which is paid for each combination. */
export const leastStake = (rules: Partial<StakeRules>): number =>
  round(leastTotal(rules) / (rules.stakesCount || 1), CurrenciesConfig.paidDecimals(), RoundMode.up);

/** The balance doesn't cover the stake. Said where the deposit button is, not at the field. */
export const LOW_BALANCE: Verdict = { key: 'COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.SUB_TITLE' };

/** The first rule that a stake breaks. */
export function checkStake(stake: string, rules: StakeRules): Verdict | null {
  const { stakesCount = 1, balance, oldBetAmount = 0, bonus } = rules;
  const typed = numberOf(stake);
  const toPay = new Big(typed).times(stakesCount);
  const total = toPay.plus(oldBetAmount).toNumber();
  // To an edited bet less can be added: what it is worth counts towards the least of the whole.
  const [given, least] = oldBetAmount ? [total, leastTotal(rules)] : [typed, leastStake(rules)];
  const isOfEach = stakesCount > 1 && !oldBetAmount;
  const tooLow = isOfEach ? 'COUPON.VALIDATION.MIN_SUB_BET_ERROR' : 'COUPON.VALIDATION.MIN_BET_ERROR';
  if (given < least) return { key: tooLow, amount: least };
  if (total > mostBoosted(bonus)) return { key: 'COUPON.BET_AMOUNT_LARGER_THEN_PROFIT_BOOST' };

  if (balance === null || toPay.lte(balance)) return null;
  return rules.isBonusFunds ? { key: 'COUPON.NOT_ENOUGH_BONUS_MONEY_ERROR', amount: balance } : LOW_BALANCE;
}

export function checkOffer(offer: string, price: number): Verdict | null {
  const odds = numberOf(offer) || 1;
  if (odds < price) return { key: 'COUNTER_OFFER.SMALL_ODD' };
  return odds > calculateMaxCounterOfferPrice(price) ? { key: 'COUNTER_OFFER.BIG_ODD' } : null;
}
