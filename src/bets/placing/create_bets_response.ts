import { asFlag, asInt, asList, asMap, asNumber, type JsonMap } from '@/core/json';

/** A bet that the back-end has taken. */
export interface Bet {
  betId: number;
  /** Its odds as a whole. */
  k: number;
  amount: number;
  type: number;
  systemMinCount: number;
  /** Its selections' ids. */
  events: readonly number[];
}

export interface CreateBetsResponseModel {
  data: readonly Bet[];
  /** Whether the bookmaker looks at the bets first. */
  isReviewed: boolean;
}

function readBet(map: JsonMap): Bet | null {
  const [betId, amount, type] = [asInt(map.bet_id, null), asNumber(map.amount, null), asInt(map.type, null)];
  const events = asList(map.events).map((event) => asInt(asMap(event).selection_id, null));
  if (betId === null || amount === null || type === null || events.includes(null)) return null;
  return {
    betId,
    k: asNumber(map.k),
    amount,
    type,
    systemMinCount: asInt(map.system_min_count, 1),
    events: events.filter((id) => id !== null),
  };
}

/** Null where the answer names no bet, or one that can't be read: what became of it must be found out. */
export function readCreateBetsResponse(data: JsonMap): CreateBetsResponseModel | null {
  const maps = asList(data.Data).map(asMap);
  const bets = maps.map(readBet).filter((bet) => bet !== null);
  if (!bets.length || bets.length < maps.length) return null;
  return { data: bets, isReviewed: asFlag(maps[0]?.is_vidazazi) };
}
