import type { BetOutcomesEnum, EventOutcomesEnum } from './bet_outcomes';

/** One outcome in a placed bet. */
export interface BetHistoryEventModel {
  selectionId: number;
  gameId: number;
  sportId: number | null;
  regionId: number | null;
  odds: number;
  /** Placed at the price that is made at the start of the race. */
  spEnabled: boolean;
  eventName: string;
  marketName: string;
  base: string | null;
  team1: string;
  team2: string;
  competitionName: string;
  regionName: string;
  sportName: string;
  /** Seconds since the epoch. */
  gameStartDate: number;
  /** When the game ended; null before that. */
  gameEndedAt: number | null;
  isLive: boolean;
  outcome: EventOutcomesEnum;
  isCalculated: boolean;
  /** Live score or state, as it was when the bet was read. */
  matchInfo: string;
  /** As the back-end writes the selection's name. */
  gameInfo: string | null;
  order: number | null;
  betBuilderMatchId: number | null;
  /** The odds of all legs of its game together. */
  betBuilderPrice: number | null;
}

/** What was chosen on the page of an outside bet builder. */
export interface BetDetails {
  /** The match, as that page names it. */
  fixture: string;
  /** An outcome a line. */
  description: readonly string[];
  /** The outcomes in other languages, by the page's codes of them. */
  translations: Readonly<Record<string, readonly string[]>>;
}

/** A placed bet. */
export interface BetHistoryModel {
  id: number;
  typeId: number;
  /** Only systems have it: how many outcomes each line has. */
  systemMinCount: number | null;
  events: readonly BetHistoryEventModel[];
  /** In place of events, for a bet of an outside bet builder. */
  betDetails: BetDetails | null;
  /** Seconds since the epoch: placed, and settled. */
  dateTime: number;
  calcDate: number | null;
  outcome: BetOutcomesEnum;
  /** The stake; with a free bet, what that was worth. */
  amount: number;
  /**
   * Only somebody else's bet has one; empty where the back-end hasn't named it. The player's own bets are in the
   * currency of their wallet.
   */
  currency?: string;
  /** What is left of the stake after parts were cashed out. */
  remainingStake: number | null;
  cashedOutAmount: number;
  /** The offer at the time of reading. `CashOutFeed` knows the present one. */
  cashOut: number | null;
  autoCashOutAmount: number | null;
  /** Its odds as a whole; -1 where the start makes the price. */
  k: number | null;
  possibleWin: number | null;
  payout: number | null;
  /** Paid on top of the stake. */
  stakeTaxAmount: number;
  taxAmount: number | null;
  possibleTaxAmount: number | null;
  bonus: number | null;
  isBonusBet: boolean;
  isFreeBetMoney: boolean;
  /** Paid from the bonus balance for sports. */
  isBonusMoney: boolean;
  isSuperBet: boolean;
  isBetBuilder: boolean;
  isGift: boolean;
  eachWay: boolean;
}

export const isStartingPrice = ({ k }: BetHistoryModel): boolean => k === -1;
