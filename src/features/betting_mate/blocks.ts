/*
 * Offers the assistant's block to logged-in players where sport is enabled, and loads it on
 * demand.
 */
import { Config } from '@/core/config/config';
import { type BlockEntries, high } from '@/navigation/blocks/blocks';

export const blocks: BlockEntries = {
  BettingMateWidget: high(332, () => import('./presentation/betting_mate_block'), {
    isOffered: ({ isLoggedIn }) => isLoggedIn && Config.isSportEnabled,
  }),
};
