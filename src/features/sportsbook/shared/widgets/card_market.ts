import type { GameCardModel } from '@/line/game_card_model';
import { getPrioritizedMarketIndex } from '@/line/market_model';

/** Where the market stands whose odds a card shows: the first one where none has two or three prices. */
export const cardMarketIndex = ({ market }: Pick<GameCardModel, 'market'>): number =>
  Math.max(0, getPrioritizedMarketIndex(market));
