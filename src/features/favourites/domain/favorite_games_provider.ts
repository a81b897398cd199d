import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { GamesBySportProvider } from '@/features/sportsbook/shared/games_by_sport_provider';
import type { LineStatus } from '@/line/line_feed';
import { lineQuery, MATCH_WINNER, PREMATCH_GAMES } from '@/line/line_query';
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
  private ids = '';

  constructor(
    orbel: Orbel,
    private readonly favorites: FavoritesProvider,
  ) {
    super(orbel);
    this.own(favorites.addListener(() => this.takeIds()));
    this.takeIds();
  }

  /** Nobody has to be asked for none. */
  override get status(): LineStatus {
    return this.ids ? super.status : this.favorites.status;
  }

  override readonly retry = (): void => (this.ids ? this.feed.retry() : this.favorites.retry());

  private takeIds(): void {
    const ids = toNumbers(this.favorites.sportGameIds);
    if (String(ids) === this.ids) return this.notifyListeners();
    this.ids = String(ids);
    if (ids.length) this.feed.change(favoriteSportGamesQuery(ids));
    else this.feed.close();
  }
}

export const newFavoriteGames = (favorites: FavoritesProvider): FavoriteGamesProvider =>
  new FavoriteGamesProvider(OrbelSocket, favorites);
