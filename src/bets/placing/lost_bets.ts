import { asInt, asList, asMap, asNumber, isMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';
import { BetTypeEnum } from '../bet_types';
import { BUILDER_GROUP } from './bet_dto';
import type { Bet } from './create_bets_response';
import type { Traceable } from './look_up';

/** Bets as they went out. */
export interface SentBets extends Traceable {
  request: OrbelRequest;
  /** Never later than the moment in which the bets left. */
  sentAt: number;
  /** The ids of bets that the player had been shown by then: the lost ones aren't among them. */
  seen: readonly number[];
  /** What the player had. Null where that doesn't tell whether the bets were placed: a free bet costs nothing. */
  purse: number | null;
}

/** What tells a bet from others, both as it went out and in the history. */
interface Trace {
  amount: number;
  /** What the bet took from the player's balances. */
  cost: number;
  /** The ids of its selections. Null: the history tells the bet in words, like those of the partner's bet builder. */
  selections: string | null;
  oldBetId: number | null;
  /** Null: the history may give the bet another type. */
  type: number | null;
  systemMinCount: number | null;
}

/** The back-end's clock and that of the client's host may differ by minutes. */
const CLOCK_ERROR_S = 600;
const DAY_S = 86_400;
/** A bet this much older than the order is rather one that another device has placed. */
const OLDER_S = 60;

/** Some currencies have eight decimals: a hundredth may be all of a stake. */
export const isSameSum = (a: number, b: number): boolean => Math.abs(a - b) < 1e-9;

const idsKey = (ids: readonly number[]): string => [...ids].sort((a, b) => a - b).join();

/** 0, for some back-ends, is no bet. */
const oldBetOf = (id: unknown): number | null => asInt(id) || null;

const traceOf = (sent: JsonMap): Trace => ({
  amount: asNumber(sent.Amount) + asNumber(sent.AdditionalAmount),
  cost: asNumber(oldBetOf(sent.OldBetId) ? sent.AdditionalAmount : sent.Amount),
  selections: idsKey(asList(sent.Events).map((event) => asInt(asMap(event).SelectionId))),
  oldBetId: oldBetOf(sent.OldBetId),
  type: sent.Type === BUILDER_GROUP ? null : asInt(sent.Type),
  systemMinCount: asInt(sent.SystemMinCount, null),
});

function tracesOf({ command, params }: OrbelRequest): Trace[] {
  const amount = asNumber(params.amount);
  const bare = { amount, cost: amount, oldBetId: null, systemMinCount: null };
  switch (command) {
    case 'do_bet': {
      const ids = asList(params.bets).map((bet) => asInt(asMap(bet).event_id));
      return [{ ...bare, selections: idsKey(ids), type: asInt(params.type) }];
    }
    case 'sport_cast_create_bet':
      return [{ ...bare, selections: null, type: BetTypeEnum.betBuilder.type }];
    default:
      return asList(params.bets).map((bet) => traceOf(asMap(bet)));
  }
}

interface HistoryBet extends Bet {
  /** Some partners take this tax from the stake, and the history has what is left. */
  stakeTax: number;
  selections: string;
  isInWords: boolean;
  oldBetId: number | null;
  placedAt: number;
}

function readHistoryBet(map: JsonMap): HistoryBet {
  const events = asList(map.events).map((event) => asInt(asMap(event).selection_id));
  return {
    betId: asInt(map.id),
    k: asNumber(map.k),
    amount: asNumber(map.amount) || asNumber(map.bonus_bet_amount),
    stakeTax: asNumber(map.stake_tax_amount),
    type: asInt(map.type),
    systemMinCount: asInt(map.system_min_count, 1),
    events,
    selections: idsKey(events),
    isInWords: isMap(map.bet_details),
    oldBetId: oldBetOf(map.old_bet_id),
    placedAt: asInt(map.date_time),
  };
}

/** Asks for all bets placed around `sentAt`, whatever has become of them since. */
export const lostBetsQuery = (sentAt: number): OrbelRequest => ({
  command: 'bet_history',
  params: {
    where: {
      from_date: Math.floor(sentAt / 1000) - DAY_S,
      to_date: Math.floor(now() / 1000) + DAY_S,
      all_bet_types: true,
    },
  },
  rid: 'FIND_LOST_BETS',
});

export interface FoundBets {
  bets: Bet[];
  /** What these bets took from the player's balances. */
  cost: number;
  /** Whether the history lacks some of the lost bets. */
  isMissing: boolean;
  /** Whether the history has other bets that may be the missing ones: they are older, or told otherwise. */
  isUnclear: boolean;
}

const isOn = ({ selections, isInWords }: HistoryBet, trace: Trace): boolean =>
  trace.selections === null ? isInWords : selections === trace.selections;

const isSameBet = (found: HistoryBet, trace: Trace): boolean =>
  isOn(found, trace) &&
  [found.amount, found.amount + found.stakeTax].some((sum) => isSameSum(sum, trace.amount)) &&
  found.oldBetId === trace.oldBetId &&
  (trace.type === null || found.type === trace.type) &&
  (trace.systemMinCount === null || found.systemMinCount === trace.systemMinCount);

/**
 * Which of the lost bets the history holds. Bets that only look like them have one of the `known` ids, or belong to
 * the `unnamed` orders, whose answers didn't name their bets.
 */
export function findLostBets(
  lost: SentBets,
  history: JsonMap,
  known: readonly string[],
  unnamed: readonly SentBets[],
): { found: FoundBets; isSure: boolean } {
  // The oldest first: so each request finds its own bet, whatever the device's clock says.
  let left = asList(history.bets)
    .map((bet) => readHistoryBet(asMap(bet)))
    .filter(({ betId }) => !known.includes(String(betId)))
    .sort((a, b) => a.placedAt - b.placedAt || a.betId - b.betId);
  const take = ({ sentAt }: SentBets, trace: Trace, errorS = CLOCK_ERROR_S, isAlike = isSameBet): Bet[] => {
    const index = left.findIndex(
      (found) => found.placedAt >= sentAt / 1000 - errorS && isAlike(found, trace),
    );
    // The caller knows the bet by the amount that was sent, not by what a tax has left of it.
    return index < 0 ? [] : left.splice(index, 1).map((bet) => ({ ...bet, amount: trace.amount }));
  };
  const isListed = ({ sentAt, account }: SentBets) =>
    account === lost.account && sentAt > lost.sentAt - (DAY_S / 2) * 1000;
  for (const other of unnamed.filter(isListed))
    for (const trace of tracesOf(other.request)) take(other, trace);
  // Bets that were seen are left out only now: unnamed ones may be among them, and would else take the lost one.
  left = left.filter(({ betId }) => !lost.seen.includes(betId));
  const all = tracesOf(lost.request).map((trace) => ({ trace, bets: take(lost, trace, OLDER_S) }));
  const missing = all.filter(({ bets }) => !bets.length);
  const found = {
    bets: all.flatMap(({ bets }) => bets),
    cost: all.reduce((sum, { trace, bets }) => (bets.length ? sum + trace.cost : sum), 0),
    isMissing: missing.length > 0,
    isUnclear: missing.some(({ trace }) => take(lost, trace, CLOCK_ERROR_S, isOn).length > 0),
  };
  return { found, isSure: !missing.length };
}
