import type { JsonMap } from '@/core/json';
import { isRacingSport } from './game_facts';
import { ABOVE_GAME, CARD_EVENT, fields, LEVEL_FIELDS } from './line_query';

/** What lists show of coming games. */
export const PREMATCH_GAMES = {
  sport: LEVEL_FIELDS,
  // The fields of a game come as a list within a list.
  game: [
    fields(`
      id start_ts team1_name team2_name team1_id team2_id team1_reg_name team2_reg_name type info text_info markets_count
      sportcast_id is_blocked stats video_provider is_stat_available show_type game_external_id team1_external_id
      team2_external_id order is_itf is_live
      #competition:info ${ABOVE_GAME}`),
  ],
  market: fields('display_key base type name express_id id col_count is_new'),
  event: CARD_EVENT,
};

/** Games that have yet to start, and live ones that are listed among them. */
export const COMING_GAMES = [{ type: { '@in': [0, 2] } }, { visible_in_prematch: 1, type: 1 }];

/** Races often start some minutes late, and can be bet on until they are off. `open_races` leaves out the others. */
const LATEST_RACE_S = 900;

/** Start times from now on, within so many seconds; 0 for no limit. */
export function startWindow(seconds: number, sportId = 0): JsonMap {
  const first = { '@gte': isRacingSport(sportId) ? -LATEST_RACE_S : 0 };
  return { '@now': seconds ? { ...first, '@lt': seconds } : first };
}
