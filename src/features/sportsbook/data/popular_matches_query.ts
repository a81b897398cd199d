/*
 * Asks for the promoted games, each with the market of its winner, so a card gets one market and
 * not the three kinds of a full list.
 */
import type { OrbelRequest } from '@/core/orbel/queries';
import { ABOVE_GAME, CARD_EVENT, fields, lineQuery, MATCH_WINNER } from '@/line/line_query';

/**
 * An event comes with the card's shared fields, a market with those that group and order it.
 */
const WHAT = {
  game: [
    fields(`
      id start_ts team1_name team2_name team1_id team2_id type info text_info stats markets_count sportcast_id
      is_blocked is_stat_available show_type is_live sport_alias order
      ${ABOVE_GAME} #sport:id #sport:name #sport:order`),
  ],
  market: fields('display_key group_name group_id group_order id market_type col_count name order'),
  event: CARD_EVENT,
};

/** The games that the partner promotes. */
export const popularMatchesQuery = (): OrbelRequest =>
  lineQuery('PREMATCH_HIGHLIGHT_POPULAR_MATCHES', WHAT, () => ({
    game: { promoted: true },
    market: MATCH_WINNER,
  }));
