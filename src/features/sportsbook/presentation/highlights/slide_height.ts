import type { GameCardModel } from '@/line/game_card_model';

/** One height for all cards of a carousel: without a line to spare where none of them has more to say. */
export const slideHeight = (games: readonly (GameCardModel | undefined)[]): number =>
  games.some((game) => game?.textInfo || game?.percentage) ? 196 : 174;
