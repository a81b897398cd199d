/*
 * Adds the two tournament pages to the navigation: the merged interface types the arguments of
 * each name, and the entries keep each page's import behind a function.
 */
import { type PageEntries, reopened } from '@/navigation/pages';
import type { ProductTypeId } from './domain/tournament_model';

declare module '@/navigation/pages' {
  interface Pages {
    TournamentsPage: (args?: { product?: ProductTypeId }) => void;
    TournamentDetailsPage: (args: { id: number; product: ProductTypeId }) => void;
  }
}

export const pages: PageEntries = {
  TournamentsPage: reopened(() => import('./presentation/tournaments_page')),
  TournamentDetailsPage: reopened(() => import('./presentation/tournament_details_page'), 'id', 'product'),
};
