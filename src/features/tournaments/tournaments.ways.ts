/*
 * Opens the details page directly, with a fixed id and product.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  TournamentDetailsPage: (_, open) => open('TournamentDetailsPage?id=7101&product=2'),
};
