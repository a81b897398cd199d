/*
 * Ties the widget's name to a function that imports its code on demand.
 */
import { type BlockEntries, high } from '@/navigation/blocks/blocks';

export const blocks: BlockEntries = {
  TournamentsWidget: high(227, () => import('./presentation/tournaments_block')),
};
