import { type EventModel, isFavourite } from './event_model';
import type { MarketModel } from './market_model';

type Events = readonly EventModel[];

const byOriginalOrder = (a: EventModel, b: EventModel) => a.originalOrder - b.originalOrder;

export const sortByOriginalOrder = (events: Events): EventModel[] => [...events].sort(byOriginalOrder);

const sortByPrice = (events: Events, { removeNonPrice = true } = {}): EventModel[] =>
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

/** The selections for a race on a small card: the lowest prices, or the first runners while none has a price. */
export function filterEventsForRacing(
  { events }: Pick<MarketModel, 'events'>,
  isHorseRacing: boolean,
  { includeFavorites = false, limit = 3, removeNonPrice = true } = {},
): EventModel[] {
  const runners = sortRacingEventsForGameView(events, isHorseRacing, { includeFavorites });
  const cheapest = sortByPrice(runners, { removeNonPrice }).slice(0, limit);
  if (cheapest.some(({ price }) => price !== 0)) return cheapest;
  return sortByOriginalOrder(runners.filter(({ isNonRunner }) => !isNonRunner)).slice(0, limit);
}

/**
 * The runners of a card that is on screen: those of `last`, each in its place, so that none slips under the finger that
 * aims at another. Where one doesn't run any more, or when the card is new, the best of the others comes. A runner of
 * `chosen` is always there.
 */
export function keepRunners(
  all: Events,
  best: Events,
  last: readonly number[],
  chosen: (event: EventModel) => boolean,
): readonly EventModel[] {
  const kept = last.map((id) => all.find((event) => event.id === id && !event.isNonRunner));
  const others = best.filter((event) => !kept.includes(event));
  const places = best.map((_, place) => kept[place] ?? others.shift()).filter((event) => event !== undefined);
  for (const event of all) {
    if (!chosen(event) || places.includes(event)) continue;
    const free = places.findLastIndex((other) => !chosen(other));
    if (free >= 0) places[free] = event;
  }
  return places;
}
