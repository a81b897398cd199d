import type { GameCardModel } from '@/line/game_card_model';
import { isNotStarted } from '@/line/game_facts';

const FOOTBALL = 1;

export const hasStatistics = (game: GameCardModel): boolean =>
  game.sportId === FOOTBALL && game.isLive && !isNotStarted(game);

export const utilityText = ({ addInfoName, textInfo }: GameCardModel): string =>
  addInfoName || textInfo || '';

/** What lies below the bar comes to rest under it. */
export const utilityHeight = (game: GameCardModel): number =>
  (utilityText(game) ? 40 : 0) + (hasStatistics(game) ? 14 : 0);
