/*
 * Lists the blocks of the sportsbook by name, each with its height and an import that fetches its
 * code when called. All of them go through ofSport, so none is offered where sport is off.
 */
import { Config } from '@/core/config/config';
import { type BlockEntries, type BlockEntry, high } from '@/navigation/blocks/blocks';

/**
 * The config is read inside a function, at each question, and not once when the list is built.
 */
const ofSport = (height: number, load: BlockEntry) =>
  high(height, load, { isOffered: () => Config.isSportEnabled });

export const blocks: BlockEntries = {
  FeaturedGames: ofSport(272, () => import('./presentation/blocks/featured_games_block')),
  FeaturedQuickGames: ofSport(80, () => import('./presentation/swipe_bets/swipe_bets_block')),
  PopularMatches: ofSport(640, () => import('./presentation/blocks/popular_matches_block')),
  UpcomingMatches: ofSport(306, () => import('./presentation/blocks/upcoming_matches_block')),
  PopularCompetitions: ofSport(240, () => import('./presentation/blocks/popular_competitions_block')),
  BoostedBets: ofSport(244, () => import('./presentation/blocks/boosted_bets_block')),
  SportsbookMainWidget: ofSport(400, () => import('./presentation/blocks/sportsbook_main_block')),
  TodayBets: ofSport(900, () => import('./presentation/blocks/today_bets_block')),
};
