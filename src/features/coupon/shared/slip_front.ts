import { afterFirstPrice } from '@/core/first_price';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { TabStore } from '@/core/storage/tab_store';
import type { EventSelectionStatusEnum, EventTypeEnum } from '@/line/tables/event_type';
import { MainNavigator } from '@/navigation/main_navigator';
import { enterFirstPage } from '@/navigation/page_registry';
import type { CouponProvider } from './coupon_provider';
import type { OddTap } from './odd_tap';

/** The stored slip stays after a logout, for the same player or as a guest's. */
export const SLIP_KEY = 'coupon';

const kindOf = ({ eventTypeEnum = 'regular' }: OddTap): EventTypeEnum => eventTypeEnum;

/** What can be said of a selection before all of the slip is there. */
interface SlipEntry {
  eventId: number;
  title?: string | null;
  price: number | null;
}

/** Fetches the slip's page in one go with the slip: on a slow line each round of files takes half a second. */
async function prepareSlip(): Promise<void> {
  try {
    const { ExpandedCouponPage } = await import('../slip/expanded_coupon_page');
    enterFirstPage('ExpandedCouponPage', ExpandedCouponPage);
  } catch (error) {
    // The tap that opens the slip asks for its page again.
    log('SlipFront', "the slip's page could not be fetched", error);
  }
}

/**
 * The bet slip as every page with prices sees it. The slip itself comes after the first price, or at once when there is
 * something on it. What is tapped until then waits for it, and shows already.
 */
export class SlipFront extends ChangeNotifier {
  private slip: CouponProvider | null = null;
  private barred: readonly unknown[] = [];
  private early: readonly { tap: OddTap; title: string }[] = [];

  constructor() {
    super();
    if (TabStore.get(SLIP_KEY, null)) void this.load();
    void afterFirstPrice().then(() => Promise.all([this.load(), prepareSlip()]));
    const keep = () => this.keepEarly();
    addEventListener('pagehide', keep);
    this.own(() => removeEventListener('pagehide', keep));
  }

  get count(): number {
    return this.slip ? this.slip.displayedEventsCount + this.slip.readyMadeCount : this.early.length;
  }

  get selections(): readonly SlipEntry[] {
    return this.slip?.selectedEvents ?? this.early.map(({ tap, title }) => ({ ...tap, title }));
  }

  get isQuickBet(): boolean {
    return Boolean(this.slip?.quickBet);
  }

  get isEditing(): boolean {
    return Boolean(this.slip?.isEditing);
  }

  /** For the bar that says that quick bet is on: from now on a tap on a price is a bet, in this place and no other. */
  showBar(place: unknown): Disposer {
    this.barred = [...this.barred, place];
    this.notifyListeners();
    return () => {
      const index = this.barred.indexOf(place);
      this.barred = this.barred.filter((_, other) => other !== index);
      this.notifyListeners();
    };
  }

  /** Whether a tap on a price in this place is a bet. `place`: see `usePlace`. */
  isQuickIn(place: unknown): boolean {
    return this.isQuickBet && this.barred.includes(place);
  }

  has(eventId: number): boolean {
    return this.selections.some((own) => own.eventId === eventId);
  }

  /** Every odds button on screen asks this at every change. */
  determineEventStatus(eventId: number, type: EventTypeEnum, place?: unknown): EventSelectionStatusEnum {
    if (this.slip) return this.slip.determineEventStatus(eventId, type, this.isQuickIn(place));
    const isTapped = this.early.some(({ tap }) => tap.eventId === eventId && kindOf(tap) === type);
    return isTapped ? 'loading' : 'unselected';
  }

  /** See CouponProvider. */
  kindOnSlip(eventId: number, offered: EventTypeEnum, place?: unknown): EventTypeEnum {
    return this.slip?.kindOnSlip(eventId, offered, this.isQuickIn(place)) ?? offered;
  }

  /** `title`: what the slip shows of the selection until the line has named it. */
  onOddTap(tap: OddTap, title = ''): void {
    if (this.slip) return this.slip.onOddTap(tap, title);
    if (this.determineEventStatus(tap.eventId, kindOf(tap)) === 'loading') return;
    this.early = [...this.early, { tap, title }];
    this.notifyListeners();
    void this.load();
  }

  /** The page is left before the slip has loaded: what was tapped is stored, as if it had been on it. */
  private keepEarly(): void {
    if (this.slip || !this.early.length) return;
    const kept = TabStore.get<{ selections?: unknown[] }>(SLIP_KEY, {});
    const tapped = this.early.map(({ tap }) => ({ ...tap, eventTypeEnum: kindOf(tap) }));
    TabStore.set(SLIP_KEY, { ...kept, selections: [...(kept.selections ?? []), ...tapped] });
  }

  /** For whoever has put something on the slip that was no price: it counts at once, also where no price is shown. */
  async load(): Promise<void> {
    try {
      const { CouponProvider } = await import('./coupon_provider');
      if (this.slip || this.isDisposed) return;
      this.slip = locator.get(CouponProvider);
      this.own(this.slip.addListener(() => this.notifyListeners()));
      // After a reload, a price on the slip looked untouched until now: the tap was to add it, not to take it off.
      const isNew = ({ tap }: { tap: OddTap }) =>
        this.slip?.determineEventStatus(tap.eventId, kindOf(tap)) === 'unselected';
      for (const { tap } of this.early.filter(isNew)) this.slip.onOddTap(tap);
    } catch (error) {
      log('SlipFront', 'the slip could not be fetched', error);
      if (this.early.length) MainNavigator.showToast(tr('ACTION.NOT_SENT'), { type: 'error' });
      this.early = [];
    }
    this.notifyListeners();
  }
}

locator.register(SlipFront, () => new SlipFront(), 'player');
