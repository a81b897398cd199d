import { isSwitcherOn, type SwitcherParameterModel } from './switchers';

/** What the account allows. */
export interface BettingParametersModel {
  isLoggedIn: boolean;
  balance: number;
  /** The bonus balance. */
  sportBonus: number;
  bonusMoney: number;
}

/** The money that a bet with these switchers draws on; null for a guest. */
export function getBalanceFromBetSwitchers(
  { isLoggedIn, balance, sportBonus, bonusMoney }: BettingParametersModel,
  switchers: readonly SwitcherParameterModel[],
): number | null {
  if (!isLoggedIn) return null;
  if (isSwitcherOn(switchers, 'bonusMoneySwitcher')) return bonusMoney;
  if (isSwitcherOn(switchers, 'bonusBalanceSwitcher')) return sportBonus;
  if (isSwitcherOn(switchers, 'targetBalanceSwitcher')) return balance;
  return Math.max(balance, sportBonus);
}
