/*
 * Splits one feed of games by sport and shows the games of the selected one. Tabs, selection and
 * games are all derived from the feed's list and the wanted sport, so a change to either needs no
 * further bookkeeping. One subclass opens a fixed query as it is created; the other follows a
 * changing set of ids and swaps its query with them.
 */
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { BoostedSelectionsProvider, boostedMatchesQuery } from '@/line/boosted_selections_provider';
import type { GameHeadModel } from '@/line/game_card_model';
import { forLatest } from '@/line/keep_equal';
import type { LineStatus } from '@/line/line_feed';
import { getLiveSportsTab, type SportsTabModel } from '@/line/sport_tabs';
import { popularMatchesQuery } from '../../data/highlight_queries';
import { GamesProvider } from '../games_provider';

type Games = readonly GameHeadModel[];

/** Games of several sports, of which the player looks at one at a time. */
export class GamesBySportProvider extends GamesProvider {
  private wantedSportId: number | undefined;
  private readonly toTabs = forLatest((all: Games) => getLiveSportsTab(all, { showPin: false }));
  /**
   * The outer step depends on the whole list, the inner one on the sport. The limit is cut after
   * filtering, so it counts per sport: with a limit of 2, five games of one sport and one of
   * another give 2 and 1.
   */
  private readonly ofSport = forLatest((all: Games) =>
    forLatest(
      (id: number | undefined): Games => all.filter(({ sportId }) => sportId === id).slice(0, this.limit),
    ),
  );

  constructor(
    orbel: Orbel,
    private readonly limit = Number.POSITIVE_INFINITY,
  ) {
    super(orbel);
  }

  get allGames(): Games {
    return this.feed.games;
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.allGames);
  }

  /** The first sport stands in for one without games. The player's own comes back with its games. */
  get selectedSportId(): number | undefined {
    // With tabs 1 and 4 and 9 wanted, this selects 1 and leaves the wish at 9. Without tabs it is
    // undefined.
    const wanted = this.tabs.find(({ sportId }) => sportId === this.wantedSportId);
    return (wanted ?? this.tabs[0])?.sportId;
  }

  override get games(): Games {
    return this.ofSport(this.allGames)(this.selectedSportId);
  }

  readonly changeSport = (sportId: number): void => {
    this.wantedSportId = sportId;
    this.notifyListeners();
  };
}

/** The games that the partner promotes. */
export class PopularMatchesProvider extends GamesBySportProvider {
  constructor(orbel: Orbel, limitPerSport?: number) {
    super(orbel, limitPerSport);
    this.feed.open(popularMatchesQuery());
  }
}

export const newPopularMatches = (limitPerSport?: number): PopularMatchesProvider =>
  new PopularMatchesProvider(OrbelSocket, limitPerSport);

/** The games with raised odds. */
export class BoostedGamesProvider extends GamesBySportProvider {
  private ids: readonly string[] = [];

  constructor(
    orbel: Orbel,
    private readonly boosted = locator.get(BoostedSelectionsProvider),
  ) {
    super(orbel);
    this.own(boosted.addListener(() => this.takeIds()));
    // The listener hears only of later changes, so ids that are already there are taken here.
    this.takeIds();
  }

  /** Nobody has to be asked for none. */
  override get status(): LineStatus {
    // Without ids no query is open, so the feed's own status would not tell that the list is
    // simply empty.
    return this.boosted.isLoaded && !this.ids.length ? 'loaded' : super.status;
  }

  private takeIds(): void {
    const ids = [...this.boosted.boostedSelections.keys()];
    // The same ids in the same order leave the feed and its query untouched.
    if (ids.join() === this.ids.join()) return;
    this.ids = ids;
    if (ids.length) this.feed.change(boostedMatchesQuery(ids));
    else this.feed.close();
  }
}

export const newBoostedGames = (): BoostedGamesProvider => new BoostedGamesProvider(OrbelSocket);
