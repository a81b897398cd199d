import type { GameCardModel } from '@/line/game_card_model';

interface Props {
  model: GameCardModel;
  searchText?: string;
}

/** For the parts of a card that a new price leaves as they are: names, scores and time. */
export const exceptMarkets = (old: Props, next: Props): boolean =>
  old.searchText === next.searchText &&
  Object.entries(next.model).every(
    ([key, value]) => key === 'market' || old.model[key as keyof GameCardModel] === value,
  );
