import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';

const YEAR_S = 31_536_000;
const DAY_S = 86_400;

/** One of the player's own bets, however old. */
export function betByIdQuery(id: number | string): OrbelRequest {
  const today = Math.floor(now() / 1000);
  const where = {
    from_date: today - YEAR_S,
    to_date: today + DAY_S,
    all_bet_types: true,
    bet_id: String(id),
  };
  return { command: 'bet_history', params: { where }, rid: 'GET_BET_BY_ID' };
}
