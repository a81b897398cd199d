import { RequestSystem } from '@/core/http/request_system';
import { asInt, asList, asMap, asText, aWholePart, isMap, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';
import { GREYHOUNDS } from '@/line/game_facts';

/** Where the cards of races lie. Other hosts must allow requests from this one. */
const HOST: string = import.meta.env.VITE_RACE_CARDS || '/';

/** Horses and greyhounds have cards, trotters have none. */
export const hasRaceCard = (sportId: number): boolean => sportId === 31 || sportId === GREYHOUNDS;

/** What the race-card service knows of a runner. */
export interface SelectionModel {
  name: string;
  runnerNum: number;
  lastRunDays: number;
  age: number;
  weightStones: number;
  weightPounds: number;
  formFigures: string;
  /** "CD": has won on this course and over this distance. */
  raceHistoryStat: readonly string[];
  jockeyName: string;
  jockeyAllowance: number;
  /** The address of a picture of the silks. */
  jockeyColours: string;
  trainerName: string;
}

export interface UpcomingRaceModel {
  title: string;
  distanceText: string;
  /** By place. */
  prizes: readonly number[];
  selections: readonly SelectionModel[];
}

export const NO_RACE_CARD: UpcomingRaceModel = { title: '', distanceText: '', prizes: [], selections: [] };

/** Field by field: one odd value must not cost the whole card. */
function readSelection(map: JsonMap): SelectionModel {
  const jockey = asMap(map.jockeyInfo);
  return {
    name: asWords(map.name),
    runnerNum: asInt(map.runnerNum),
    lastRunDays: asInt(map.lastRunDays),
    age: asInt(map.age),
    weightStones: asInt(map.weightStones),
    weightPounds: asInt(map.weightPounds),
    formFigures: asText(map.formFigures),
    raceHistoryStat: [
      ...new Set(asList(map.raceHistoryStat).flatMap((stat) => asText(asMap(stat).type) || [])),
    ],
    jockeyName: asWords(jockey.name),
    jockeyAllowance: asInt(jockey.allowancePounds),
    jockeyColours: /^https?:\/\//.test(asText(jockey.coloursFilename)) ? asText(jockey.coloursFilename) : '',
    trainerName: asWords(asMap(map.trainerInfo).name),
  };
}

export function readRaceCard(body: unknown): UpcomingRaceModel {
  const map = asMap(body);
  return {
    title: asWords(map.title),
    distanceText: asWords(map.distanceText),
    prizes: asList(map.prizes).map((prize) => aWholePart(asMap(prize).amount) ?? 0),
    selections: asList(map.selections).filter(isMap).map(readSelection),
  };
}

/** The card of a race, empty where the race has none. Null while the service doesn't say whether there is one. */
export async function fetchGameInfo(gameId: number): Promise<UpcomingRaceModel | null> {
  const { data, statusCode } = await RequestSystem.get(`${HOST}rc/${gameId}.json`, { decoder: readRaceCard });
  return data ?? (statusCode === 404 ? NO_RACE_CARD : null);
}
