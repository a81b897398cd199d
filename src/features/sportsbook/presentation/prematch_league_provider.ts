import { MainAnalytic } from '@/core/analytic/main_analytic';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { forLatest, keepEqual } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import { PrematchMenu, type PrematchSportModel } from '@/line/prematch_menu';
import { isEsport, type SportType } from '@/line/sport_model';
import { getSportsTabFromSportModel, type SportsTabModel } from '@/line/sport_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { PrematchLeagueQuery } from '../data/prematch_league_query';
import { pinnedPrematchSports } from '../domain/pinned_sports';
import {
  getPrematchFilterTimes,
  isHighlights,
  isToday,
  keepToday,
  type PrematchFilterTimeModel,
} from '../domain/prematch_filter_time';
import { SportOrderingHelper } from '../domain/sport_ordering_helper';
import { withAskedSport } from '../domain/with_asked_sport';
import { SportsbookEdition } from '../settings';

/** The menu of coming games: sports, their regions and competitions, within the time that the player chose. */
export class PrematchLeagueProvider extends ChangeNotifier {
  /** In the player's order. */
  items: readonly PrematchSportModel[] = [];
  readonly filterTimes: readonly PrematchFilterTimeModel[];
  selectedFilterTime: PrematchFilterTimeModel;
  readonly pinned = pinnedPrematchSports;
  /** Where the chosen time is kept: a reload comes back to it. */
  private readonly key: string;
  private readonly feed: LineFeed;
  private readonly menu = new PrematchMenu();
  private readonly toTabs = forLatest((sports: readonly PrematchSportModel[]) =>
    getSportsTabFromSportModel([], sports),
  );

  constructor(
    orbel: Orbel,
    private readonly ordering: SportOrderingHelper,
    readonly sportType: SportType = 'sport',
  ) {
    super();
    this.filterTimes = getPrematchFilterTimes(sportType === 'sport');
    this.key = `${OF_PLAYER}prematch ${sportType}`;
    this.selectedFilterTime =
      this.findFilterTime(TabStore.get(this.key, '')) ??
      this.findFilterTime(SportsbookEdition.prematchDefaultFilter) ??
      (this.filterTimes[0] as PrematchFilterTimeModel);
    this.feed = this.own(new LineFeed(orbel));
    // Stands before `feed.use`, which asks anew after a rest: the menu isn't asked for twice.
    this.whileHeard(keepToday(() => isToday(this.selectedFilterTime) && this.feed.retry()));
    this.whileHeard(this.feed.use);
    this.own(this.pinned.addListener(() => this.notifyListeners()));
    this.own(ordering.addListener(() => this.onMenu()));
    this.own(this.feed.addListener(() => this.onMenu()));
    this.own(NavigationValueNotifier[this.place].addListener(() => this.onMenu()));
    this.load();
  }

  /** Where other screens choose the sport. */
  get place(): 'prematchIndex' | 'ePrematchIndex' {
    return this.sportType === 'eSport' ? 'ePrematchIndex' : 'prematchIndex';
  }

  get status(): LineStatus {
    if (isHighlights(this.selectedFilterTime)) return 'loaded';
    const { status } = this.feed;
    return status === 'loaded' && this.items.length === 0 ? 'gameNotFound' : status;
  }

  /** Whether the menu is still that of the time chosen before. */
  get isChanging(): boolean {
    return this.feed.isChanging;
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.items);
  }

  /** Finds a filter by its name, as links and settings write it, in capital or small letters. */
  findFilterTime(name: string): PrematchFilterTimeModel | undefined {
    return this.filterTimes.find((filter) => filter.name.toLowerCase() === name.toLowerCase());
  }

  filterTimeChangeSelected(filter: PrematchFilterTimeModel): void {
    if (filter.name === this.selectedFilterTime.name) return;
    this.selectedFilterTime = filter;
    TabStore.set(this.key, filter.name);
    MainAnalytic.prematchFilterTimeNav(filter.name);
    this.load();
  }

  readonly retry = (): void => this.feed.retry();

  private load(): void {
    if (!isHighlights(this.selectedFilterTime)) {
      this.feed.change(PrematchLeagueQuery.leagues(this.sportType, this.selectedFilterTime));
      return;
    }
    // Highlights are a page of their own, without a menu.
    this.feed.close();
    this.notifyListeners();
  }

  private onMenu(): void {
    const menu = this.menu.read(this.feed.tree, this.feed.changedLevels);
    const sports = this.sportType === 'eSport' ? menu.filter(({ id }) => isEsport(id)) : menu;
    const wanted = NavigationValueNotifier[this.place].value;
    const items = withAskedSport(this.ordering.applyOrdering(sports), wanted, this.sportType, (sport) => ({
      ...sport,
      regionsList: [],
    }));
    this.items = keepEqual(this.items, items);
    this.notifyListeners();
  }
}

export const newPrematchLeagues = (sportType?: SportType): PrematchLeagueProvider =>
  new PrematchLeagueProvider(OrbelSocket, locator.get(SportOrderingHelper), sportType);

// Made anew for each player, since the sports stand in the player's order.
locator.register(PrematchLeagueProvider, newPrematchLeagues, 'player');
