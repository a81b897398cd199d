import { BetTypeEnum } from '@/bets/bet_types';
import { ordersCount } from '@/bets/figures/bet_lines';
import type { EventModel } from '@/line/event_model';

/** The first two of a race, or the first three. */
export const ForecastType = { forecast: { length: 2 }, tricast: { length: 3 } } as const;
export type ForecastType = keyof typeof ForecastType;

/** Where a runner is to come in. */
export type RacingForecastBetType = 'first' | 'second' | 'third' | 'any';

const PLACES: readonly RacingForecastBetType[] = ['first', 'second', 'third'];

export const forecastTitleKeys: Record<RacingForecastBetType, string> = {
  first: 'RACING.FORECAST.BET_TYPE.1_ST.TITLE',
  second: 'RACING.FORECAST.BET_TYPE.2_ND.TITLE',
  third: 'RACING.FORECAST.BET_TYPE.3_RD.TITLE',
  any: 'RACING.FORECAST.BET_TYPE.ANY.TITLE',
};

export const columnsOf = (type: ForecastType): RacingForecastBetType[] => [
  ...PLACES.slice(0, ForecastType[type].length),
  'any',
];

/** Ids of runners: either one for each place, or any number in the order in which they were picked. */
export type ForecastPicks = Readonly<Record<RacingForecastBetType, readonly number[]>>;

export const NO_PICKS: ForecastPicks = { first: [], second: [], third: [], any: [] };

/** Taps a runner's button in a column. Picks for a place and for any place never stand side by side. */
export function pickRunner(picks: ForecastPicks, id: number, column: RacingForecastBetType): ForecastPicks {
  const without = (ids: readonly number[]) => ids.filter((other) => other !== id);
  if (picks[column].includes(id)) return { ...picks, [column]: without(picks[column]) };
  if (column === 'any') return { ...NO_PICKS, any: [...picks.any, id] };
  const { first, second, third } = picks;
  return { first: without(first), second: without(second), third: without(third), any: [], [column]: [id] };
}

/** The picked runners, in the order of the bet. */
export const pickedIds = ({ first, second, third, any }: ForecastPicks): number[] => [
  ...first,
  ...second,
  ...third,
  ...any,
];

export const isValidToPlaceBet = (type: ForecastType, picks: ForecastPicks): boolean =>
  picks.any.length >= ForecastType[type].length ||
  PLACES.slice(0, ForecastType[type].length).every((place) => picks[place].length > 0);

/** How many runners are still to be picked. */
export const countMissing = (type: ForecastType, picks: ForecastPicks): number =>
  isValidToPlaceBet(type, picks) ? 0 : ForecastType[type].length - pickedIds(picks).length;

/** How many bets it takes: every order of the places that the runners can come in. */
export function countCombinations(type: ForecastType, { any }: ForecastPicks): number {
  const { length } = ForecastType[type];
  return any.length < length ? 1 : ordersCount(any.length, length);
}

export function getForecastBetType(type: ForecastType, { any }: ForecastPicks): BetTypeEnum {
  if (type === 'tricast')
    return any.length < 3 ? BetTypeEnum.straightTricast : BetTypeEnum.combinationTricast;
  if (any.length < 2) return BetTypeEnum.straightForecast;
  return any.length === 2 ? BetTypeEnum.reverseForecast : BetTypeEnum.combinationForecast;
}

/** The picks without runners that stay away or have left the line: they can't be bet on. */
export function withoutNonRunners(picks: ForecastPicks, runners: readonly EventModel[]): ForecastPicks {
  const running = new Set(runners.filter(({ isNonRunner }) => !isNonRunner).map(({ id }) => id));
  if (runners.length === 0 || pickedIds(picks).every((id) => running.has(id))) return picks;
  const left = (ids: readonly number[]) => ids.filter((id) => running.has(id));
  return {
    first: left(picks.first),
    second: left(picks.second),
    third: left(picks.third),
    any: left(picks.any),
  };
}
