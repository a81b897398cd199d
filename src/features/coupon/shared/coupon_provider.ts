import type { JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { EventSelectionStatusEnum, EventTypeEnum } from '@/line/tables/event_type';
import { MainNavigator } from '@/navigation/main_navigator';
import { updateFromLine } from '../data/read_selection';
import { SelectionFeed } from '../data/selection_feed';
import { SlipStorage } from '../data/slip_storage';
import {
  type BetEventDetailsModel,
  loadingSelection,
  type SelectionIdentity,
  selectionKey,
} from '../domain/bet_event_details';
import {
  type CouponTabModel,
  type CouponTabs,
  getAutoSwitchedTab,
  getEnabledCouponTabs,
  getSwitchableCouponTabs,
} from '../domain/coupon_tabs';
import {
  dedupeBetBuilderEvents,
  displayedEventsCount,
  groupBy,
  markConflicts,
  type Selections,
} from '../domain/selection_list';

/** "expanded" while the slip lies open over the page. */
export type CouponTypeEnum = 'empty' | 'collapsed' | 'expanded';

/** The price that was tapped, with what is known of it before the line tells more. */
export type OddTap = Pick<BetEventDetailsModel, 'eventId' | 'gameId' | 'marketId'> & {
  price: number;
  /** "regular" where nothing else is said. */
  eventTypeEnum?: EventTypeEnum;
} & Partial<
    Pick<
      BetEventDetailsModel,
      | 'eventMarketingDataModel'
      | 'isBetBuilderEvent'
      | 'regionId'
      | 'title'
      | 'marketName'
      | 'team1Name'
      | 'team2Name'
      | 'team1RegName'
      | 'team2RegName'
      | 'regionName'
      | 'competitionName'
    >
  >;

const MOST_SELECTIONS = 100;
/** Views hear of new prices at most this often. */
const STEP_MS = 100;

/** The bet slip. There is one for the whole client. */
export class CouponProvider extends ChangeNotifier {
  /** In the order in which they were added. One is a new object only when something about it has changed. */
  selectedEvents: Selections = [];
  enabledCouponTabs: CouponTabs = getEnabledCouponTabs();

  private mode: CouponTypeEnum = 'empty';
  private tab: CouponTabModel = this.enabledCouponTabs[0];
  private byEventId: ReadonlyMap<number, Selections> = new Map();
  private readonly feeds = new Map<string, SelectionFeed>();
  /** What the line has said since the last step. */
  private readonly news = new Map<string, JsonMap>();
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastStep = Number.NEGATIVE_INFINITY;

  constructor(private readonly orbel: Orbel) {
    super();
    this.own(() => clearTimeout(this.timer));
    this.own(() => this.follow([]));
    // One by one, as they were tapped: that decides on the tab.
    for (const kept of SlipStorage.load()) this.changeSelections([...this.selectedEvents, kept], true);
  }

  get displayedEventsCount(): number {
    return displayedEventsCount(this.selectedEvents);
  }

  get couponMode(): CouponTypeEnum {
    return this.mode;
  }

  set couponMode(mode: CouponTypeEnum) {
    this.mode = mode;
    this.notifyListeners();
  }

  get selectedCouponTab(): CouponTabModel {
    return this.tab;
  }

  set selectedCouponTab(tab: CouponTabModel) {
    this.tab = tab;
    this.notifyListeners();
  }

  get switchableCouponTabs(): CouponTabModel[] {
    return getSwitchableCouponTabs(this.enabledCouponTabs, this.displayedEventsCount);
  }

  get canChangeCouponTab(): boolean {
    return this.switchableCouponTabs.length > 1;
  }

  /** Every odds button on screen asks this at every change. */
  determineEventStatus(eventId: number, eventTypeEnum: EventTypeEnum): EventSelectionStatusEnum {
    const selection = this.byEventId.get(eventId)?.find((known) => known.eventTypeEnum === eventTypeEnum);
    if (!selection) return 'unselected';
    return selection.isLoading ? 'loading' : 'selected';
  }

  /** Puts a price on the slip, or takes it off. Whoever only wants to add asks `determineEventStatus` first. */
  onOddTap({ eventTypeEnum = 'regular', ...tap }: OddTap): void {
    const { eventId, gameId, price } = tap;
    const status = this.determineEventStatus(eventId, eventTypeEnum);
    if (status === 'loading') return;
    if (status === 'selected') {
      // Also when it is there as a bet-builder leg and tapped as a single, or the other way round.
      return this.removeWhere((known) => known.eventId === eventId && known.eventTypeEnum === eventTypeEnum);
    }
    if (this.selectedEvents.length >= MOST_SELECTIONS) {
      return MainNavigator.showToast(tr('COUPON.ERRORS.MAX_SELECTIONS_COUNT_REACHED'), { gravity: 'center' });
    }
    const hasPrice = eventTypeEnum === 'regular' || eventTypeEnum === 'fake';
    const selection = loadingSelection({
      ...tap,
      eventTypeEnum,
      // Legs of one bet builder count as one, which the sport decides.
      sportId: this.selectedEvents.find((known) => known.gameId === gameId)?.sportId ?? null,
      price: hasPrice ? price : -1,
    });
    this.changeSelections([...this.selectedEvents, selection], true);
  }

  removeEventAndUnsubscribe(selection: SelectionIdentity): void {
    const key = selectionKey(selection);
    this.removeWhere((known) => selectionKey(known) === key);
  }

  readonly clearCouponSelections = (): void => this.changeSelections([]);

  private removeWhere(isGone: (selection: BetEventDetailsModel) => boolean): void {
    this.changeSelections(this.selectedEvents.filter((selection) => !isGone(selection)));
  }

  /** Each step builds on the ones before. */
  private changeSelections(changed: Selections, isAdded = false): void {
    if (!changed.length) [this.tab] = this.enabledCouponTabs;
    this.enabledCouponTabs = getEnabledCouponTabs();
    const selections = dedupeBetBuilderEvents(markConflicts(changed));
    this.follow(selections);
    SlipStorage.save(selections);
    this.selectedEvents = selections;
    this.byEventId = groupBy(selections, 'eventId');
    if (!selections.length) this.mode = 'empty';
    else if (isAdded || this.mode === 'empty') this.mode = 'collapsed';
    this.tab = getAutoSwitchedTab(this.enabledCouponTabs, this.tab, this.displayedEventsCount, isAdded);
    this.notifyListeners();
  }

  /** Gives each selection a feed of its own, and ends those of all others. */
  private follow(selections: Selections): void {
    const wanted = new Map(selections.map((selection) => [selectionKey(selection), selection]));
    for (const [key, feed] of this.feeds) {
      if (wanted.has(key)) continue;
      feed.dispose();
      this.feeds.delete(key);
      this.news.delete(key);
    }
    for (const [key, selection] of wanted) {
      if (this.feeds.has(key)) continue;
      const feed = new SelectionFeed(this.orbel, selection, {
        onTree: (tree) => this.takeNews(key, tree),
        onRefused: () => {
          this.removeEventAndUnsubscribe(selection);
          MainNavigator.showToast(tr('COUPON.ERRORS.BET_SELECTION_ERROR'), { type: 'error' });
        },
      });
      this.feeds.set(key, feed);
    }
  }

  private takeNews(key: string, tree: JsonMap): void {
    this.news.set(key, tree);
    const wait = Math.max(0, this.lastStep + STEP_MS - performance.now());
    this.timer ??= setTimeout(() => this.applyNews(), wait);
  }

  private applyNews(): void {
    this.timer = undefined;
    this.lastStep = performance.now();
    const selections = this.selectedEvents.map((selection) => {
      const tree = this.news.get(selectionKey(selection));
      return tree ? updateFromLine(selection, tree) : selection;
    });
    this.news.clear();
    this.changeSelections(selections);
  }
}

locator.register(CouponProvider, () => new CouponProvider(OrbelSocket), { ofPlayer: true });
