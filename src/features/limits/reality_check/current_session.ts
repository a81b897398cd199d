import { asMap, type JsonMap } from '@/core/json';
import { MapParsingHelper } from '@/core/map_parsing';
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

export function readCurrentSession(data: JsonMap): ClientCurrentSessionSlotPl {
  const { CasinoBetTotal, CasinoWinTotal, Profitness } = asMap(data.details);
  const [betTotal = 0, winTotal = 0, result = 0] = [CasinoBetTotal, CasinoWinTotal, Profitness].map(
    MapParsingHelper.parseDouble,
  );
  return { betTotal, winTotal, result };
}
