import { asFlag, asInt, asList, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { scoreFromHome } from '@/core/language/sides';
import { asWords } from '@/core/words';
import { GREYHOUNDS } from './game_facts';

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
  sportId: number;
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
  sportId: number;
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

/** What tells how a selection can be bet on. Placed bets know only a part of it. */
export type SelectionOffer = Pick<EventModel, 'name' | 'spEnabled'> &
  Partial<Pick<EventModel, 'type' | 'sportId' | 'isNonRunner'>>;

/**
 * The favourite of a race, whoever that will be. Its name may be translated, its type never is. Bets on it are made at
 * the starting price: whatever price the back-end writes, it is none.
 */
export const isFavourite = ({ type, name }: Pick<SelectionOffer, 'type' | 'name'>): boolean =>
  (type || name).toLowerCase().includes('favourite');

/** A price of 1 wins nothing: with it, back-ends close a selection for a while, as others do with 0. */
export function readPrice(value: unknown): number {
  const price = asNumber(value);
  return price > 1 ? price : Math.min(price, 0);
}

export const readEvent = (map: JsonMap, context: EventContext): EventModel => ({
  id: asInt(map.id),
  order: asInt(map.order),
  originalOrder: asInt(map.original_order),
  status: asInt(map.status),
  type: asText(map.type),
  type1: asText(map.type_1),
  typeId: asInt(map.type_id),
  name: asWords(map.name),
  price: isFavourite({ type: asText(map.type), name: asText(map.name) }) ? 0 : readPrice(map.price),
  base: asNumber(map.base, null),
  homeValue: asInt(map.home_value, null),
  awayValue: asInt(map.away_value, null),
  displayColumn: asInt(map.display_column),
  isNonRunner: asFlag(map.nonrunner),
  spEnabled: asFlag(map.sp_enabled),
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
    sportId: 0,
    regionId: 0,
    availableForBetbuilder: false,
    team1RegName: null,
    team2RegName: null,
  },
);

/** Whether a selection can be had at its starting price. Only horses need a mark for that. */
export const hasStartingPrice = (selection: SelectionOffer): boolean =>
  !selection.isNonRunner &&
  (selection.spEnabled || selection.sportId === GREYHOUNDS || isFavourite(selection));

/** The price of a selection: -1 where it is only made at the start, null where there is none. */
export function offeredPrice(event: EventModel): number | null {
  if (event.price > 0) return event.price;
  return hasStartingPrice(event) ? -1 : null;
}

const LEFT_TO_RIGHT = '\u200e';

/** Keeps the sign of a line before its number, also behind a name that runs from right to left. */
export const signedLine = (line: unknown): string =>
  String(line).replace(/^[-+]/, (sign) => LEFT_TO_RIGHT + sign);

/** The name of a selection as players read it: "Over (2.5)", "Home (-1.0)"; the name alone where there is no line. */
export function nameWithBase({ name, base }: EventModel): string {
  if (base === null) return scoreFromHome(name);
  return `${scoreFromHome(name)} (${signedLine(Number.isInteger(base) ? base.toFixed(1) : base)})`;
}
