import Big from 'big.js';
import { type BonusItemModel, mostBoosted } from '@/bets/bonus_items';
import { calculateMaxCounterOfferPrice } from '@/bets/counter_offer';
import { leastStake, leastTotal } from '@/bets/least_stake';
import type { Funds } from '@/bets/placing/bet_dto';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { SlipRules } from '../settings';
import { numberOf } from './bet_draft';
import type { BettingParametersModel } from './betting_parameters';
import type { Verdict } from './verdict';

export interface StakeRules {
  /** How often the stake is paid: once for each line, each way twice. */
  stakesCount?: number;
  isEachWay?: boolean;
  /** What the player has chosen to pay with. */
  funds?: Funds | null;
  /** The least total where other odds are asked for. */
  leastOffer?: number;
  bonus?: BonusItemModel | null;
  /** Null while it isn't known: without a login, or before the account is here. */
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

/** The balance doesn't cover the stake. Said where the deposit button is, not at the field. */
export const LOW_BALANCE: Verdict = { key: 'COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.SUB_TITLE' };

const LOW_FUNDS: Partial<Record<Funds, string>> = {
  bonusMoney: 'COUPON.NOT_ENOUGH_BONUS_MONEY',
  bonusBalance: 'COUPON.NOT_ENOUGH_BONUS_BALANCE',
};

/** The first rule that a stake breaks. */
export function checkStake(stake: string, rules: StakeRules): Verdict | null {
  const { stakesCount = 1, isEachWay, leastOffer, balance, oldBetAmount = 0, bonus, funds } = rules;
  const typed = numberOf(stake);
  const toPay = new Big(typed).times(stakesCount);
  const total = toPay.plus(oldBetAmount).toNumber();
  // To an edited bet less can be added: what it is worth counts towards the least of the whole.
  const [given, least] = oldBetAmount
    ? [total, leastTotal(stakesCount, leastOffer)]
    : [typed, leastStake(stakesCount, leastOffer)];
  const isOfEach = stakesCount > (isEachWay ? 2 : 1) && !oldBetAmount;
  const tooLow = isOfEach ? 'COUPON.VALIDATION.MIN_SUB_BET_ERROR' : 'COUPON.VALIDATION.MIN_BET_ERROR';
  if (given < least) return { key: tooLow, amount: least };
  if (total > mostBoosted(bonus)) return { key: 'COUPON.BET_AMOUNT_LARGER_THEN_PROFIT_BOOST' };

  if (balance === null || toPay.lte(balance)) return null;
  const discreetKey = funds && LOW_FUNDS[funds];
  return discreetKey ? { key: `${discreetKey}_ERROR`, discreetKey, amount: balance } : LOW_BALANCE;
}

export function checkOffer(offer: string, price: number): Verdict | null {
  const odds = numberOf(offer) || 1;
  if (odds < price) return { key: 'COUNTER_OFFER.SMALL_ODD' };
  return odds > calculateMaxCounterOfferPrice(price) ? { key: 'COUNTER_OFFER.BIG_ODD' } : null;
}
