import Big from 'big.js';
import type { BetItemModel } from './bet_item';
import type { BettingParametersModel } from './betting_parameters';
import { containsBonuses, type SwitchersOn } from './switchers';
import type { Verdict } from './verdict';

export type Bets = readonly BetItemModel[];

type Purse = 'bonusMoney' | 'bonusBalance' | 'balance' | 'other';

function purseOf(on: SwitchersOn): Purse {
  if (on.has('bonusMoneySwitcher')) return 'bonusMoney';
  if (on.has('bonusBalanceSwitcher')) return 'bonusBalance';
  return on.has('targetBalanceSwitcher') ? 'balance' : 'other';
}

/** What the bets take from each purse. "other" may come from the main balance as well as from the bonus balance. */
function sumStakes(bets: Bets): Record<Purse, Big> {
  const sums = { bonusMoney: new Big(0), bonusBalance: new Big(0), balance: new Big(0), other: new Big(0) };
  for (const { draft, on, calculation } of bets) {
    if (!draft.stake || on.has('freeBetSwitcher')) continue;
    const purse = purseOf(on);
    sums[purse] = sums[purse].plus(calculation.totalAmount);
  }
  return sums;
}

/** Whether the player has the money for all these bets together. */
export function checkBalances(bets: Bets, parameters: BettingParametersModel): Verdict | null {
  const { isAccountKnown, balance, sportBonus, bonusMoney } = parameters;
  if (!isAccountKnown) return null;
  const stakes = sumStakes(bets.filter(({ isValid }) => isValid));
  if (stakes.bonusMoney.gt(bonusMoney)) return { key: 'COUPON.NOT_ENOUGH_BONUS_MONEY' };
  if (stakes.bonusBalance.gt(sportBonus)) return { key: 'COUPON.NOT_ENOUGH_BONUS_BALANCE' };
  const left = new Big(sportBonus).plus(balance).minus(stakes.balance).minus(stakes.bonusBalance);
  const isShort = stakes.balance.gt(balance) || stakes.other.gt(left);
  return isShort ? { key: 'COUPON.NOT_ENOUGH_USER_BALANCE' } : null;
}

/** The real money that the bets cost. */
export const getNetTotalAmount = (bets: Bets): number =>
  bets
    .filter(({ draft, on }) => draft.stake && !containsBonuses(on))
    .reduce((sum, { calculation }) => sum.plus(calculation.totalAmount), new Big(0))
    .toNumber();
