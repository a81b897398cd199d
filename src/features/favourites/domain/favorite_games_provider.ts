/*
 * Asks for the starred matches with their match winner market and leaves the rest to the base
 * class, whose feed it steers. The query is tied to the favourites, so it follows the stars as
 * they are set and removed.
 */
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { GamesBySportProvider } from '@/features/sportsbook/shared/games_by_sport_provider';
import { PREMATCH_GAMES } from '@/line/coming_games';
import { lineQuery, MATCH_WINNER } from '@/line/line_query';
import type { FavoritesProvider } from '../shared/favorites_provider';
import { toNumbers } from './to_numbers';

const favoriteSportGamesQuery = (ids: readonly number[]): OrbelRequest =>
  lineQuery('SUBS_FAVORITE_GAMES', PREMATCH_GAMES, () => ({
    game: { id: { '@in': ids } },
    sport: { type: { '@ne': 1 } },
    market: MATCH_WINNER,
  }));

/** The starred matches, each with the odds of its result. */
export class FavoriteGamesProvider extends GamesBySportProvider {
  /**
   * Ids that are no positive whole numbers never reach the query: of "12", "abc" and "0" only 12
   * is asked for.
   */
  constructor(orbel: Orbel, favorites: FavoritesProvider) {
    super(orbel);
    this.feed.changeWith(favorites, () => toNumbers(favorites.sportGameIds), favoriteSportGamesQuery);
  }
}

export const newFavoriteGames = (favorites: FavoritesProvider): FavoriteGamesProvider =>
  new FavoriteGamesProvider(OrbelSocket, favorites);
