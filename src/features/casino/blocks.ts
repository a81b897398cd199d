/*
 * Names the casino's blocks for the pages that are built of blocks, each with a dynamic import, so
 * that its code is loaded apart from this table.
 */
import { Config } from '@/core/config/config';
import { type BlockEntries, high } from '@/navigation/blocks/blocks';
import { RecentGamesPlace } from './blocks/recent_games_place';

/**
 * A function, so that the setting is read when asked and not when the module loads.
 */
const isOpen = () => Config.isCasinoEnabled;

export const blocks: BlockEntries = {
  CasinoGamesWidget: high(190, () => import('./blocks/category_games_block'), { isOffered: isOpen }),
  AiPromotedGamesWidget: high(190, () => import('./blocks/recommended_games_block'), { isOffered: isOpen }),
  CasinoLastPlayedGames: high(
    () => (RecentGamesPlace.isKept() ? 190 : 0),
    () => import('./blocks/recent_games_block'),
    {
      // Guests are not offered this block, even with the casino enabled.
      isOffered: ({ isLoggedIn }) => isLoggedIn && isOpen(),
    },
  ),
  CasinoWinners: high(180, () => import('./wins/last_wins_block'), { isOffered: isOpen }),
};
