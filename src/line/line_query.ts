import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';

/**
 * Live data of the line: `what` names the levels and fields, `where` the conditions. These are asked for each time the
 * request is sent, so that after a reconnect a window of time ends where it should by then.
 */
export const lineQuery = (rid: string, what: JsonMap, where: () => JsonMap): OrbelRequest => ({
  command: 'get',
  get params() {
    return { source: 'betting', what, where: where(), subscribe: true };
  },
  rid,
});

export const fields = (names: string): string[] => names.trim().split(/\s+/);

/** Of sports and regions alike. */
export const LEVEL_FIELDS = fields('id name alias order');

/** What lists show of coming games. */
export const PREMATCH_GAMES = {
  sport: LEVEL_FIELDS,
  // The fields of a game come as a list within a list.
  game: [
    fields(`
      id start_ts team1_name team2_name team1_id team2_id team1_reg_name team2_reg_name type info text_info markets_count
      sportcast_id is_blocked stats video_provider is_stat_available show_type game_external_id team1_external_id
      team2_external_id order is_itf is_live
      #competition:name #competition:order #competition:bog #competition:id #competition:info
      #region:id #region:name #region:alias #region:order`),
  ],
  market: fields('display_key base type name express_id id col_count is_new'),
  event: fields('order id type type_id name price base home_value away_value display_column'),
};

/** The one market of each kind that stands for a game in a list. */
export const MAIN_MARKETS = {
  '@or': [
    { display_key: 'WINNER', display_sub_key: 'MATCH' },
    { display_key: 'HANDICAP', display_sub_key: 'MATCH', main_order: 1 },
    { display_key: 'TOTALS', display_sub_key: 'MATCH', main_order: 1 },
  ],
};

export const MATCH_WINNER = {
  type: { '@in': ['P1P2', 'P1XP2'] },
  display_key: 'WINNER',
  display_sub_key: 'MATCH',
};

/** Games that have yet to start, and live ones that are listed among them. */
export const COMING_GAMES = [{ type: { '@in': [0, 2] } }, { visible_in_prematch: 1, type: 1 }];

/** Start times from now on, within so many seconds; 0 for no limit. */
export const startWindow = (seconds: number): JsonMap => ({
  '@now': seconds ? { '@gte': 0, '@lt': seconds } : { '@gte': 0 },
});
