import { type EventModel, isFavourite } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { isHorseRacingSport } from '@/line/game_facts';
import { isMatchBet, type MarketModel } from '@/line/market_model';
import { isOff } from '@/line/open_races';
import { sortByOriginalOrder, sortRacingEventsForGameView } from '@/line/racing_events';

export const getWinnerMarket = (markets: readonly MarketModel[]): MarketModel | undefined =>
  markets.find(({ type }) => type.toLowerCase() === 'winner');

/** Why a race takes no bets. `isGone`: the line doesn't have it any more. */
export function closedKey(game: GameCardModel, isGone = false): string {
  if (isOff(game)) return 'RACING.MARKET.CLOSED.TITLE';
  return isGone ? 'GAME_VIEW.RACE_TAKEN_OFF_TITLE' : 'SPORT.GAME_CARD.SUSPENDED_BETS';
}

/** A tab of a race: one market, or all duels together. */
export interface RaceTab {
  key: string;
  /** Null where the title is the client's own. */
  name: string | null;
  markets: readonly MarketModel[];
}

/** A forecast is made of the runners of the winner market. */
export function getRaceTabs({
  market: markets,
  isForecastAvailable,
  isTricastAvailable,
}: GameCardModel): RaceTab[] {
  const duels = markets.filter(isMatchBet);
  const tabs = markets
    .filter((market) => !isMatchBet(market))
    .map((market): RaceTab => ({ key: String(market.id), name: market.name, markets: [market] }));
  const winner = getWinnerMarket(markets);
  const ofWinner = (key: RaceTab['key']): RaceTab => ({ key, name: null, markets: winner ? [winner] : [] });
  return [
    ...tabs,
    ...(duels.length > 0 ? [{ key: 'duels', name: null, markets: duels }] : []),
    ...(isForecastAvailable && winner ? [ofWinner('forecast')] : []),
    ...(isTricastAvailable && winner ? [ofWinner('tricast')] : []),
  ];
}

/** The runners of a market, in the order in which players read a race. */
export const runnersOf = (game: GameCardModel, market: MarketModel): EventModel[] =>
  sortRacingEventsForGameView(market.events, isHorseRacingSport(game.sportId));

/**
 * A runner's number where no card tells it: its place in the order of the course, whatever order a list has. A runner
 * that stays away keeps its number.
 */
export function numberOf({ name, marketId }: EventModel, markets: readonly MarketModel[]): number {
  // A duel knows two runners only.
  for (const market of [getWinnerMarket(markets), markets.find(({ id }) => id === marketId)]) {
    const runners = market?.events.filter((event) => !isFavourite(event)) ?? [];
    const index = sortByOriginalOrder(runners).findIndex((runner) => runner.name === name);
    if (index >= 0) return index + 1;
  }
  return 0;
}

const isAlike = (a: EventModel, b: EventModel): boolean =>
  a.id === b.id && a.isNonRunner === b.isNonRunner && a.price > 0 === b.price > 0;

/**
 * Prices move until the race is off, and the runners of `last` don't change places for that: none slips under the
 * finger that aims at another.
 */
export function keepOrder(
  runners: readonly EventModel[],
  last: readonly EventModel[],
): readonly EventModel[] {
  const kept = last.flatMap((before) => runners.find((runner) => isAlike(runner, before)) ?? []);
  return kept.length === runners.length && kept.length === last.length ? kept : runners;
}

const MOST_EARLIER = 3;

/** The earlier prices of a runner, the oldest first, without the present one. */
export function earlierPrices(runner: EventModel, isHorseRace: boolean): number[] {
  const prices = runner.priceHistory.filter(({ isNonRunner }) => !isNonRunner).map(({ price }) => price);
  if (isHorseRace && prices.at(-1) === runner.price) prices.pop();
  return prices.slice(-MOST_EARLIER);
}
