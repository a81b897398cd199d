import type { Player } from './accounts';
import { isOrvane } from './documents';
import type { Product } from './limits';
import { type Json, Refusal } from './orbel';
import { cents, money } from './sums';

/** A player's wallets, for their own money and for what bonuses have given, and what each can be played with. */
const PRODUCTS = {
  balance: 'Sport',
  sport_bonus: 'Sport',
  bonus_money: 'Sport',
  casino_balance: 'Casino',
  casino_bonus: 'Casino',
  casino_bonus_win: 'Casino',
} as const;
export type Wallet = keyof typeof PRODUCTS;
/** What a player's account in another currency begins with: points can be spent there, too. */
export const NO_MONEY: Json = {
  ...Object.fromEntries(Object.keys(PRODUCTS).map((wallet) => [wallet, 0])),
  frozen_balance: 0,
  loyalty_point: 0,
  loyalty_earned_points: 0,
  loyalty_last_earned_points: 0,
};
export const isWallet = (name: unknown): name is Wallet => Object.hasOwn(PRODUCTS, String(name));
/** Where players have one balance for everything, only `game` tells that money was played with in the casino. */
export const productOf = ({ wallet, game }: Pick<Movement, 'wallet' | 'game'>) =>
  game ? 'Casino' : PRODUCTS[wallet];
export const isOfBonus = (wallet: Wallet): boolean => wallet !== 'balance' && wallet !== 'casino_balance';

/** The kinds of movement that a player can ask for; their numbers are their places, counted from 1. */
export const KINDS = [
  'Deposit',
  'Withdrawal',
  'Bet',
  'Winning',
  'Transfer',
  'Staking',
  'Bonus',
  'Tournament',
  'Withdrawal cancelled',
] as const;

/** Money that came or went, as the histories tell of it. */
export interface Movement {
  id: number;
  /** In seconds. */
  at: number;
  kind: (typeof KINDS)[number];
  amount: number;
  wallet: Wallet;
  /** What the wallet held after the movement. */
  balance: number;
  /** How it was paid, for deposits and withdrawals. */
  system?: string;
  /** The name of the casino game, for stakes and wins there. */
  game?: string;
  /** What `amount` is the sum of: the stakes of bets that were placed together. */
  parts?: readonly number[];
  /** What the histories call money that a bet has brought, or taken back, without being won. */
  title?: 'Cash-out' | 'Stake returned' | 'Correction';
}

/** What has to be staked before the money in a wallet can be taken out. In cents. */
export interface Wagering {
  wallet: Wallet;
  /** The player's own number of the bonus; 0 for a deposit. */
  bonusId: number;
  toWager: number;
  wagered: number;
}

type About = Pick<Movement, 'kind' | 'system' | 'game' | 'parts' | 'title'>;
/** Hears of stakes of the player's own money, each in cents. */
type StakeListener = (player: Player, stakes: readonly number[], about: Pick<Movement, 'game'>) => void;

/** What players have in each wallet, how it came there, and what is still to be played through. */
export abstract class Books {
  private readonly movements = new WeakMap<Player, Movement[]>();
  private readonly wagerings = new WeakMap<Player, Wagering[]>();
  private readonly stakeListeners = new Set<StakeListener>();
  private nextMovement = 88_412_000;

  abstract change(player: Player, changes: Json): void;

  /**
   * The code that refuses stakes which the player's own limits or exclusions forbid, or 0. `stakes`: in cents,
   * without those that a bonus pays.
   */
  abstract stakeFault(player: Player, product: Product, stakes: readonly number[]): number;

  /**
   * The one way to move money: a stake is negative, a win positive. The caller first checks that the wallet holds
   * enough. A stake that the player's own limits forbid is refused here at the latest.
   */
  move(
    player: Player,
    sum: number,
    wallet: Wallet = 'balance',
    about: About = { kind: sum < 0 ? 'Bet' : 'Winning' },
  ): void {
    const isStake = about.kind === 'Bet';
    const { currency } = player.profile;
    const stakes =
      !isStake || isOfBonus(wallet) ? [] : (about.parts ?? [sum]).map((part) => cents(-part, currency));
    const fault = isStake && this.stakeFault(player, productOf({ wallet, game: about.game }), stakes);
    if (fault) throw new Refusal(fault);
    const balance = money(cents(player.profile[wallet] + sum, currency));
    this.remember(player, { at: Math.floor(Date.now() / 1000), amount: sum, wallet, balance, ...about });
    const sums = isOfBonus(wallet) && bonusSums({ ...player.profile, [wallet]: balance });
    this.change(player, { [wallet]: balance, ...sums });
    if (isStake) this.countStake(player, { wallet, game: about.game }, cents(-sum, currency));
    if (stakes.length) for (const hear of this.stakeListeners) hear(player, stakes, about);
  }

  /** For what counts stakes, like tournaments and jackpots. */
  readonly onStake = (listener: StakeListener): void => void this.stakeListeners.add(listener);

  /** Writes a movement into the history, without moving money. */
  remember(player: Player, movement: Omit<Movement, 'id'>): void {
    this.movements.set(player, [{ id: this.nextMovement++, ...movement }, ...this.movementsOf(player)]);
  }

  /** The newest first. */
  movementsOf = (player: Player): readonly Movement[] => this.movements.get(player) ?? [];

  /** In cents: what can be staked or moved now. */
  available({ profile }: Player, wallet: Wallet = 'balance'): number {
    const frozen = wallet === 'balance' ? Number(profile.frozen_balance) : 0;
    return Math.max(0, cents(profile[wallet] - frozen, profile.currency));
  }

  /** Money in this wallet can't be taken out before so much has been staked. */
  mustPlay(player: Player, toWager: number, wallet: Wallet = 'balance', bonusId = 0, wagered = 0): void {
    const wagering = { wallet, bonusId, toWager, wagered };
    this.wagerings.set(player, [...this.wageringsOf(player), wagering]);
  }

  /** What the player has still to play through, the oldest first. */
  wageringsOf = (player: Player): readonly Wagering[] => this.wagerings.get(player) ?? [];

  /** In cents: what lies in the wallet and can't be taken out yet. */
  unplayed(player: Player, wallet: Wallet = 'balance'): number {
    const own = this.wageringsOf(player).filter((wagering) => wagering.wallet === wallet);
    const left = own.reduce((sum, { toWager, wagered }) => sum + toWager - wagered, 0);
    return Math.min(left, this.available(player, wallet));
  }

  /** For money that leaves the wallet unplayed: it needs no stakes any more, or needs them in its next wallet. */
  letGo(player: Player, sum: number, wallet: Wallet): void {
    let left = sum;
    for (const wagering of this.wageringsOf(player).filter((one) => one.wallet === wallet)) {
      const counted = Math.min(left, wagering.toWager - wagering.wagered);
      wagering.wagered += counted;
      left -= counted;
    }
  }

  /**
   * Counts a stake towards the oldest deposit first, and as much towards the oldest bonus, whose terms name the deposit
   * that it came with, too. What a bonus has left when it is played through becomes the player's own.
   */
  private countStake(player: Player, from: Parameters<typeof productOf>[0], stake: number): void {
    const left = { deposits: stake, bonuses: stake };
    const counts = (wagering: Wagering): boolean => {
      if (isOfBonus(wagering.wallet)) return productOf(wagering) === productOf(from);
      // Where all deposits go to one balance, players move money from there to the casino: stakes in both count.
      return wagering.wallet === from.wallet || (!isOrvane() && !isOfBonus(from.wallet));
    };
    const open = this.wageringsOf(player).filter((wagering) => {
      if (!counts(wagering)) return true;
      const kind = isOfBonus(wagering.wallet) ? 'bonuses' : 'deposits';
      const counted = Math.min(left[kind], wagering.toWager - wagering.wagered);
      left[kind] -= counted;
      wagering.wagered += counted;
      return wagering.wagered < wagering.toWager;
    });
    const done = this.wageringsOf(player).filter((wagering) => !open.includes(wagering));
    this.wagerings.set(player, open);
    for (const { wallet } of done) if (isOfBonus(wallet)) this.release(player, wallet);
  }

  /** Ends a bonus before it is played through: what it has given is gone. */
  forfeit(player: Player, bonusId: number): void {
    const given = this.wageringsOf(player).find((wagering) => wagering.bonusId === bonusId);
    this.wagerings.set(
      player,
      this.wageringsOf(player).filter((wagering) => wagering !== given),
    );
    if (given) this.empty(player, given.wallet);
  }

  private release(player: Player, wallet: Wallet): void {
    const own = PRODUCTS[wallet] === 'Sport' ? 'balance' : 'casino_balance';
    const rest = this.empty(player, wallet);
    if (rest) this.move(player, rest, own, { kind: 'Bonus' });
  }

  /** Takes all money out of a wallet, and what has been won with it. */
  private empty(player: Player, wallet: Wallet): number {
    let sum = 0;
    for (const from of wallet === 'casino_bonus' ? ([wallet, 'casino_bonus_win'] as const) : [wallet]) {
      const rest = player.profile[from];
      if (rest) this.move(player, -rest, from, { kind: 'Bonus' });
      sum += cents(rest, player.profile.currency);
    }
    return money(sum);
  }
}

/** Two sums that the player's record has beside the wallets that they are made of. */
export const bonusSums = (wallets: Record<Wallet, number>) => ({
  bonus_balance: money(cents(wallets.sport_bonus) + cents(wallets.casino_bonus)),
  bonus_win_balance: wallets.casino_bonus_win,
});
