import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';

const DAY_S = 86_400;
/** The oldest open bets in the history are of this age. */
const OLDEST_S = 396 * DAY_S;

/** One of the player's own bets, unless it was settled long ago. */
export function betByIdQuery(id: number | string): OrbelRequest {
  const today = Math.floor(now() / 1000);
  const where = {
    from_date: today - OLDEST_S,
    to_date: today + DAY_S,
    all_bet_types: true,
    bet_id: String(id),
  };
  return { command: 'bet_history', params: { where }, rid: 'GET_BET_BY_ID' };
}
