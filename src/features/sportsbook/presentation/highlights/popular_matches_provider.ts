import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { BoostedSelectionsProvider, boostedMatchesQuery } from '@/line/boosted_selections_provider';
import type { LineStatus } from '@/line/line_feed';
import { MAIN_MARKETS } from '@/line/line_query';
import { promotedGamesQuery } from '../../data/highlight_queries';
import { GamesBySportProvider } from '../../shared/games_by_sport_provider';

/** The games that the partner promotes. */
export class PopularMatchesProvider extends GamesBySportProvider {
  /** `markets`: those that the player can choose from. Without it the games come with the winner market alone. */
  constructor(orbel: Orbel, limitPerSport?: number, markets?: JsonMap) {
    super(orbel, limitPerSport);
    this.feed.open(promotedGamesQuery(markets));
  }
}

export const newPopularMatches = (limitPerSport?: number, markets?: JsonMap): PopularMatchesProvider =>
  new PopularMatchesProvider(OrbelSocket, limitPerSport, markets);

/** The games with raised odds. */
export class BoostedGamesProvider extends GamesBySportProvider {
  private raised: GamesBySportProvider['allGames'] = [];

  constructor(
    orbel: Orbel,
    private readonly boosted = locator.get(BoostedSelectionsProvider),
  ) {
    super(orbel);
    this.feed.changeWith(
      boosted,
      () => [...boosted.boostedSelections.keys()],
      (ids) => boostedMatchesQuery(ids, MAIN_MARKETS),
    );
  }

  override get allGames(): GamesBySportProvider['allGames'] {
    this.raised = this.boosted.raisedOf(this.feed, this.raised);
    return this.raised;
  }

  /** Where no odds are raised there is nothing to ask for: the empty list counts as loaded. */
  override get status(): LineStatus {
    return this.boosted.isLoaded && !this.boosted.boostedSelections.size ? 'loaded' : super.status;
  }
}

export const newBoostedGames = (): BoostedGamesProvider => new BoostedGamesProvider(OrbelSocket);
