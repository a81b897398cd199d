import { type BlockEntries, high } from '@/navigation/blocks/blocks';

export const blocks: BlockEntries = {
  TournamentsWidget: high(188, () => import('./presentation/tournaments_block')),
};
