import { asFlag, asInt, asList, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';

export interface PriceHistoryModel {
  isNonRunner: boolean;
  price: number;
}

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
  /** The earlier prices of a runner, oldest first. */
  priceHistory: readonly PriceHistoryModel[];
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

const NO_HISTORY: readonly PriceHistoryModel[] = [];

const readHistory = (extraInfo: JsonMap): readonly PriceHistoryModel[] =>
  asList(extraInfo.PriceHistory)
    .filter(isMap)
    .map((entry) => ({ isNonRunner: asFlag(entry.IsNonRunner), price: asNumber(entry.Price) }));

export const readEvent = (map: JsonMap, context: EventContext): EventModel => ({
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
  priceHistory: map.extra_info === undefined ? NO_HISTORY : readHistory(asMap(map.extra_info)),
  // At the end: fields written behind a spread cost a hundred times as much, for every selection of the line.
  ...context,
});

/** Stands in a market's grid where a row has no selection for a column. */
export const EMPTY_EVENT: EventModel = readEvent(
  {},
  {
    marketId: 0,
    marketOrder: 0,
    gameId: 0,
    regionId: 0,
    availableForBetbuilder: false,
    team1RegName: null,
    team2RegName: null,
  },
);

/** The favourite of a race, whoever that will be. */
export const isFavourite = ({ name }: Pick<EventModel, 'name'>): boolean =>
  name.toLowerCase().includes('favourite');

const LEFT_TO_RIGHT = '\u200e';

/** Keeps the sign of a line before its number, also behind a name that runs from right to left. */
export const signedLine = (line: unknown): string =>
  String(line).replace(/^[-+]/, (sign) => LEFT_TO_RIGHT + sign);

/** "Over (2.5)", "Home (-1.0)"; the name alone where there is no line. */
export function nameWithBase({ name, base }: EventModel): string {
  if (base === null) return name;
  return `${name} (${signedLine(Number.isInteger(base) ? base.toFixed(1) : base)})`;
}
