/*
 * Ties page names to modules that are imported when the page is needed, and declares the arguments
 * of each; the two team pages belong to the sport product.
 */
import { ofProduct, type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    FavoritesPage: () => void;
    FavoriteTeamsGamesPage: (args?: { teamId?: number }) => void;
    MyTeamsSheet: () => void;
  }
}

export const pages: PageEntries = {
  FavoritesPage: reopened(() => import('./presentation/favorites_page')),
  ...ofProduct('sport', {
    FavoriteTeamsGamesPage: reopened(() => import('./teams/favorite_teams_games_page')),
    MyTeamsSheet: () => import('./teams/my_teams_sheet'),
  }),
};
