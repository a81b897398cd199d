import { anInt, asFlag, asInt, asMap, asNumber, asText, isMap, type JsonMap, mapsIn } from '@/core/json';
import { asWords } from '@/core/words';
import {
  type GameStatsModel,
  type LiveEventModel,
  type PeriodsModel,
  readLiveEvents,
  readMinute,
  readPeriods,
  readScores,
  readStats,
} from './live_game';
import { type MarketContext, type MarketModel, readMarket } from './market_model';
import { withoutStart } from './tables/event_type';

export const GameTypeEnum = { prematch: 0, live: 1, futureLive: 2 } as const;

export interface GameCardInfoModel extends PeriodsModel {
  /** "notstarted", "set1", "Half Time", … */
  currentGameState: string;
  currentGameTime: string;
  /** Who serves or bats: "team1" or "team2". */
  passTeam: string;
  /** The state of a horse race, like "Off". */
  horseStatus: string | null;
}

/** What places a game in lists, and titles the section it stands in. It hardly ever changes. */
export interface GameHeadModel {
  id: number;
  startTs: number;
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
  favoriteOrder: number;
}

/** One game: its teams, its time, its live state and its markets. */
export interface GameCardModel extends GameHeadModel {
  /** A value of `GameTypeEnum`. */
  type: number;
  team1Id: number;
  team2Id: number;
  team1Name: string;
  team2Name: string;
  score1: string;
  score2: string;
  info: GameCardInfoModel;
  stats: GameStatsModel;
  /** In the order in which they happened. */
  liveEvents: readonly LiveEventModel[];
  /** Best odds guaranteed. */
  bog: boolean;
  isCloudAvailable: boolean;
  marketsCount: number;
  /** In their order. */
  market: readonly MarketModel[];
  isBlocked: boolean;
  isLive: boolean;
  isStatAvailable: boolean;
  isForecastAvailable: boolean;
  isTricastAvailable: boolean;
  sportcastId: number;
  /** The share of all bets that are on this game. */
  percentage: number;
  textInfo: string | null;
  addInfoName: string;
  showType: string;
}

/** The levels above a game, as far as its tree has them. What these levels leave out, the game names itself. */
export interface GameContext {
  sport?: JsonMap;
  region?: JsonMap;
  competition?: JsonMap;
}

/** 2 is a game that will be live later. */
export const isLiveNow = (value: unknown): boolean => anInt(value) !== 2 && asFlag(value);

const NOT_FAVORITE = -2;

const levelOf = (above: JsonMap | undefined, own: unknown): JsonMap =>
  above && isMap(own) ? { ...own, ...above } : (above ?? asMap(own));

export function readGameHead(map: JsonMap, context: GameContext): GameHeadModel {
  const sport = levelOf(context.sport, map.sport);
  const region = levelOf(context.region, map.region);
  const competition = levelOf(context.competition, map.competition);
  return {
    id: asInt(map.id),
    startTs: asInt(map.start_ts),
    sportId: asInt(sport.id, asInt(map.sport_id)),
    sportOrder: asInt(sport.order, asInt(map.sport_order)),
    sportAlias: asText(sport.alias, asText(map.sport_alias)),
    sportName: asWords(sport.name, asWords(map.sport_name)),
    regionId: asInt(region.id, asInt(map.region_id)),
    regionOrder: asInt(region.order, asInt(map.region_order)),
    regionName: asWords(region.name, asWords(map.region_name)),
    regionAlias: asText(region.alias, asText(map.region_alias)),
    competitionId: asInt(competition.id, asInt(map.competition_id)),
    competitionOrder: asInt(competition.order, asInt(map.competition_order)),
    leagueName: asWords(competition.name, asWords(map.league_name)),
    favoriteOrder: asInt(map.favorite_order, NOT_FAVORITE),
  };
}

/** `toMarket` may keep what it read before. */
export function readGame(
  map: JsonMap,
  context: GameContext = {},
  toMarket: (map: JsonMap, game: MarketContext) => MarketModel = readMarket,
): GameCardModel {
  const head = readGameHead(map, context);
  const competition = levelOf(context.competition, map.competition);
  const info = asMap(map.info);
  const stats = readStats(map.stats);
  const gameInfo = asMap(map.game_info);
  const [score1, score2] = readScores(head.sportId, info, stats);
  const marketContext = {
    gameId: head.id,
    sportId: head.sportId,
    regionId: head.regionId,
    team1RegName: asWords(map.team1_reg_name, null),
    team2RegName: asWords(map.team2_reg_name, null),
  };
  return {
    type: asInt(map.type),
    team1Id: asInt(map.team1_id),
    team2Id: asInt(map.team2_id),
    team1Name: withoutStart(asWords(map.team1_name)),
    team2Name: asWords(map.team2_name),
    score1,
    score2,
    info: {
      currentGameState: asText(info.current_game_state),
      currentGameTime: readMinute(info.current_game_time),
      passTeam: asText(info.pass_team),
      horseStatus: asText(asMap(info.horse_xml).Status, null),
      ...readPeriods(info),
    },
    stats,
    liveEvents: readLiveEvents(map.live_events),
    bog: asFlag(competition.bog, asFlag(map.bog)),
    isCloudAvailable: asFlag(competition.cloud_available, asFlag(map.cloud_available)),
    marketsCount: asInt(map.markets_count),
    market: mapsIn(map.market)
      .map((market) => toMarket(market, marketContext))
      .sort((a, b) => a.order - b.order),
    isBlocked: asFlag(map.is_blocked),
    isLive: isLiveNow(map.is_live),
    isStatAvailable: asFlag(map.is_stat_available),
    isForecastAvailable: asFlag(gameInfo.IsForecastAvailable),
    isTricastAvailable: asFlag(gameInfo.IsTricastAvailable),
    sportcastId: asInt(map.sportcast_id),
    percentage: asNumber(map.percentage),
    textInfo: asWords(map.text_info, null),
    addInfoName: asWords(map.add_info_name),
    showType: asText(map.show_type),
    // At the end, as in `readEvent`.
    ...head,
  };
}

/** The order of every list of games. */
export const compareGames = (a: GameHeadModel, b: GameHeadModel): number =>
  a.sportOrder - b.sportOrder ||
  a.regionOrder - b.regionOrder ||
  a.competitionOrder - b.competitionOrder ||
  a.startTs - b.startTs ||
  a.id - b.id;
