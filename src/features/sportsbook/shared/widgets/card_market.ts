import type { GameCardModel } from '@/line/game_card_model';
import { isRacingSport } from '@/line/game_facts';
import { getPrioritizedMarketIndex } from '@/line/market_model';

const MOST_PRICES = 3;

/**
 * Where the market stands whose odds a card shows; -1 where each has more prices than there is room for, as in golf. Of
 * a race, the card has the best runners alone.
 */
export function cardMarketIndex({ market, sportId }: Pick<GameCardModel, 'market' | 'sportId'>): number {
  if (isRacingSport(sportId)) return 0;
  const index = getPrioritizedMarketIndex(market);
  return index < 0 ? market.findIndex(({ events }) => events.length <= MOST_PRICES) : index;
}
