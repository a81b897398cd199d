import { type EventModel, isFavourite } from './event_model';
import type { MarketModel } from './market_model';

type Events = readonly EventModel[];

const byOriginalOrder = (a: EventModel, b: EventModel) => a.originalOrder - b.originalOrder;

export const sortByOriginalOrder = (events: Events): EventModel[] => [...events].sort(byOriginalOrder);

export const sortByPrice = (events: Events, { removeNonPrice = true } = {}): EventModel[] =>
  events
    .filter(({ price }) => price > 0 || !removeNonPrice)
    .sort((a, b) => a.price - b.price || byOriginalOrder(a, b));

/** The order of a race on its page: the runners by price, the bets on whoever is favourite, the non-runners. */
export function sortRacingEventsForGameView(
  events: Events,
  isHorseRacing: boolean,
  { includeFavorites = true } = {},
): EventModel[] {
  const sorted = sortByOriginalOrder(events);
  if (!isHorseRacing) return sorted;
  return [
    ...sortByPrice(
      events.filter((event) => !isFavourite(event) && !event.isNonRunner),
      { removeNonPrice: false },
    ),
    ...sorted.filter(
      (event) => includeFavorites && isFavourite(event) && event.spEnabled && !event.isNonRunner,
    ),
    ...sorted.filter((event) => event.isNonRunner),
  ];
}

/** The selections that stand for a race on a small card. While none has a price, the first runners do. */
export function filterEventsForRacing(
  { events }: Pick<MarketModel, 'events'>,
  isHorseRacing: boolean,
  { includeFavorites = false, limit = 3, removeNonPrice = true } = {},
): EventModel[] {
  const runners = sortRacingEventsForGameView(events, isHorseRacing, { includeFavorites });
  const cheapest = sortByPrice(runners, { removeNonPrice }).slice(0, limit);
  return cheapest.some(({ price }) => price !== 0) ? cheapest : sortByOriginalOrder(runners).slice(0, limit);
}
