import type { BetTypeEnum } from '@/bets/bet_types';
import type { KeptSelection } from '../data/held_selections';
import type { PredefinedMultiple } from '../domain/bet_item';

/** A ready-made bet that stands on the slip beside the player's own, with a stake of its own. */
export interface ExpressBetModel {
  betId: string;
  betType: BetTypeEnum;
  selections: readonly KeptSelection[];
  order: number;
  name: string | null;
  predefined: PredefinedMultiple | null;
}
