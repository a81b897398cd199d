import { aNumber, asInt, asList, asMap, asText, isMap, type JsonMap } from '@/core/json';
import { CRICKET } from '@/values/sport_ids';

/** One statistic of both teams, as texts. */
export interface TeamsValueStringModel {
  team1Value: string;
  team2Value: string;
}

/** By the back-end's names: "corner", "score_set1", … */
export type GameStatsModel = Readonly<Record<string, TeamsValueStringModel>>;

/** One incident of a live game. */
export interface LiveEventModel {
  /** A key of `LiveEventType`, if the client knows it. */
  typeId: string;
  currentMinute: string;
  /** "1" for team 1. */
  side: string;
  time: number;
  eventValue: number;
}

/** What the live panels of some sports need. */
export interface PeriodsModel {
  totalAttempts: number;
  /** The points of each series, by its name. */
  periodsValues: Readonly<Record<string, readonly number[]>>;
  periodPointsHome: readonly number[] | null;
  periodPointsAway: readonly number[] | null;
}

const readTeamsValue = (map: JsonMap): TeamsValueStringModel => ({
  team1Value: asText(map.team1_value, '0'),
  team2Value: asText(map.team2_value, '0'),
});

const NO_STATS: GameStatsModel = {};
const NO_EVENTS: readonly LiveEventModel[] = [];

export function readStats(value: unknown): GameStatsModel {
  if (!isMap(value)) return NO_STATS;
  const stats: Record<string, TeamsValueStringModel> = {};
  for (const key in value) if (isMap(value[key])) stats[key] = readTeamsValue(value[key]);
  return stats;
}

/** How both sides stand. Cricket counts its runs by innings, and either side may have the first one. */
export function readScores(sportId: number, info: JsonMap, stats: GameStatsModel): [string, string] {
  if (sportId !== CRICKET) return [asText(info.score1), asText(info.score2)];
  const { score_set1: first, score_set2: second } = stats;
  if (!first) return ['', ''];
  const isAwayFirst = !Number.parseInt(first.team1Value, 10) && Number.parseInt(first.team2Value, 10) > 0;
  return isAwayFirst
    ? [second?.team1Value ?? '0', first.team2Value]
    : [first.team1Value, second?.team2Value ?? '0'];
}

/** "67" or "90+3", also of "67:23"; empty where the clock says nothing, as with "-1". */
export const readMinute = (value: unknown): string => /^\d+(?:\+\d+)?/.exec(asText(value))?.[0] ?? '';

/** For the text of a game: in play it can tell how that stands, "2:1, 67'", in place of a note. */
export const isScore = (text: string): boolean => /^\s*\d+\s*:\s*\d/.test(text);

export function readLiveEvents(value: unknown): readonly LiveEventModel[] {
  if (value === undefined) return NO_EVENTS;
  return asList(value)
    .filter(isMap)
    .map((map) => ({
      typeId: asText(map.type_id),
      currentMinute: asText(map.current_minute),
      side: asText(map.side),
      time: asInt(map.time),
      eventValue: asInt(map.event_value),
    }))
    .sort((a, b) => a.time - b.time);
}

const NO_PERIODS: PeriodsModel = {
  totalAttempts: 0,
  periodsValues: {},
  periodPointsHome: null,
  periodPointsAway: null,
};

const numbersIn = (value: unknown): number[] => asList(value).flatMap((entry) => aNumber(entry) ?? []);

export function readPeriods(info: JsonMap): PeriodsModel {
  const { total_attempts, periods_values, period_points_home, period_points_away } = info;
  if (!total_attempts && !periods_values && !period_points_home && !period_points_away) return NO_PERIODS;
  const series = Object.entries(asMap(periods_values));
  return {
    totalAttempts: asInt(total_attempts),
    periodsValues: Object.fromEntries(series.map(([name, points]) => [name, numbersIn(points)])),
    periodPointsHome: period_points_home ? numbersIn(period_points_home) : null,
    periodPointsAway: period_points_away ? numbersIn(period_points_away) : null,
  };
}
