import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import type { GameHeadModel } from '@/line/game_card_model';
import { forLatest, keepEqual } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import type { SportModel, SportType } from '@/line/sport_model';
import { getSportsTabFromSportModel, type SportsTabModel } from '@/line/sport_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { FOOTBALL } from '@/values/sport_ids';
import { LiveSportGamesQuery } from '../data/live_sport_games_query';
import { pinnedLiveSports } from '../domain/pinned_sports';
import { SportOrderingHelper } from '../domain/sport_ordering_helper';
import { withAskedSport } from '../domain/with_asked_sport';
import type { SportsProvider } from '../shared/games_by_sport_provider';
import { GamesProvider } from '../shared/games_provider';

/** The sport that stood first the last time. It goes with the player, who may have an order of their own. */
const FIRST_KEY = `${OF_PLAYER}first_live_sport`;
const NONE: readonly GameHeadModel[] = [];

export interface LiveGamesOptions {
  sportType?: SportType;
  /** How many sports are offered, and how many games of the one selected; all of them where nothing is said. */
  sportLimit?: number;
  gameLimit?: number;
}

/** The sports that are played now, and the live games of the one selected. */
export class LiveGamesProvider extends GamesProvider implements SportsProvider {
  /** In the player's order. */
  sports: readonly SportModel[] = [];
  selectedSportId: number | undefined;
  readonly pinned = pinnedLiveSports;
  readonly sportType: SportType;
  private readonly sportFeed: LineFeed;
  /** The sport whose games are asked for before the sports are known. They are shown only if it is the first of them. */
  private guessedId: number | undefined;
  private readonly toTabs = forLatest((sports: readonly SportModel[]) =>
    getSportsTabFromSportModel([], sports),
  );

  constructor(
    orbel: Orbel,
    private readonly ordering: SportOrderingHelper,
    private readonly options: LiveGamesOptions = {},
  ) {
    super(orbel);
    this.sportType = options.sportType ?? 'sport';
    if (!options.gameLimit) this.headMarket.keepAs(`live ${this.sportType}`);
    this.sportFeed = this.own(new LineFeed(orbel));
    this.whileHeard(this.sportFeed.use);
    this.own(this.pinned.addListener(() => this.notifyListeners()));
    this.own(ordering.addListener(() => this.onSports()));
    this.own(this.sportFeed.addListener(() => this.onSports()));
    this.own(this.place.addListener(() => this.onSports()));
    this.sportFeed.open(LiveSportGamesQuery.liveSportQuery(this.sportType, options.sportLimit));
    if (this.sportType !== 'sport') return;
    // The games of the first sport come beside the list of sports, not a round trip later. Mostly it is still the same.
    const expected = Store.get(FIRST_KEY, 0);
    if (expected) this.changeSport(expected);
    else {
      // It stands first with most partners.
      this.guessedId = FOOTBALL;
      this.openGames(FOOTBALL);
    }
  }

  /** Where other screens choose the sport of the whole list. */
  private get place() {
    return NavigationValueNotifier[this.sportType === 'sport' ? 'livePageIndex' : 'eLivePageIndex'];
  }

  get sportsStatus(): LineStatus {
    return this.sportFeed.status;
  }

  /** The status of the games. While no sport is known it is that of the sports, which says why. */
  override get status(): LineStatus {
    return this.sports.length === 0 ? this.sportsStatus : super.status;
  }

  /** The live games of the selected sport. Those of a guessed one aren't shown. */
  override get games(): readonly GameHeadModel[] {
    return this.guessedId === undefined ? super.games : NONE;
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.sports);
  }

  get totalGamesCount(): number {
    return this.sports.reduce((total, { gamesCount }) => total + gamesCount, 0);
  }

  readonly changeSport = (id: number): void => {
    if (id === this.selectedSportId) return;
    this.selectedSportId = id;
    this.headMarket.toggleMarketForSport(id);
    const isAskedFor = id === this.guessedId && ['loading', 'loaded'].includes(this.feed.status);
    this.guessedId = undefined;
    if (isAskedFor) this.notifyListeners();
    else this.openGames(id);
  };

  private openGames(id: number): void {
    this.feed.open(LiveSportGamesQuery.liveGamesBySportIDQuery(this.sportType, id, this.options.gameLimit));
  }

  override readonly retry = (): void => {
    for (const feed of [this.sportFeed, this.feed]) if (feed.status === 'error') feed.retry();
  };

  private onSports(): void {
    const known = this.ordering.applyOrdering(this.sportFeed.sports);
    const sports = this.options.gameLimit
      ? known
      : withAskedSport(known, this.place.value, this.sportType, (sport) => sport);
    this.sports = keepEqual(this.sports, sports);
    const [first] = this.pinned.first(this.sports, ({ id }) => id);
    if (first && this.sportType === 'sport') Store.set(FIRST_KEY, first.id);
    // The selected sport can end while the player looks at it.
    if (first && !this.sports.some(({ id }) => id === this.selectedSportId))
      return this.changeSport(first.id);
    if (this.guessedId !== undefined && this.sportsStatus !== 'loading') {
      // No sport is played now, or their list didn't come: nobody looks at the games of the guessed one.
      this.guessedId = undefined;
      this.feed.close();
    }
    this.notifyListeners();
  }
}

/** For pages that show other sports or fewer games than all: `<Provide type={LiveGamesProvider} create={…}>`. */
export const newLiveGames = (options?: LiveGamesOptions): LiveGamesProvider =>
  new LiveGamesProvider(OrbelSocket, locator.get(SportOrderingHelper), options);

// Made anew for each player, since the sports stand in the player's order.
locator.register(LiveGamesProvider, newLiveGames, 'player');
