import Big from 'big.js';
import type { BetSlot } from '@/bets/bet_generation_functions';
import { mostBoosted } from '@/bets/bonus_items';
import type { Funds } from '@/bets/placing/bet_dto';
import type { BetItemModel } from './bet_item';
import { type BettingParametersModel, getBalanceFromBetSwitchers } from './betting_parameters';
import { LOW_BALANCE } from './stake_rules';
import { fundsOf } from './switchers';
import type { Verdict } from './verdict';

export type Bets = readonly BetItemModel[];

/** What the bets take from each purse. Where the bonus balance pays a bet unasked, its switch is on by now. */
function sumStakes(bets: Bets): Record<Funds, Big> {
  const sums = { bonusMoney: new Big(0), bonusBalance: new Big(0), balance: new Big(0) };
  for (const { draft, on, calculation } of bets) {
    if (!draft.stake || on.has('freeBetSwitcher')) continue;
    const purse = fundsOf(on) ?? 'balance';
    sums[purse] = sums[purse].plus(calculation.totalAmount);
  }
  return sums;
}

const NOT_ENOUGH: Verdict = { key: 'COUPON.NOT_ENOUGH_USER_BALANCE' };

/** Whether the player has the money for all these bets together. */
export function checkBalances(bets: Bets, parameters: BettingParametersModel): Verdict | null {
  const { isAccountKnown, balance, sportBonus, bonusMoney } = parameters;
  if (!isAccountKnown) return null;
  const stakes = sumStakes(bets.filter(({ isValid }) => isValid));
  if (stakes.bonusMoney.gt(bonusMoney)) return { key: 'COUPON.NOT_ENOUGH_BONUS_MONEY' };
  if (stakes.bonusBalance.gt(sportBonus)) return { key: 'COUPON.NOT_ENOUGH_BONUS_BALANCE' };
  return stakes.balance.gt(balance) ? NOT_ENOUGH : null;
}

/** Whether the bets can't be placed for want of money: the player has to deposit, or to lower a stake. */
export function needsDeposit(bets: Bets, parameters: BettingParametersModel): boolean {
  if (!parameters.isAccountKnown) return false;
  if (bets.some(({ isValid }) => isValid)) return checkBalances(bets, parameters) === NOT_ENOUGH;
  const isEmpty = Math.max(parameters.balance, parameters.sportBonus) <= 0;
  return isEmpty || bets.some(({ stakeVerdict }) => stakeVerdict === LOW_BALANCE);
}

/**
 * Shows bets that have been sent as they were then: the back-end takes a stake before it answers, and what remains of
 * the balance says nothing about them.
 */
export function asSent(bets: Bets, sent: Bets): Bets {
  if (!sent.length) return bets;
  const isSame = (a: BetItemModel, b: BetItemModel) =>
    a.slot === b.slot && a.draft.stake === b.draft.stake && a.selections.length === b.selections.length;
  return bets.map((bet) => sent.find((own) => isSame(own, bet)) ?? bet);
}

/** The sent bets whose slots have come to name larger ones, since the player has added selections. */
export function outgrown(sent: Bets, before: Bets, now: Bets): Bets {
  const sizeIn = (bets: Bets, slot: BetSlot) => bets.find((bet) => bet.slot === slot)?.selections.length ?? 0;
  return sent.filter(
    ({ slot, selections: { length } }) => sizeIn(before, slot) === length && sizeIn(now, slot) > length,
  );
}

/** The most that a bet can draw on beside the others on the slip; null where it isn't known. */
export function roomFor(bet: BetItemModel, bets: Bets, parameters: BettingParametersModel): number | null {
  // A ready-made bet is placed alone.
  const others = bet.predefined ? [] : bets.filter(({ isValid, slot }) => isValid && slot !== bet.slot);
  const taken = sumStakes(others);
  const less = (sum: number, part: Big) => Math.max(0, new Big(sum).minus(part).toNumber());
  const left = {
    ...parameters,
    balance: less(parameters.balance, taken.balance),
    sportBonus: less(parameters.sportBonus, taken.bonusBalance),
    bonusMoney: less(parameters.bonusMoney, taken.bonusMoney),
  };
  // Unasked, the bonus balance pays a bet only where those before it have left too little of the main balance.
  const before = others.filter(
    (other) => bets.indexOf(other) < bets.findIndex(({ slot }) => slot === bet.slot),
  );
  const isForMain = less(parameters.balance, sumStakes(before).balance) >= left.sportBonus;
  if (isForMain && fundsOf(bet.on) === null) left.sportBonus = 0;
  const room = getBalanceFromBetSwitchers(left, bet.on, bet.editBet !== null);
  return room === null ? null : Math.min(room, mostBoosted(bet.bonus));
}

/** What the player pays for the bets, from whichever balance. */
export const costOf = (bets: Bets): number =>
  Object.values(sumStakes(bets))
    .reduce((sum, part) => sum.plus(part), new Big(0))
    .toNumber();
