import { asInt, asText, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';

/** Which side of the line a list shows. */
export type SportType = 'sport' | 'eSport';

export interface SportModel {
  id: number;
  order: number;
  /** As the back-end writes it: "Soccer", "IceHockey". */
  alias: string;
  name: string;
  gamesCount: number;
}

export const readSport = (map: JsonMap): SportModel => ({
  id: asInt(map.id),
  order: asInt(map.order),
  alias: asText(map.alias),
  name: asWords(map.name),
  // "game" is a number where only the count was asked for.
  gamesCount: asInt(map.count, asInt(map.game)),
});

const ESPORTS: readonly number[] = [
  ...[71, 73, 74, 75, 76, 77, 78, 79, 80, 81, 82, 83, 84, 85, 139, 144, 156, 157, 158, 169],
  ...[215, 185, 240, 260, 120, 208],
];

export const getOnlyEsportsIds = (): readonly number[] => ESPORTS;

export const isEsport = (sportId: number): boolean => ESPORTS.includes(sportId);
