import { type BlockEntries, high } from '@/features/home/shared/blocks';

export const blocks: BlockEntries = {
  FeaturedGames: high(272, () => import('./presentation/blocks/featured_games_block')),
  PopularMatches: high(640, () => import('./presentation/blocks/popular_matches_block')),
  UpcomingMatches: high(306, () => import('./presentation/blocks/upcoming_matches_block')),
  PopularCompetitions: high(240, () => import('./presentation/blocks/popular_competitions_block')),
  BoostedBets: high(244, () => import('./presentation/blocks/boosted_bets_block')),
  SportsbookMainWidget: high(400, () => import('./presentation/blocks/sportsbook_main_block')),
  TodayBets: high(900, () => import('./presentation/blocks/today_bets_block')),
};
