/*
 * Checks a stake against the minimums, the profit boost's maximum and the balance, and wraps the
 * outcome in a value object. The text is turned into a number first, then the rules are tried in a
 * fixed order and the first one broken ends the search. The resulting value holds either the text
 * itself or a failure with that text and the translated message.
 */
import Big from 'big.js';
import { PartnerConfig } from '@/core/config/partner_config';
import { tr } from '@/core/language/tr';
import { addCurrencySymbol, getCurrencySymbol } from '@/core/session/session_currency';
import { toMoney } from '@/values/money';
import { ValueFailure } from '@/values/value_object';
import { IBetInputValue, minimumOffer } from './input_parameter';
import type { SwitcherParameterModel } from './switchers';

export interface StakeRules {
  /** Of the bet: the stake is paid once for each. */
  foldsCount?: number;
  hasBonusFunds?: boolean;
  isCounterOffer?: boolean;
  profitBooster?: SwitcherParameterModel;
  /** Null when nobody is logged in. */
  balance: number | null;
  /** The stake of the placed bet that this one adds to. It is paid already. */
  oldBetAmount?: number;
}

/** The first rule that a stake breaks, in the player's words. */
function findProblem(stake: number, rules: StakeRules): string | null {
  const { foldsCount = 1, balance, oldBetAmount = 0 } = rules;
  // Big keeps decimals exact: 0.1 on 3 folds is 0.3, where plain numbers give slightly more and
  // would exceed a balance of 0.3.
  const toPay = new Big(stake).times(foldsCount);
  // Limits apply to the total, the balance only to what is new: 2 on 3 folds added to an old 4
  // totals 10, with 6 to pay.
  const total = toPay.plus(oldBetAmount);

  const leastOffer = minimumOffer();
  if (rules.isCounterOffer && total.lt(leastOffer)) {
    const named = { minSum: toMoney(leastOffer), currency: getCurrencySymbol() };
    return tr('COUPON.VALIDATION.MIN_BET_ERROR', named);
  }
  const { minSubBetStakes, minBetStakes } = PartnerConfig;
  const tooLow = (key: string, least: number) =>
    tr(key, { minSum: addCurrencySymbol(toMoney(least)), currency: '' });
  if (foldsCount > 1 && total.lt(new Big(minSubBetStakes).times(foldsCount))) {
    return tooLow('COUPON.VALIDATION.MIN_SUB_BET_ERROR', minSubBetStakes);
  }
  if (total.lt(minBetStakes)) return tooLow('COUPON.VALIDATION.MIN_BET_ERROR', minBetStakes);

  const boost = rules.profitBooster?.enabled ? rules.profitBooster.child?.selectedItem : null;
  // 0 means that no boost sets a limit, so the check below is skipped.
  const mostBoosted = boost?.switcherType === 'profitBoosterSwitcher' ? boost.maxBetAmount : 0;
  if (mostBoosted > 0 && total.gt(mostBoosted)) return tr('COUPON.BET_AMOUNT_LARGER_THEN_PROFIT_BOOST');

  // A stake equal to the balance passes.
  if (balance === null || toPay.lte(balance)) return null;
  if (!rules.hasBonusFunds) return tr('COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.SUB_TITLE');
  const named = { currentBalance: toMoney(balance), currencySymbol: getCurrencySymbol() };
  return tr('COUPON.NOT_ENOUGH_BONUS_MONEY_ERROR', named);
}

/** The stake of a bet. */
export class BetAmountValue extends IBetInputValue {
  static validateBetAmount(text: string, rules: StakeRules): BetAmountValue {
    const problem = findProblem(new IBetInputValue(text).convertedDouble, rules);
    return new BetAmountValue(problem === null ? text : new ValueFailure(text, problem));
  }
}
