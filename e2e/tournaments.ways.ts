/*
 * Opens the tournament page with the id and the product in its address.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  TournamentDetailsPage: (_, open) => open('TournamentDetailsPage?id=7101&product=2'),
};
