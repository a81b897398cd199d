import type { Accounts, Player } from '../core/accounts';
import { isOfBonus, type Wallet } from '../core/books';
import { money } from '../core/sums';
import type { Bet } from './model';
import { CODES, refuse } from './refused';

interface Stake {
  bet: Bet;
  /** In cents, less what a bet that it replaces is worth. */
  cost: number;
  /** The bonus balance may pay it as well. */
  isFree: boolean;
}

const WALLETS = ['balance', 'sport_bonus', 'bonus_money'] as const;

/** Takes the stakes of bets that are placed together, or none of them. */
export function takeStakes(accounts: Accounts, player: Player, stakes: readonly Stake[]): void {
  const costs = { balance: 0, sport_bonus: 0, bonus_money: 0, freeBet: 0 };
  // Parts of cents add up with binary noise: stakes of the whole balance would be more than the balance.
  const isShort = (wallet: (typeof WALLETS)[number], cost = 0) =>
    money(costs[wallet] + cost) > money(accounts.available(player, wallet));
  for (const { bet, cost, isFree } of stakes) {
    const hasChoice = isFree && bet.wallet === 'balance';
    if (hasChoice && isShort('balance', cost) && !isShort('sport_bonus', cost)) bet.wallet = 'sport_bonus';
    costs[bet.wallet] += cost;
    const isOfThis = ({ wallet }: { wallet: Wallet }) => wallet === bet.wallet && isOfBonus(wallet);
    const wagering = accounts.wageringsOf(player).find(isOfThis);
    if (wagering) bet.wagering = wagering;
  }
  if (WALLETS.some((wallet) => isShort(wallet))) refuse(CODES.noBalance);
  const own = stakes.filter(({ bet }) => bet.wallet === 'balance').map(({ cost }) => cost);
  const fault = accounts.stakeFault(player, 'Sport', own);
  if (fault) refuse(fault);
  for (const wallet of WALLETS.filter((name) => costs[name])) {
    const parts = stakes.filter(({ bet }) => bet.wallet === wallet).map(({ cost }) => money(-cost));
    accounts.move(player, money(-costs[wallet]), wallet, { kind: 'Bet', parts });
  }
}

/**
 * Gives a stake back to the wallet that paid it; returns what came back, in cents. A stake from a bonus is the
 * player's own once the bonus is played through, and gone once it is given up.
 */
export function giveBack(accounts: Accounts, { player, wallet, wagering }: Bet, sum: number): number {
  const isOver = wagering && !accounts.wageringsOf(player).includes(wagering);
  if (!sum || (isOver && wagering.wagered < wagering.toWager)) return 0;
  const origin = isOver || wallet === 'freeBet' ? 'balance' : wallet;
  accounts.move(player, money(sum), origin, { kind: 'Winning', title: 'Stake returned' });
  return sum;
}
