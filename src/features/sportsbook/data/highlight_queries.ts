/*
 * Builds the requests for games and competitions that are put forward to the player. Those for
 * games share the fields in WHAT, so their answers can fill the same cards, and differ in
 * conditions and request id. The one for competitions is a constant, as nothing in it depends on
 * the caller; it asks for a count in place of the games.
 */
import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { RACING_SPORTS } from '@/line/game_facts';
import { ABOVE_GAME, CARD_EVENT, fields, lineQuery, MATCH_WINNER } from '@/line/line_query';

const WHAT = {
  game: [
    fields(`
      id start_ts team1_name team2_name team1_id team2_id markets_count sportcast_id is_blocked is_stat_available info
      stats text_info show_type type is_live favorite_order sport_alias region_alias
      ${ABOVE_GAME} #sport:id #sport:name #sport:order`),
  ],
  market: fields('id express_id base type name display_key name_template main_order order'),
  event: CARD_EVENT,
};

/** The games that the partner promotes. */
export const promotedGamesQuery = (market: JsonMap = MATCH_WINNER): OrbelRequest =>
  lineQuery('SUBS_POPULAR_MATCHES', WHAT, () => ({ game: { promoted: true }, market }));

/**
 * The default market of recommended and suggested games. One that a caller passes takes its place
 * and isn't added to it.
 */
const MATCH = { display_key: 'WINNER', display_sub_key: 'MATCH' };
/**
 * Spread or passed into the sport's conditions, which go by type here and not by a list of ids.
 */
const NO_ESPORTS = { type: { '@ne': 0 } };

interface RecommendedSport {
  limit: number;
  /**
   * Races are in unless this is false.
   */
  hasRaces?: boolean;
}

/**
 * Without races, both conditions on the sport hold together: its type isn't 0, and its id isn't
 * among the racing ones.
 */
export const recommendedSportQuery = (
  { limit, hasRaces = true }: RecommendedSport,
  market: JsonMap = MATCH,
): OrbelRequest =>
  lineQuery('GET_RECOMMENDED_GAMES', WHAT, () => ({
    game: { promoted: true, '@limit': limit },
    market,
    sport: hasRaces ? NO_ESPORTS : { ...NO_ESPORTS, id: { '@nin': RACING_SPORTS } },
  }));

/**
 * An empty list is sent as it is, so a caller with no ids has to decide whether to ask at all.
 */
export const suggestedBetsGamesQuery = (ids: readonly number[], market: JsonMap = MATCH): OrbelRequest =>
  lineQuery('GET_SUGGESTED_BETS_GAMES', WHAT, () => ({
    game: { id: { '@in': ids } },
    market,
    sport: NO_ESPORTS,
  }));

interface UpcomingEvents {
  /** Seconds from now. */
  from: number;
  /**
   * Seconds from now as well; a game that starts exactly then is still in.
   */
  to: number;
  /**
   * Left out, no limit is sent. A 0 would be sent, as only undefined is tested for.
   */
  limit?: number;
}

/** The games of all sports that start within a window of time. */
export const upcomingEventsQuery = ({ from, to, limit }: UpcomingEvents): OrbelRequest =>
  lineQuery('GET_UPCOMING_EVENTS', WHAT, () => ({
    game: {
      ...(limit !== undefined && { '@limit': limit }),
      start_ts: { '@now': { '@gte': from, '@lte': to } },
      show_type: { '@ne': 'OUTRIGHT' },
    },
    sport: { type: { '@ne': 1 } },
    market: MATCH_WINNER,
  }));

/** Each competition comes with the number of its games. */
export const popularCompetitionsQuery: OrbelRequest = {
  command: 'get',
  params: {
    source: 'betting',
    what: {
      sport: ['alias', 'name'],
      region: ['alias'],
      competition: fields('name id order favorite_order'),
      game: '@count',
    },
    where: { competition: { favorite: true } },
  },
  rid: 'SUBS_POPULAR_COMPETITIONS',
};
