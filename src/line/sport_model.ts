import { asFlag, asInt, asText, type JsonMap } from '@/core/json';

export interface SportModel {
  id: number;
  order: number;
  /** As the back-end writes it: "Soccer", "IceHockey". */
  alias: string;
  name: string;
  gamesCount: number;
}

export interface RegionModel {
  id: number;
  order: number;
  name: string;
  alias: string;
}

export interface CompetitionModel {
  id: number;
  order: number;
  name: string;
  bog: boolean;
  cloudAvailable: boolean;
}

const common = (map: JsonMap) => ({ id: asInt(map.id), order: asInt(map.order), name: asText(map.name) });

export const readSport = (map: JsonMap): SportModel => ({
  ...common(map),
  alias: asText(map.alias),
  // "game" is a number where only the count was asked for.
  gamesCount: asInt(map.count, asInt(map.game)),
});

export const readRegion = (map: JsonMap): RegionModel => ({ ...common(map), alias: asText(map.alias) });

export const readCompetition = (map: JsonMap): CompetitionModel => ({
  ...common(map),
  bog: asFlag(map.bog),
  cloudAvailable: asFlag(map.cloud_available),
});
