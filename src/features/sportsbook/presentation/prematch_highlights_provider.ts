/*
 * Provides the popular matches as a list of games. The query is fixed, so the constructor opens it
 * at once and users need no call of their own, unlike with PrematchGamesProvider.
 */
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { popularMatchesQuery } from '../data/popular_matches_query';
import { GamesProvider } from '../shared/games_provider';

/** The games that the partner promotes. */
export class PrematchHighlightsProvider extends GamesProvider {
  constructor(orbel: Orbel) {
    super(orbel);
    this.feed.open(popularMatchesQuery());
  }
}

locator.register(PrematchHighlightsProvider, () => new PrematchHighlightsProvider(OrbelSocket), 'client');
