import type { GameCardModel } from '@/line/game_card_model';

interface Props {
  model: GameCardModel;
  searchText?: string;
}

/** For the parts of a card that a new price leaves as they are: names, scores and time. */
export function exceptMarkets(old: Props, next: Props): boolean {
  for (const name in next.model) {
    const key = name as keyof GameCardModel;
    if (key !== 'market' && old.model[key] !== next.model[key]) return false;
  }
  return old.searchText === next.searchText;
}
