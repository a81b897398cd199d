import { asInt, asList, asMap, asNumber, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';
import { BUILDER_GROUP } from './bet_dto';
import type { Bet } from './create_bets_response';

/** A bet as it went out, with what tells it from others. */
interface Trace {
  amount: number;
  selections: string;
  oldBetId: number | null;
}

/** Device clocks are wrong by minutes, seldom by more. */
const CLOCK_ERROR_S = 600;
const DAY_S = 86_400;

const traceOf = (sent: JsonMap): Trace => ({
  amount: asNumber(sent.Amount) + asNumber(sent.AdditionalAmount),
  selections: idsKey(asList(sent.Events).map((event) => asInt(asMap(event).SelectionId))),
  oldBetId: asInt(sent.OldBetId, null),
});

const idsKey = (ids: readonly number[]): string => [...ids].sort((a, b) => a - b).join();

function readHistoryBet(map: JsonMap): Bet & { oldBetId: number | null; placedAt: number } {
  return {
    betId: asInt(map.id),
    k: asNumber(map.k),
    amount: asNumber(map.amount) || asNumber(map.bonus_bet_amount),
    type: asInt(map.type),
    systemMinCount: asInt(map.system_min_count, 1),
    events: asList(map.events).map((event) => asInt(asMap(event).selection_id)),
    oldBetId: asInt(map.old_bet_id, null),
    placedAt: asInt(map.date_time),
  };
}

/** Everything placed around that moment, whatever has become of it since. */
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

/** Which of the sent bets the history holds. `known` bets are others, however much they look like these. */
export function findLostBets(
  sent: readonly JsonMap[],
  sentAt: number,
  history: JsonMap,
  known: readonly string[],
): Bet[] {
  const left = asList(history.bets)
    .map((bet) => readHistoryBet(asMap(bet)))
    .filter(
      ({ betId, placedAt }) => !known.includes(String(betId)) && placedAt >= sentAt / 1000 - CLOCK_ERROR_S,
    );
  return sent.flatMap((bet) => {
    const trace = traceOf(bet);
    const index = left.findIndex(
      (found) =>
        idsKey(found.events) === trace.selections &&
        Math.abs(found.amount - trace.amount) < 0.005 &&
        found.oldBetId === trace.oldBetId &&
        (found.type === bet.Type || bet.Type === BUILDER_GROUP) &&
        (bet.SystemMinCount === undefined || found.systemMinCount === bet.SystemMinCount),
    );
    return index < 0 ? [] : left.splice(index, 1);
  });
}
