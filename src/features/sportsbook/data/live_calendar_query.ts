import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { midnightAfter, now } from '@/core/time/now';
import { COMING_GAMES, PREMATCH_GAMES } from '@/line/coming_games';
import { LEVEL_FIELDS, lineQuery, MAIN_MARKETS } from '@/line/line_query';

const seconds = (time: number) => Math.floor(time / 1000);

/** The games that start on a day, of today only those still to come. `day` is its midnight. */
const startsOn = (day: number): JsonMap => ({
  '@or': COMING_GAMES,
  '@and': [{ start_ts: { '@gte': seconds(Math.max(now(), day)), '@lt': seconds(midnightAfter(day)) } }],
});

/** The games of one day. All sports at once are megabytes, so there is a request for each. */
export const LiveCalendarQuery = {
  /** The sports, with the number of their games. */
  sportsQueryByDay: (day: number): OrbelRequest =>
    lineQuery('SUBS_WEEK_SPORTS', { sport: LEVEL_FIELDS, game: '@count' }, () => ({
      game: startsOn(day),
      sport: { type: { '@ne': 1 } },
    })),

  gamesQueryByDay: (day: number, sportId: number): OrbelRequest =>
    lineQuery('SUBS_WEEK_GAMES', PREMATCH_GAMES, () => ({
      game: startsOn(day),
      sport: { id: sportId },
      market: MAIN_MARKETS,
    })),
};
