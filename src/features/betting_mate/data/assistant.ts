import { aboveZero, aList, anInt, asInt, asList, asMap, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { readEach } from '@/core/map_parsing';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel, WRITING_MS } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asWords } from '@/core/words';

/** One selection that the assistant recommends. */
export interface BettingMateRecommendationModel {
  gameId: number;
  marketId: number;
  sportId: number;
  /** 0 where the assistant names none. */
  selectionId: number;
  /** Its odds when it was recommended. */
  price: number | null;
  // Shown until the line has told of the game.
  competitionName: string;
  homeTeamName: string;
  awayTeamName: string;
}

export interface BettingMateRecommendationGroupModel {
  /** Whether the group is one bet of several selections. Else its selections are single bets. */
  isExpress: boolean;
  messages: readonly string[];
  recommendations: readonly BettingMateRecommendationModel[];
}

function readRecommendation(map: JsonMap): BettingMateRecommendationModel | null {
  const gameId = anInt(map.game);
  if (!gameId) return null;
  // A price belongs to the selection at its place.
  const [selection] = asList(map.selections);
  const [price] = asList(map.selection_prices);
  return {
    gameId,
    marketId: anInt(map.market) ?? 0,
    sportId: anInt(map.sport) ?? 0,
    selectionId: anInt(selection) ?? 0,
    price: aboveZero(price) ?? null,
    competitionName: asWords(map.competition_name),
    homeTeamName: asWords(map.home_team_name),
    awayTeamName: asWords(map.away_team_name),
  };
}

const readRecommendations = (list: unknown): BettingMateRecommendationModel[] =>
  readEach('recommendations', list, readRecommendation);

const isGroup = ({ recommendations }: JsonMap) => aList(recommendations) !== undefined;

const readGroup = ({ type, messages, recommendations }: JsonMap): BettingMateRecommendationGroupModel => ({
  isExpress: String(type).toUpperCase() === 'EXPRESS',
  messages: asList(messages).map((message) => asWords(message)),
  recommendations: readRecommendations(recommendations),
});

/** Ready bets, as the assistant proposes them at first. */
export const readGroups = ({ details }: JsonMap): BettingMateRecommendationGroupModel[] =>
  readEach('groups of recommendations', asMap(details).recommendations, readGroup).filter(
    (group) => group.recommendations.length > 0,
  );

/** The selections of one bet. It comes as a group, or as its selections alone. */
function readExpress({ details }: JsonMap): BettingMateRecommendationModel[] {
  const all = asList(asMap(details).recommendations).map(asMap);
  const express = all
    .filter(isGroup)
    .map(readGroup)
    .find(({ isExpress }) => isExpress);
  return [...(express?.recommendations ?? all.flatMap((one) => readRecommendation(one) ?? []))];
}

export const askAssistant = (orbel: Orbel, request: OrbelRequest) =>
  askOrbel(orbel, request, { timeoutMs: WRITING_MS });

/** What the assistant has found. Where that is nothing, `problem` says why. */
export async function askForExpress(orbel: Orbel, request: OrbelRequest) {
  const { error, errorText, data } = await askAssistant(orbel, request);
  const found = error ? [] : readExpress(data);
  const problem = found.length > 0 ? '' : errorText || tr('BETTING_MATE.NOTHING_FOUND');
  return { found, problem };
}

const assistantQuery = (command_name: string, params: JsonMap, rid: string): OrbelRequest => ({
  command: 'process_ai_assistant',
  params: { params, command_name },
  rid,
});

const MOST = 10;

export const BettingMateQueries = {
  getRecommendationsInit: (count: number) =>
    assistantQuery(
      'get_recommendations_init',
      { num_recommendations: Math.max(1, Math.min(MOST, asInt(count))) },
      'BETTING_MATE_INIT',
    ),

  /** `bounds`: of the odds of each selection, or of their number. */
  generateRecommendationsByTotalOdd: (total_odd_price: number, bounds: JsonMap) =>
    assistantQuery(
      'generate_recommendations_by_total_odd',
      { total_odd_price, ...bounds },
      'BETTING_MATE_CONSTRUCTOR',
    ),

  addRefreshRecommendations: (
    games: readonly number[],
    { count, without = [] }: { count: number; without?: readonly number[] },
  ) =>
    assistantQuery(
      'add_refresh_recommendations',
      { game_ids: games, new_games_count: count, exclude_game_ids: without },
      'BETTING_MATE_REFRESH',
    ),
};
