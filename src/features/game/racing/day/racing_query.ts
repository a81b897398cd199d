import type { OrbelRequest } from '@/core/orbel/queries';
import { PREMATCH_GAMES, startWindow } from '@/line/coming_games';
import { LEVEL_FIELDS, lineQuery, MAIN_MARKETS } from '@/line/line_query';

export type RacingTypeEnum = 'horseRacing' | 'greyhounds';

const SPORT_IDS: Readonly<Record<RacingTypeEnum, number>> = { horseRacing: 31, greyhounds: 184 };

export const HorseRacingQuery = {
  /** All coming races, by name and time alone. */
  racingGames: (type: RacingTypeEnum): OrbelRequest =>
    lineQuery(
      `RACING_DAY-RacingTabTypeEnum.racingDay_${type}`,
      {
        sport: LEVEL_FIELDS,
        region: LEVEL_FIELDS,
        competition: ['id', 'name', 'order', 'bog'],
        game: ['id', 'start_ts', 'team1_name', 'is_live', 'is_blocked', 'info'],
      },
      () => ({ sport: { id: SPORT_IDS[type] }, game: { start_ts: startWindow(0, SPORT_IDS[type]) } }),
    ),

  /** Bets on who wins a whole meeting, months ahead. Cards show no prices of them. */
  specials: (type: RacingTypeEnum): OrbelRequest =>
    lineQuery(
      `SPECIALS_RACING-RacingTabTypeEnum.specials_${type}`,
      { sport: LEVEL_FIELDS, game: PREMATCH_GAMES.game },
      () => ({ sport: { id: SPORT_IDS[type] }, game: { show_type: 'OUTRIGHT', start_ts: startWindow(0) } }),
    ),

  /** A few races with their runners. */
  upcomingRaces: (type: RacingTypeEnum, ids: readonly number[]): OrbelRequest =>
    lineQuery(`UPCOMING_RACES_${type}`, PREMATCH_GAMES, () => ({
      sport: { id: SPORT_IDS[type] },
      game: { id: { '@in': ids } },
      market: MAIN_MARKETS,
    })),
};
