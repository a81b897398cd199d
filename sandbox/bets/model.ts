import type { Player } from '../core/accounts';
import type { Wagering } from '../core/books';
import type { Outcome } from '../line/results';

/** One outcome in a placed bet, with all that a client may ask of it when its game is long gone. */
export interface Leg {
  selectionId: number;
  marketId: number;
  gameId: number;
  sportId: number;
  /** Null: the price is made at the start of the game. */
  price: number | null;
  /** The leg's own price when the bet was placed. Set in a bet builder, where `price` is that of all legs. */
  ownPrice?: number;
  /** The place part pays 1/K for one of the first places. */
  eachWay: { k: number; places: number } | null;
  /** Priced together with the other such legs of its game. */
  isBuilderLeg: boolean;
  /** Taken at raised odds. */
  isBoosted?: boolean;
  /** Names as the line has them, in English. */
  facts: Record<string, unknown>;
  result: Outcome | null;
  /** Whether the runner came in among the first places. */
  isPlaced: boolean;
  endedAt: number | null;
}

export type BetState = 'open' | 'onHold' | 'cashedOut' | 'rejected' | Outcome;

/** What pays for a bet. */
export type Funds = 'balance' | 'sport_bonus' | 'bonus_money' | 'freeBet';

/** A free bet or a boost, which a player can use for one bet. */
export interface Bonus {
  id: number;
  amount?: number;
  amount_percent?: number;
  /** What a free bet can win, and what a boost works on, at most. */
  maxPayout?: number | undefined;
  maxStake?: number | undefined;
  /** In seconds since the epoch. */
  expires?: number;
}

/** What a multiple that the house has put together wins beside its odds. */
export interface MultipleBonus {
  percent: number;
  isOfProfit: boolean;
}

/** Sells a bet, or a part of it, as soon as its offer has reached `least`. */
export interface CashOutRule {
  least: number;
  part: number | null;
}

export interface Bet {
  id: number;
  player: Player;
  /** The protocol's number. */
  type: number;
  /** How many outcomes each line of a system has. */
  systemSize: number;
  isEachWay: boolean;
  legs: Leg[];
  /** The odds that the bookmaker and the player have agreed on, as a fraction of those that the legs make. */
  agreed?: readonly [over: bigint, under: bigint];
  /** In cents, for all lines together. `remaining` is what parts that were cashed out have left of it. */
  stake: number;
  remaining: number;
  /** Kept back from what the player has staked, before it became the stake. */
  stakeTax: number;
  wallet: Funds;
  /** What has to be staked for the bonus that pays the bet. */
  wagering?: Wagering;
  bonus: Bonus | null;
  boostPercent: number;
  multiple?: MultipleBonus;
  /** A free bet can win no more, in cents; 0 for no limit. */
  maxPayout: number;
  state: BetState;
  /** Put together on the page of the partner's bet builder. */
  isOutside?: boolean;
  isSuperBet: boolean;
  isCounterOffer: boolean;
  oddType: number;
  acceptType: number;
  oldBetId: number | null;
  /** Seconds since the epoch. */
  placedAt: number;
  settledAt: number | null;
  payout: number;
  /** Kept back from the payout. */
  tax: number;
  /** `rule`: the player's rule that has sold this part. */
  cashOuts: { amount: number; stake: number; at: number; rule?: CashOutRule | undefined }[];
  autoCashOut: CashOutRule | null;
}
