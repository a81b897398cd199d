/*
 * Judges bets before they are placed, first each one alone and then all together against the
 * player's purses. BetItemValue checks the typed stake and wraps the bet, as a failure if it can't
 * be placed. BetsListValue takes those wrapped bets, adds up the stakes of the valid ones by purse
 * and reports the first purse that falls short.
 */
import Big from 'big.js';
import { tr } from '@/core/language/tr';
import { ValueFailure, ValueObject } from '@/values/value_object';
import { BetAmountValue } from './bet_amount_value';
import { type BetItemModel, copyBet } from './bet_item';
import { type BettingParametersModel, getBalanceFromBetSwitchers } from './betting_parameters';
import { bonusFundsSwitcherEnabled, getItemByType, isSwitcherOn } from './switchers';

/** A bet, and whether it can be placed as it is. */
export class BetItemValue extends ValueObject<BetItemModel> {
  /**
   * An input without a value skips the amount check and stays without one. The result is put into
   * a copy, and a failure carries that copy too, so the checked amount isn't lost.
   */
  static validate(parameters: BettingParametersModel, bet: BetItemModel): BetItemValue {
    const { betAmountInput, switcherParameters: switchers, totalAmount, oldBetAmount } = bet;
    const value =
      betAmountInput.value &&
      BetAmountValue.validateBetAmount(betAmountInput.value.getAny, {
        foldsCount: bet.possibleFoldsCount,
        hasBonusFunds: bonusFundsSwitcherEnabled(switchers),
        isCounterOffer: bet.counterOfferEnabled,
        profitBooster: getItemByType(switchers, 'profitBoosterSwitcher'),
        balance: getBalanceFromBetSwitchers(parameters, switchers),
        oldBetAmount,
      });
    const checked = copyBet(bet, { betAmountInput: { ...betAmountInput, value } });
    // The old amount counts here, so an edited bet with nothing added still passes: 0 + 30 > 0.
    const isValid = checked.isBetAmountValid && totalAmount + oldBetAmount > 0 && checked.selections.isValid;
    return new BetItemValue(isValid ? checked : new ValueFailure(checked, tr('BET_ITEM.GENERAL_ERROR')));
  }
}

type Bets = readonly BetItemValue[];

/** The stakes are more than what they are to be paid from. */
export class CouponLowBalanceFailure extends ValueFailure<Bets> {}
/**
 * These subclasses add nothing but their type, by which callers can tell the failures apart.
 */
export class CouponLowBonusBalanceFailure extends ValueFailure<Bets> {}
export class CouponLowBonusMoneyFailure extends ValueFailure<Bets> {}

/** The bets about to be placed, against what the player has. */
export class BetsListValue extends ValueObject<Bets> {
  static validate(bets: Bets, parameters: BettingParametersModel): BetsListValue {
    return new BetsListValue(findFailure(bets, parameters) ?? bets);
  }
}

function findFailure(bets: Bets, parameters: BettingParametersModel): ValueFailure<Bets> | null {
  const { isLoggedIn, balance, sportBonus, bonusMoney } = parameters;
  // Invalid bets don't count towards the sums, but a failure still carries the whole list.
  const valid = bets.filter(({ isValid }) => isValid);
  const stakes = sumStakes(valid.map(({ getAny }) => getAny));
  if (stakes.bonusMoney.gt(bonusMoney)) {
    return new CouponLowBonusMoneyFailure(bets, tr('COUPON.NOT_ENOUGH_BONUS_MONEY'));
  }
  if (stakes.bonusBalance.gt(sportBonus)) {
    return new CouponLowBonusBalanceFailure(bets, tr('COUPON.NOT_ENOUGH_BONUS_BALANCE'));
  }
  // What is left of both balances once the bets bound to one are paid. With 50 and 20, a bet of 36
  // bound to the main balance leaves 34 for the others.
  const left = new Big(sportBonus).plus(balance).minus(stakes.balance).minus(stakes.bonusBalance);
  // The first test can't be dropped: 60 bound to a main balance of 50 would leave 10 in the pool
  // and pass the second.
  if (stakes.balance.gt(balance) || stakes.other.gt(left)) {
    const message = isLoggedIn ? 'COUPON.NOT_ENOUGH_USER_BALANCE' : 'COUPON.AUTH_REQUIRED';
    return new CouponLowBalanceFailure(bets, tr(message));
  }
  return valid.length ? null : new ValueFailure(bets, tr('COUPON.THERE_ARE_NO_VALID_BETS_TO_PLACE'));
}

/** What the bets take from each purse. "other" may come from the main balance as well as from the bonus balance. */
function sumStakes(bets: readonly BetItemModel[]) {
  // Big adds decimals exactly, where plain numbers would make 0.1 + 0.2 slightly more than 0.3.
  const sums = { bonusMoney: new Big(0), bonusBalance: new Big(0), balance: new Big(0), other: new Big(0) };
  for (const { betAmountInput, switcherParameters: switchers, totalAmount } of bets) {
    if (!betAmountInput.value || isSwitcherOn(switchers, 'freeBetSwitcher')) continue;
    let purse: keyof typeof sums = 'other';
    // The first switcher that matches wins, so a stake is counted in one purse only.
    if (isSwitcherOn(switchers, 'bonusMoneySwitcher')) purse = 'bonusMoney';
    else if (isSwitcherOn(switchers, 'bonusBalanceSwitcher')) purse = 'bonusBalance';
    else if (isSwitcherOn(switchers, 'targetBalanceSwitcher')) purse = 'balance';
    sums[purse] = sums[purse].plus(totalAmount);
  }
  return sums;
}
