/*
 * Builds the live request for one outcome, asking for its market, game and sport along with it.
 * The answer nests in that order, from sport down to event.
 */
import type { OrbelRequest } from '@/core/orbel/queries';

/**
 * updateFromLine reads these fields. Without start_ts in the list, for example, startTs would just
 * keep its earlier value.
 */
const WHAT = {
  sport: ['id'],
  game: [
    ...['#region:id', '#region:name', '#competition:id', '#competition:name', 'id', 'is_live'],
    ...['team1_name', 'team2_name', 'team1_reg_name', 'team2_reg_name', 'team1_id', 'team2_id'],
    ...['is_blocked', 'express_min_len', '_parent_id', 'start_ts', 'markets_count'],
  ],
  market: [
    ...['id', 'name', 'express_id', 'type', 'extra_info', 'prematch_express_id'],
    'available_for_betbuilder',
  ],
  event: [
    ...['id', 'price', 'base', 'name', 'type', 'ew_allowed', 'sp_enabled', 'nonrunner', 'type_id'],
    ...['home_value', 'away_value'],
  ],
};

/**
 * With marketId null the spread adds nothing, and game and event ids alone pick the outcome.
 */
export const BetRepository = {
  /** One outcome with its market and its game, kept live. */
  subscribeForEvent: (eventId: number, gameId: number, marketId: number | null): OrbelRequest => ({
    command: 'get',
    params: {
      source: 'betting',
      what: WHAT,
      where: {
        game: { id: gameId },
        event: { id: eventId },
        ...(marketId !== null && { market: { id: marketId } }),
      },
      subscribe: true,
    },
    rid: String(eventId),
  }),
};
