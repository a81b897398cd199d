import type { BetTypeEnum } from '@/bets/bet_types';
import { OF_PLAYER } from '@/core/storage/of_player';
import type { KeptSelection } from '../data/held_selections';
import type { PredefinedMultiple } from '../domain/bet_item';

/** Where the multiple on the slip outlasts a reload. */
export const EXPRESS_KEY = `${OF_PLAYER}express`;

/** A ready-made bet that stands on the slip beside the player's own, with a stake of its own. */
export interface ExpressBetModel {
  betId: string;
  betType: BetTypeEnum;
  selections: readonly KeptSelection[];
  order: number;
  name: string | null;
  /** Until when it is on offer, in milliseconds; null where the back-end doesn't say. */
  expiresAt: number | null;
  predefined: PredefinedMultiple | null;
}
