import { asFlag, asInt, asNumber, asText, type JsonMap } from '@/core/json';

/** One selection: a price that can be put on the bet slip. */
export interface EventModel {
  id: number;
  order: number;
  originalOrder: number;
  marketId: number;
  marketOrder: number;
  gameId: number;
  regionId: number;
  /** How the price moved in the last step: 1 risen, -1 fallen, 0 neither. */
  status: number;
  type: string;
  type1: string;
  typeId: number;
  name: string;
  price: number;
  base: number | null;
  homeValue: number | null;
  awayValue: number | null;
  /** From 1; 0 where the market has no columns. */
  displayColumn: number;
  isNonRunner: boolean;
  availableForBetbuilder: boolean;
  team1RegName: string | null;
  team2RegName: string | null;
  spEnabled: boolean;
  ewAllowed: boolean;
}

/** What a selection takes from the market and the game around it. */
export interface EventContext {
  marketId: number;
  marketOrder: number;
  gameId: number;
  regionId: number;
  availableForBetbuilder: boolean;
  team1RegName: string | null;
  team2RegName: string | null;
}

export const readEvent = (map: JsonMap, context: EventContext): EventModel => ({
  ...context,
  id: asInt(map.id),
  order: asInt(map.order),
  originalOrder: asInt(map.original_order),
  status: asInt(map.status),
  type: asText(map.type),
  type1: asText(map.type_1),
  typeId: asInt(map.type_id),
  name: asText(map.name),
  price: asNumber(map.price),
  base: asNumber(map.base, null),
  homeValue: asInt(map.home_value, null),
  awayValue: asInt(map.away_value, null),
  displayColumn: asInt(map.display_column),
  isNonRunner: map.nonrunner === 1,
  spEnabled: map.sp_enabled === 1,
  ewAllowed: asFlag(map.ew_allowed),
});
