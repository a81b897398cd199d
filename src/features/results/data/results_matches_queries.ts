/*
 * Builds the requests for results, for the competitions to choose from and for the winners of one
 * game. Nothing is sent or kept here; the caller passes the filter or period, and `datesOf` fills
 * in the days where none are chosen.
 */
import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { momentOf } from '@/core/time/now';
import type { Period } from '@/navigation/choosers/period';
import { daysInPlay, type ResultsFilter, sinceYesterday } from '../domain/results_filter';

/**
 * Moments are in milliseconds, the request wants whole seconds.
 */
const seconds = (time: number) => Math.round(time / 1000);

/**
 * A chosen period goes first. Without one, games in play reach back over three days and ended ones
 * over two: on 3 March from the 1st or from the 2nd.
 */
const datesOf = (isLive: boolean, period: Period | null): JsonMap => {
  const { start, end } = period ?? (isLive ? daysInPlay() : sinceYesterday());
  return { from_date: seconds(momentOf(start)), to_date: seconds(momentOf(end)) };
};

export const ResultsMatchesQueries = {
  // `competition_id` is left out when the filter has no competition, as spreading null adds
  // nothing.
  getResults: (isLive: boolean, { sportId, competition, dateRange }: ResultsFilter): OrbelRequest => ({
    command: 'get_result_games',
    params: {
      ...datesOf(isLive, dateRange),
      sport_id: sportId,
      is_date_ts: 1,
      live: Number(isLive),
      ...(competition && { competition_id: competition.id }),
    },
    rid: isLive ? 'GET_LIVE_MATCHES_RESULT' : 'GET_FINISHED_MATCHES_RESULT',
  }),

  /** The games that have ended, from the days on which a game in play may have begun. */
  getJustEnded: (filter: ResultsFilter): OrbelRequest => {
    const { command, params } = ResultsMatchesQueries.getResults(true, filter);
    // `live: 0` has to follow the spread, or the 1 from `getResults` would win.
    return { command, params: { ...params, live: 0 }, rid: 'GET_JUST_ENDED_MATCHES_RESULT' };
  },

  getActiveCompetitions: (isLive: boolean, period: Period | null): OrbelRequest => ({
    command: 'get_active_competitions',
    params: { ...datesOf(isLive, period), ...(isLive && { is_live: true }) },
    rid: isLive ? 'GET_ACTIVE_COMPETITIONS_LIVE' : 'GET_ACTIVE_COMPETITIONS_FINISHED',
  }),

  getEventResultQuery: (gameId: string): OrbelRequest => ({
    command: 'get_results',
    params: { game_id: gameId },
    rid: 'GET_EVENT_RESULTS',
  }),
};
