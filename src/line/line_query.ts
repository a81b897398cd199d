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

/** What cards show of a selection; the last three are for races. */
export const CARD_EVENT = fields(`
  order id type type_id name price base home_value away_value display_column original_order nonrunner sp_enabled`);

/** What cards show of the competition and the region that a game belongs to. */
export const ABOVE_GAME = `#competition:id #competition:name #competition:order #competition:bog
  #competition:cloud_available #region:id #region:name #region:alias #region:order`;

/** The fields of sports and regions alike. */
export const LEVEL_FIELDS = fields('id name alias order');

/** The one market of each kind that stands for a game in a list. */
export const MAIN_MARKETS = {
  '@or': [
    { display_key: 'WINNER', display_sub_key: 'MATCH' },
    { display_key: 'HANDICAP', display_sub_key: 'MATCH', main_order: 1 },
    { display_key: 'TOTALS', display_sub_key: 'MATCH', main_order: 1 },
  ],
};

/** The market on who wins a game. For races it has a type of its own, "Winner". */
export const MATCH_WINNER = {
  type: { '@in': ['P1P2', 'P1XP2', 'Winner'] },
  display_key: 'WINNER',
  display_sub_key: 'MATCH',
};
