import type { BlockEntries } from '@/features/home/shared/blocks';
import { Block as LiveGamesWidget } from './presentation/blocks/live_games_block';
import { Block as PopularMatches } from './presentation/blocks/popular_matches_block';

export const blocks: BlockEntries = {
  // They come with the first file: prices are what the first screen is opened for.
  LiveGamesWidget: async () => ({ Block: LiveGamesWidget }),
  PopularMatches: async () => ({ Block: PopularMatches }),
  TodayBets: () => import('./presentation/blocks/today_bets_block'),
};
