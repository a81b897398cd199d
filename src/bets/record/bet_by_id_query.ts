import type { OrbelRequest } from '@/core/orbel/queries';

const YEAR_S = 31_536_000;
const DAY_S = 86_400;

/** One of the player's own bets, however old. Device clocks are wrong at times, hence the day ahead. */
export function betByIdQuery(id: number | string): OrbelRequest {
  const now = Math.floor(Date.now() / 1000);
  const where = { from_date: now - YEAR_S, to_date: now + DAY_S, all_bet_types: true, bet_id: String(id) };
  return { command: 'bet_history', params: { where }, rid: 'GET_BET_BY_ID' };
}
