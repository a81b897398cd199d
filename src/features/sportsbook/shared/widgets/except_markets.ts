import type { GameCardModel } from '@/line/game_card_model';

interface Props {
  model: GameCardModel;
  searchText?: string;
}

/** Whether nothing but markets has changed: names, scores and time of a card aren't drawn anew for a price. */
export function exceptMarkets(old: Props, next: Props): boolean {
  for (const name in next.model) {
    const key = name as keyof GameCardModel;
    if (key !== 'market' && old.model[key] !== next.model[key]) return false;
  }
  return old.searchText === next.searchText;
}
