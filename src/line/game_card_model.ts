import { asFlag, asInt, asMap, asText, isMap, type JsonMap } from '@/core/json';
import { type MarketModel, readMarket } from './market_model';
import { readCompetition, readRegion, readSport, type SportModel } from './sport_model';

export const GameTypeEnum = { prematch: 0, live: 1, futureLive: 2 } as const;

export interface GameCardInfoModel {
  /** "notstarted", "set1", "Half Time", … */
  currentGameState: string;
  currentGameTime: string;
  passTeam: string;
}

/** One game: its teams, its time, its live state and its markets. */
export interface GameCardModel {
  id: number;
  /** A value of `GameTypeEnum`. */
  type: number;
  startTs: number;
  team1Id: number;
  team2Id: number;
  team1Name: string;
  team2Name: string;
  score1: string;
  score2: string;
  info: GameCardInfoModel;
  sportId: number;
  sportOrder: number;
  sportAlias: string;
  sportName: string;
  regionId: number;
  regionOrder: number;
  regionName: string;
  regionAlias: string;
  competitionId: number;
  competitionOrder: number;
  leagueName: string;
  bog: boolean;
  isCloudAvailable: boolean;
  marketsCount: number;
  /** In their order. */
  market: readonly MarketModel[];
  isBlocked: boolean;
  isLive: boolean;
  isStatAvailable: boolean;
  textInfo: string | null;
  showType: string;
  favoriteOrder: number;
}

/** The levels above a game, as far as its tree has them. What they leave out, the game names itself. */
export interface GameContext {
  sport?: JsonMap;
  region?: JsonMap;
  competition?: JsonMap;
}

const CRICKET = 19;

export function readGame(map: JsonMap, context: GameContext = {}): GameCardModel {
  const id = asInt(map.id);
  const sport = readSport({ ...asMap(map.sport), ...context.sport });
  const region = readRegion({ ...asMap(map.region), ...context.region });
  const competition = readCompetition({ ...asMap(map.competition), ...context.competition });
  const info = asMap(map.info);
  const regionId = region.id || asInt(map.region_id);
  const marketContext = {
    gameId: id,
    regionId,
    team1RegName: asText(map.team1_reg_name, null),
    team2RegName: asText(map.team2_reg_name, null),
  };
  return {
    id,
    type: asInt(map.type),
    startTs: asInt(map.start_ts),
    team1Id: asInt(map.team1_id),
    team2Id: asInt(map.team2_id),
    team1Name: asText(map.team1_name),
    team2Name: asText(map.team2_name),
    ...readScores(sport, map, info),
    info: {
      currentGameState: asText(info.current_game_state),
      currentGameTime: asText(info.current_game_time),
      passTeam: asText(info.pass_team),
    },
    sportId: sport.id || asInt(map.sport_id),
    sportOrder: sport.order,
    sportAlias: sport.alias || asText(map.sport_alias),
    sportName: sport.name,
    regionId,
    regionOrder: region.order,
    regionName: region.name,
    regionAlias: region.alias,
    competitionId: competition.id || asInt(map.competition_id),
    competitionOrder: competition.order,
    leagueName: competition.name || asText(map.league_name),
    bog: competition.bog,
    isCloudAvailable: competition.cloudAvailable,
    marketsCount: asInt(map.markets_count),
    market: Object.values(asMap(map.market))
      .filter(isMap)
      .map((market) => readMarket(market, marketContext))
      .sort((a, b) => a.order - b.order),
    isBlocked: (map.is_blocked ?? 0) !== 0,
    isLive: map.is_live === 1,
    isStatAvailable: asFlag(map.is_stat_available),
    textInfo: asText(map.text_info, null),
    showType: asText(map.show_type),
    favoriteOrder: asInt(map.favorite_order, -2),
  };
}

/** Cricket counts its runs by innings. */
function readScores(sport: SportModel, map: JsonMap, info: JsonMap): { score1: string; score2: string } {
  if (sport.id !== CRICKET) return { score1: asText(info.score1), score2: asText(info.score2) };
  const stats = asMap(map.stats);
  return {
    score1: String(asMap(stats.score_set1).team1_value ?? ''),
    score2: String(asMap(stats.score_set2).team2_value ?? ''),
  };
}

export const isNotStarted = ({ info }: GameCardModel): boolean =>
  info.currentGameState === 'notstarted' || info.currentGameState === 'set0';

/** The order of every list of games. Start times count only where a game is live later. */
export function compareGames(a: GameCardModel, b: GameCardModel): number {
  const byTime = a.type === GameTypeEnum.futureLive || b.type === GameTypeEnum.futureLive;
  return (
    a.sportOrder - b.sportOrder ||
    a.regionOrder - b.regionOrder ||
    a.competitionOrder - b.competitionOrder ||
    (byTime ? a.startTs - b.startTs : 0) ||
    a.id - b.id
  );
}
