/*
 * Builds the requests for games being played: one for the sports with their counts, one for the
 * games of a chosen sport. In both, the type picks the request id and, for e-sports, other
 * conditions.
 */
import type { OrbelRequest } from '@/core/orbel/queries';
import { ABOVE_GAME, fields, LEVEL_FIELDS, lineQuery, MAIN_MARKETS, MATCH_WINNER } from '@/line/line_query';
import { getOnlyEsportsIds, type SportType } from '@/line/sport_model';

const WHAT = {
  sport: ['id'],
  game: [
    fields(`
      id start_ts team1_name team2_name team1_id team2_id type info text_info markets_count is_blocked stats
      video_provider is_stat_available show_type is_live order
      ${ABOVE_GAME} #sport:id #sport:order #sport:alias #sport:name`),
  ],
  market: fields('id display_key group_name group_id group_order market_type col_count name order is_new'),
  event: fields('order id type name price base home_value away_value display_column'),
};

const limited = (limit: number | undefined) => limit !== undefined && { '@limit': limit };

export const LiveSportGamesQuery = {
  /** The sports that are played now, with the number of their games. */
  liveSportQuery(type: SportType, limit?: number): OrbelRequest {
    // False for other sports, which leaves the id out of the conditions below.
    const ids = type === 'eSport' && { id: { '@in': getOnlyEsportsIds() } };
    return lineQuery(
      type === 'eSport' ? 'GET_LIVE_ESPORTS' : 'GET_LIVE_SPORTS',
      { sport: LEVEL_FIELDS, game: '@count' },
      () => ({ game: { type: 1 }, sport: { type: { '@ne': 1 }, ...ids, ...limited(limit) } }),
    );
  },

  // The limit counts games here, while in the request above it counts sports. E-sports ask for the
  // winner market alone.
  liveGamesBySportIDQuery: (type: SportType, sportId: number, limit?: number): OrbelRequest =>
    lineQuery(type === 'eSport' ? 'SUBS_LIVE_EGAMES' : 'SUBS_LIVE_GAMES', WHAT, () => ({
      sport: { id: sportId },
      game: { type: 1, ...limited(limit) },
      market: type === 'eSport' ? MATCH_WINNER : MAIN_MARKETS,
    })),
};
