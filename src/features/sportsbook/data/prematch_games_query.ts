/*
 * Builds the request for a league page from the competition, region, sport and time in its props.
 */
import type { OrbelRequest } from '@/core/orbel/queries';
import { COMING_GAMES, PREMATCH_GAMES, startWindow } from '@/line/coming_games';
import { lineQuery, MAIN_MARKETS } from '@/line/line_query';
import type { LeagueProps } from '../domain/league_props';
import { secondsFromNow } from '../domain/prematch_filter_time';

type League = Pick<LeagueProps, 'id' | 'sportId' | 'regionId' | 'subGames' | 'seconds'>;

/** An id of 0 means all. */
const withId = (id: number) => (id ? { id } : {});

/** The games of a league page. */
export const PrematchGamesQuery = {
  // The kind of page decides how narrow it gets: 'competition' leaves the region out, 'prematch'
  // adds the time window and keeps to coming games, and any other kind goes by ids alone. With id
  // 0 and regionId 7, all competitions of region 7 come.
  games: ({ id, sportId, regionId, subGames, seconds }: League): OrbelRequest =>
    lineQuery('SUBS_PREMATCH_GAMES', PREMATCH_GAMES, () => ({
      competition: withId(id),
      market: MAIN_MARKETS,
      ...(subGames !== 'competition' && { region: withId(regionId) }),
      ...(subGames === 'prematch'
        ? {
            game: { '@or': COMING_GAMES, start_ts: startWindow(secondsFromNow(seconds), sportId) },
            sport: { '@and': [{ type: { '@ne': 1 } }, { id: sportId }] },
          }
        : { sport: withId(sportId) }),
    })),
};
