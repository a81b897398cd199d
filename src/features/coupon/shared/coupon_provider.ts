import { displayedEventsCount } from '@/bets/bet_generation_functions';
import { BetTypeEnum, type CouponTabEnum } from '@/bets/bet_types';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { person, walletChanges } from '@/core/player';
import { until } from '@/core/until';
import type { EventSelectionStatusEnum, EventTypeEnum } from '@/line/tables/event_type';
import { MainNavigator } from '@/navigation/main_navigator';
import { groupBy } from '@/values/group_by';
import { HeldSelections, type KeptSelection } from '../data/held_selections';
import { SlipStorage } from '../data/slip_storage';
import {
  type BetEventDetailsModel,
  type SelectionIdentity,
  type SelectionKey,
  selectionKey,
} from '../domain/bet_event_details';
import type { BuilderVerdict } from '../domain/builder_verdict';
import {
  type CouponTabModel,
  type CouponTabs,
  getAutoSwitchedTab,
  getEditingTabs,
  getEnabledCouponTabs,
  getSwitchableCouponTabs,
} from '../domain/coupon_tabs';
import type { EditBetModel } from '../domain/edit_bet';
import type { QuickBetModel } from '../domain/quick_bet';
import type { Selections } from '../domain/selection_list';
import { titleInMarket } from '../domain/spaced_title';
import { SlipEdition } from '../edition_settings';
import { followBuilderOdds } from '../stakes/builder_odds';
import { EventMarketingDataModel } from './event_marketing_data';
import { noteTap } from './note_tap';
import { type OddTap, readTap } from './odd_tap';
import { showExpandedCoupon } from './open_slip';
import { SelectionLine } from './selection_line';

export type { OddTap } from './odd_tap';

const MOST_SELECTIONS = 100;

/** Whoever taps a price twice within this time wants it on the slip, and not taken off again. */
const TWO_TAPS_MS = 500;

/** What is on the bet slip. What the player types there is kept by `StakesProvider`. */
export class CouponProvider extends ChangeNotifier {
  selectedEvents: Selections = [];
  enabledCouponTabs: CouponTabs = getEnabledCouponTabs();
  selectedCouponTab: CouponTabModel = this.enabledCouponTabs[0];
  editBet: EditBetModel | null = null;
  /** Null while a tap on a price only puts it on the slip. */
  quickBet: QuickBetModel | null = null;
  /** The selection that a quick bet is being placed on. */
  quickBetTap: SelectionIdentity | null = null;
  /** How many selections the ready-made bet has that lies on the slip beside the player's own. */
  readyMadeCount = 0;
  /** How many selections have left the slip without the player's doing. */
  lostCount = 0;
  /** The selections of sent bets, which stay on the slip until there is an answer. */
  locked: ReadonlySet<SelectionKey> = new Set();

  private byEventId: ReadonlyMap<number, Selections> = new Map();
  /** The player whose selections these are, also after they have logged out; empty for a guest's own. */
  private owner = '';
  /** No tab has been chosen since the last tap on a price. */
  private tabFollowsTaps = false;
  private readonly held: HeldSelections;

  constructor(line = locator.get(SelectionLine)) {
    super();
    this.held = this.own(new HeldSelections(line, true));
    this.own(line.addListener(() => this.takeNews()));
    const { selections, tab, editBet, owner } = SlipStorage.load();
    this.editBet = editBet;
    this.owner = owner;
    // Added one by one, as they were tapped: that decides on the tab.
    for (const kept of selections) this.add(kept);
    const chosen = this.switchableCouponTabs.find(({ tabType }) => tabType === tab);
    if (chosen) this.selectedCouponTab = chosen;
    this.own(person.addListener(() => this.follow()));
    this.own(walletChanges.addListener(() => this.leaveWallet()));
    this.own(followBuilderOdds(line.orbel, this));
  }

  get displayedEventsCount(): number {
    return displayedEventsCount(this.selectedEvents);
  }

  get switchableCouponTabs(): CouponTabModel[] {
    return getSwitchableCouponTabs(this.enabledCouponTabs, this.displayedEventsCount);
  }

  get canChangeCouponTab(): boolean {
    return this.switchableCouponTabs.length > 1;
  }

  /** Whether a placed bet is being edited. Once the edited one has been sent, there is nothing to finish or to cancel. */
  get isEditing(): boolean {
    return this.editBet !== null && !this.locked.size;
  }

  changeCouponTab(type: CouponTabEnum): void {
    this.tabFollowsTaps = false;
    this.selectedCouponTab =
      this.enabledCouponTabs.find(({ tabType }) => tabType === type) ?? this.selectedCouponTab;
    this.save();
    this.notifyListeners();
  }

  /** Every odds button on screen asks this at every change. `isQuick`: see `OddTap`. */
  determineEventStatus(
    eventId: number,
    eventTypeEnum: EventTypeEnum,
    isQuick = false,
  ): EventSelectionStatusEnum {
    if (this.quickBet && isQuick) {
      const { quickBetTap: tap } = this;
      return tap?.eventId === eventId && tap.eventTypeEnum === eventTypeEnum ? 'loading' : 'unselected';
    }
    const selection = this.find(eventId, eventTypeEnum);
    if (!selection) return 'unselected';
    return selection.isLoading ? 'loading' : 'selected';
  }

  /**
   * The kind that an odds button stands for. A runner taken at its starting price may have got a price since: its
   * button still has to show, and to take off, what is on the slip.
   */
  kindOnSlip(eventId: number, offered: EventTypeEnum, isQuick = false): EventTypeEnum {
    if ((this.quickBet && isQuick) || this.find(eventId, offered)) return offered;
    return this.byEventId.get(eventId)?.[0]?.eventTypeEnum ?? offered;
  }

  /** Puts a price on the slip, or takes it off; while quick bet is on, places a bet. `name`: as the player reads it. */
  onOddTap(tap: OddTap, name = ''): void {
    const { eventId, eventTypeEnum = 'regular' } = tap;
    if (this.quickBet && tap.isQuick) return void this.placeQuickBet(tap, name);
    const own = { eventId, eventTypeEnum };
    if (tap.at !== undefined && noteTap(this, own, tap.at, TWO_TAPS_MS) === 'second') return;
    const known = this.find(eventId, eventTypeEnum);
    if (known) {
      if (known.isLoading && known.title === null) return;
      if (this.locked.has(selectionKey(known))) return MainNavigator.showToast(tr('COUPON.PLACING.LOCKED'));
      MainAnalytic.removeFromCoupon(eventId, known.marketName ?? '');
      return this.remove(known);
    }
    this.addSelections([tap]);
    const staysClosed = this.editBet || tap.staysClosed;
    const opensAtOnce = SlipEdition.isExpandedSingleEnabled && !staysClosed;
    // Prices that were tapped before the slip had loaded come in one go: opened at once, the slip for a single bet
    // would show the first, and bet on all.
    if (opensAtOnce) queueMicrotask(() => this.openSingle());
  }

  private openSingle(): void {
    const takesSingles = this.selectedCouponTab.betTypes.includes(BetTypeEnum.single);
    if (this.selectedEvents.length !== 1 || !takesSingles) return;
    void showExpandedCoupon({ isSingle: true });
  }

  /** Unlike a tap on an odds button, never takes a selection off. */
  addSelections(taps: readonly OddTap[]): void {
    for (const tap of taps) {
      if (this.find(tap.eventId, tap.eventTypeEnum ?? 'regular')) continue;
      if (this.selectedEvents.length >= MOST_SELECTIONS) {
        const message = tr('COUPON.ERRORS.MAX_SELECTIONS_COUNT_REACHED');
        return MainNavigator.showToast(message, { gravity: 'center' });
      }
      this.add(readTap(tap));
      const marks = tap.eventMarketingDataModel ?? EventMarketingDataModel.empty;
      MainAnalytic.addToCoupon({
        eventId: tap.eventId,
        marketId: tap.marketId ?? -1,
        matchId: tap.gameId,
        isRecommended: marks.isRecommended,
        isRocketBet: marks.isRocketBet,
        rocketBetPlace: marks.rocketBetPlace,
      });
    }
  }

  remove(...gone: readonly SelectionIdentity[]): void {
    this.held.remove(new Set(gone.map(selectionKey).filter((key) => !this.locked.has(key))));
    this.change();
  }

  /** Ends the editing of a placed bet as well: what comes next on the slip has nothing to do with that one. */
  readonly clearCouponSelections = (): void => {
    // An edited bet that has been sent still replaces the placed one.
    if (!this.locked.size) this.editBet = null;
    this.remove(...this.selectedEvents);
  };

  /** Leaves the selections as they are. */
  setEditBet(editBet: EditBetModel | null): void {
    this.editBet = editBet;
    this.endQuickBet();
    this.change();
  }

  lock(keys: readonly SelectionKey[]): void {
    this.locked = new Set(keys);
    this.save();
    this.endQuickBet();
    this.notifyListeners();
  }

  setReadyMadeCount(count: number): void {
    this.readyMadeCount = count;
    this.notifyListeners();
  }

  setQuickBet(quickBet: QuickBetModel | null): void {
    this.quickBet = quickBet;
    this.notifyListeners();
  }

  setQuickBetTap(tap: SelectionIdentity | null): void {
    this.quickBetTap = tap;
    this.notifyListeners();
  }

  setBuilderVerdicts(verdicts: ReadonlyMap<number, BuilderVerdict>): void {
    this.held.builderVerdicts = verdicts;
    this.takeNews();
  }

  /** While a placed bet is being edited, a price that is tapped belongs to it, and is no quick bet. */
  private endQuickBet(): void {
    if (this.isEditing) this.quickBet = null;
  }

  /** Another wallet doesn't have the edited bet, and in its currency the stake of quick bets is another sum. */
  private leaveWallet(): void {
    this.setQuickBet(null);
    if (this.editBet) this.clearCouponSelections();
  }

  /** Selections that stayed after a logout are there for the same player, and not for the next. */
  private follow(): void {
    if (!person.value) return;
    if (this.owner && this.owner !== person.value) this.clearCouponSelections();
    else this.save();
  }

  private find(eventId: number, type: EventTypeEnum): BetEventDetailsModel | undefined {
    return this.byEventId.get(eventId)?.find(({ eventTypeEnum }) => eventTypeEnum === type);
  }

  private add({ taken, known }: KeptSelection): void {
    // The sport decides whether legs of one game count as one. Another leg tells it until the line does.
    const ofGame = this.selectedEvents.find(({ gameId }) => gameId === taken.gameId);
    this.held.add({ taken, known: { sportId: ofGame?.sportId ?? null, ...known } }, () => this.drop(taken));
    this.tabFollowsTaps = true;
    this.change(true);
  }

  /** Takes off a selection that isn't what the player has tapped, or not any more. */
  private async drop(gone: SelectionIdentity): Promise<void> {
    const key = selectionKey(gone);
    // In a bet that is on its way it stays until there is an answer.
    if (this.locked.has(key)) await until(this, () => !this.locked.has(key));
    const own = this.find(gone.eventId, gone.eventTypeEnum);
    if (!own) return;
    this.lostCount++;
    // What comes next on an empty slip isn't meant for the placed bet that was being edited.
    if (this.selectedEvents.length > 1) this.remove(gone);
    else this.clearCouponSelections();
    // One that has stood on the slip goes without the player's doing.
    const type = own.isOfLine ? 'warning' : 'error';
    const title = own.title ? titleInMarket(own.marketName, own.title) : undefined;
    MainNavigator.showToast(tr('COUPON.ERRORS.BET_SELECTION_ERROR'), { type, title });
  }

  private takeNews(): void {
    // A new price isn't worth storing, only the name of a selection: it can come late, as while its market is suspended.
    const hasNews = this.selectedEvents.some(({ isLoading, title }) => isLoading || title === null);
    const before = this.displayedEventsCount;
    if (!this.held.renew()) return;
    // Legs that turn out not to go together are two selections: the second one counts as tapped just now.
    const isSplit = this.tabFollowsTaps && displayedEventsCount(this.held.list) > before;
    this.change(isSplit, hasNews);
  }

  private change(isAdded = false, isSaved = true): void {
    this.selectedEvents = this.held.list;
    this.byEventId = groupBy(this.selectedEvents, ({ eventId }) => eventId);
    const count = this.displayedEventsCount;
    const tabs = getEnabledCouponTabs();
    this.enabledCouponTabs = this.editBet && count ? getEditingTabs(count) : tabs;
    if (!count) this.selectedCouponTab = tabs[0];
    this.selectedCouponTab = getAutoSwitchedTab(
      this.enabledCouponTabs,
      this.selectedCouponTab,
      count,
      isAdded,
    );
    if (isSaved) this.save();
    this.notifyListeners();
  }

  private save(): void {
    this.owner = this.selectedEvents.length ? person.value || this.owner : '';
    const { selectedEvents, selectedCouponTab, editBet, owner } = this;
    const isSent = this.locked.size > 0;
    SlipStorage.save(selectedEvents, selectedCouponTab.tabType, editBet, owner, isSent);
  }

  /** The code for quick bets is loaded with the first one. */
  private async placeQuickBet(tap: OddTap, name: string): Promise<void> {
    const code = await import('../quick_bet/place_quick_bet').catch(() => null);
    if (code) return code.placeQuickBet(this, tap, name);
    tap.onNoBet?.();
    MainNavigator.showToast(tr('COUPON.PLACING.NOT_PLACED'), { type: 'error' });
  }
}

locator.register(CouponProvider, () => new CouponProvider(), 'player');
