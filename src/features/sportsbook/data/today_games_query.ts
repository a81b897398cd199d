import type { OrbelRequest } from '@/core/orbel/queries';
import { COMING_GAMES, PREMATCH_GAMES, startWindow } from '@/line/coming_games';
import { lineQuery, MAIN_MARKETS } from '@/line/line_query';
import { getTimeAfter23 } from '../domain/prematch_filter_time';

/** The games of all sports that start today. */
export const fetchTodayBetsQuery = (): OrbelRequest =>
  lineQuery('SUBS_TODAY_GAMES', PREMATCH_GAMES, () => ({
    game: { '@or': COMING_GAMES, '@and': [{ start_ts: startWindow(getTimeAfter23()) }] },
    sport: { type: { '@ne': 1 } },
    market: MAIN_MARKETS,
  }));
