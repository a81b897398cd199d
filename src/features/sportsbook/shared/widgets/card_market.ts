import { offeredPrice } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { isRacingSport } from '@/line/game_facts';
import { getPrioritizedMarketIndex, type MarketModel } from '@/line/market_model';

const MOST_PRICES = 3;

const isOpen = ({ events }: MarketModel): boolean => events.some((event) => offeredPrice(event) !== null);

/**
 * Where the market stands whose odds a card shows; -1 where each has more prices than there is room for, as in golf. Of
 * a race, the card has the best runners alone. `first`: how many of the markets the card can choose from.
 */
export function cardMarketIndex(
  { market, sportId }: Pick<GameCardModel, 'market' | 'sportId'>,
  first = market.length,
): number {
  if (isRacingSport(sportId)) return 0;
  const choice = market.slice(0, first);
  const best = getPrioritizedMarketIndex(choice);
  const index = best < 0 ? choice.findIndex(({ events }) => events.length <= MOST_PRICES) : best;
  const chosen = market[index];
  if (!chosen || isOpen(chosen)) return index;
  // Bookmakers can close a market for good, and open the same one beside it.
  const twin = market.findIndex(
    (own) => own.type === chosen.type && own.displayKey === chosen.displayKey && isOpen(own),
  );
  return twin < 0 ? index : twin;
}
