import type { BlockEntries } from '@/features/home/shared/blocks';

export const blocks: BlockEntries = {
  LiveGamesWidget: () => import('./presentation/blocks/live_games_block'),
  PopularMatches: () => import('./presentation/blocks/popular_matches_block'),
  TodayBets: () => import('./presentation/blocks/today_bets_block'),
};
