/*
 * Builds the request for the casino sums of the current session and turns the answer's data into
 * three numbers.
 */
import { asMap, asNumber, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';

/** What has been staked and won in the casino since the login. */
export interface ClientCurrentSessionSlotPl {
  betTotal: number;
  winTotal: number;
  result: number;
}

export const getClientCurrentSessionSlotPl = (): OrbelRequest => ({
  command: 'get_client_current_session_slot_pl',
  params: {},
  rid: 'GET_CLIENT_CURRENT_SESSION_SLOT_PL',
});

/**
 * The sums lie under `details`. The result is taken from `Profitness` as it comes, not worked out
 * from the other two.
 */
export function readCurrentSession(data: JsonMap): ClientCurrentSessionSlotPl {
  const { CasinoBetTotal, CasinoWinTotal, Profitness } = asMap(data.details);
  return {
    betTotal: asNumber(CasinoBetTotal),
    winTotal: asNumber(CasinoWinTotal),
    result: asNumber(Profitness),
  };
}
