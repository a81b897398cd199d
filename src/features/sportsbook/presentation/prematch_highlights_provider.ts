import type { Orbel } from '@/core/orbel/orbel_hub';
import { popularMatchesQuery } from '../data/popular_matches_query';
import { GamesProvider } from './games_provider';

/** The games that the partner promotes. */
export class PrematchHighlightsProvider extends GamesProvider {
  constructor(orbel: Orbel) {
    super(orbel);
    this.feed.open(popularMatchesQuery());
  }
}
