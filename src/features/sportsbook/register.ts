import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { locator } from '@/init/locator';
import type { SportType } from '@/line/sport_model';
import { SportOrderingHelper } from '@/line/sport_ordering_helper';
import { BasicTodayBetsProvider } from './presentation/basic_today_bets_provider';
import { FilterSportProvider } from './presentation/filter_sport_provider';
import { type LiveGamesOptions, LiveGamesProvider } from './presentation/live_games_provider';
import { PrematchGamesProvider } from './presentation/prematch_games_provider';
import { PrematchHighlightsProvider } from './presentation/prematch_highlights_provider';
import { PrematchLeagueProvider } from './presentation/prematch_league_provider';

/** For pages that show other sports or fewer games than all: `<Provide type={LiveGamesProvider} create={…}>`. */
export const newLiveGames = (options?: LiveGamesOptions): LiveGamesProvider =>
  new LiveGamesProvider(OrbelSocket, locator.get(SportOrderingHelper), options);

export const newPrematchLeagues = (sportType?: SportType): PrematchLeagueProvider =>
  new PrematchLeagueProvider(OrbelSocket, locator.get(SportOrderingHelper), sportType);

export const newTodayBets = (limitPerSport?: number): BasicTodayBetsProvider =>
  new BasicTodayBetsProvider(OrbelSocket, limitPerSport);

export function register(): void {
  // It hears the player's order whenever that comes.
  locator.register(SportOrderingHelper, () => new SportOrderingHelper(OrbelSocket), { eager: true });
  locator.register(LiveGamesProvider, newLiveGames);
  locator.register(PrematchLeagueProvider, newPrematchLeagues);
  locator.register(PrematchGamesProvider, () => new PrematchGamesProvider(OrbelSocket));
  locator.register(PrematchHighlightsProvider, () => new PrematchHighlightsProvider(OrbelSocket));
  locator.register(BasicTodayBetsProvider, newTodayBets);
  locator.register(FilterSportProvider, () => new FilterSportProvider());
}
