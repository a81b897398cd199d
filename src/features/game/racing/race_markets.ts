import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { isHorseRacingSport } from '@/line/game_facts';
import { isMatchBet, type MarketModel } from '@/line/market_model';
import { sortRacingEventsForGameView } from '@/line/racing_events';

export const getWinnerMarket = (markets: readonly MarketModel[]): MarketModel | undefined =>
  markets.find(({ type }) => type.toLowerCase() === 'winner');

/** A tab of a race: one market, or all duels together. */
export interface RaceTab {
  key: string;
  /** Null for the duels, whose title is the client's own. */
  name: string | null;
  markets: readonly MarketModel[];
}

export function getRaceTabs(markets: readonly MarketModel[]): RaceTab[] {
  const duels = markets.filter(isMatchBet);
  const tabs = markets
    .filter((market) => !isMatchBet(market))
    .map((market): RaceTab => ({ key: String(market.id), name: market.name, markets: [market] }));
  return duels.length > 0 ? [...tabs, { key: 'duels', name: null, markets: duels }] : tabs;
}

/** In the order in which a race is read. */
export const runnersOf = (game: GameCardModel, market: MarketModel): EventModel[] =>
  sortRacingEventsForGameView(market.events, isHorseRacingSport(game.sportId));

const MOST_EARLIER = 3;

/** What a runner stood at before, the oldest first. The price of now isn't one of them. */
export function earlierPrices(runner: EventModel, isHorseRace: boolean): number[] {
  const prices = runner.priceHistory.filter(({ isNonRunner }) => !isNonRunner).map(({ price }) => price);
  if (isHorseRace && prices.at(-1) === runner.price) prices.pop();
  return prices.slice(-MOST_EARLIER);
}
