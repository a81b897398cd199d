import Big from 'big.js';
import type { BetItemModel } from './bet_item';
import type { BettingParametersModel } from './betting_parameters';
import { PAYS } from './switcher_types';

/** What the bets of a slip leave of the player's balances. The back-end takes their stakes one after the other. */
export class Purse {
  private main: Big;
  private bonus: Big;

  constructor({ balance, sportBonus }: BettingParametersModel) {
    this.main = new Big(balance);
    this.bonus = new Big(sportBonus);
  }

  /**
   * Whether the back-end takes the stake from the bonus balance: the player has chosen none, the main balance has too
   * little, and the bonus balance has enough.
   */
  isForBonus({ isValid, on, switchers, calculation }: BetItemModel): boolean {
    const hasChoice = switchers.includes('bonusBalanceSwitcher') && ![...on].some((type) => PAYS.has(type));
    const { totalAmount } = calculation;
    return isValid && hasChoice && this.main.lt(totalAmount) && this.bonus.gte(totalAmount);
  }

  pay({ isValid, on, calculation }: BetItemModel): void {
    if (!isValid || on.has('freeBetSwitcher') || on.has('bonusMoneySwitcher')) return;
    if (on.has('bonusBalanceSwitcher')) this.bonus = this.bonus.minus(calculation.totalAmount);
    else this.main = this.main.minus(calculation.totalAmount);
  }
}
