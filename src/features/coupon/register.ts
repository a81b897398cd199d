import type { LogoutReason } from '@/account/login/login_events';
import { UserProvider } from '@/account/user_provider';
import { say } from '@/components/text/say';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { person } from '@/core/player';
import { takeFromAddress } from '@/core/session/address_login';
import { OF_PLAYER_OPEN, OF_PLAYER_ORDER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import { isPage, pageStack, type Route } from '@/navigation/page_stack';
import { EXPRESS_KEY } from './express/express_bet';
import { isSlipOpen, showExpandedCoupon } from './shared/open_slip';
import { SlipFront } from './shared/slip_front';

/**
 * Tells what became of a bet that was on its way when the page was left or reloaded, the phone ended the browser, or
 * the player was logged out: also to a player who doesn't open the slip again.
 */
class LostBets {
  constructor() {
    const isOurs = TabStore.get<object | null>(`${OF_PLAYER_OPEN}placement`, null) !== null;
    if (isOurs || Store.keys().some((key) => key.startsWith(OF_PLAYER_ORDER))) void this.follow();
  }

  private async follow(): Promise<void> {
    // A toast that came before the first page would be gone by the time that anything can be seen.
    await pageStack.mounted;
    const { PlacingProvider } = await import('./placing/placing_provider');
    locator.get(PlacingProvider);
  }
}

locator.register(LostBets, () => new LostBets(), 'player', { eager: true });

/** Brings back the multiple that was on the slip before a reload: the slip's button counts it. */
class KeptMultiple {
  constructor() {
    if (TabStore.get<object | null>(EXPRESS_KEY, null)) void this.bringBack();
  }

  private async bringBack(): Promise<void> {
    const { ExpressProvider } = await import('./express/express_provider');
    locator.get(ExpressProvider);
  }
}

locator.register(KeptMultiple, () => new KeptMultiple(), 'player', { eager: true });

/**
 * Has the bonuses for what is on the slip ready before it is opened: an open slip would grow with them, and move what
 * the player is about to tap.
 */
class ReadyBonuses extends ChangeNotifier {
  private isAsked = false;

  constructor(slip = locator.get(SlipFront)) {
    super();
    const follow = () => {
      if (slip.count > 0 && !this.isAsked) void this.prepare();
    };
    this.own(slip.addListener(follow));
    follow();
  }

  private async prepare(): Promise<void> {
    this.isAsked = true;
    // Without its code the slip can't be opened either, and says so.
    const code = await import('./stakes/stakes_provider').catch(() => null);
    if (code && !this.isDisposed) locator.get(code.StakesProvider);
  }
}

locator.register(ReadyBonuses, () => new ReadyBonuses(), 'player', { eager: true });

/** Tells screen readers how much is on the slip, when others see a new number on its button. */
class SpokenCount extends ChangeNotifier {
  constructor(slip = locator.get(SlipFront)) {
    super();
    say('');
    let { count } = slip;
    const follow = () => {
      if (slip.count === count) return;
      count = slip.count;
      // What a reload brings back is no news.
      if (navigator.userActivation?.hasBeenActive === false) return;
      say(count ? `${tr('COUPON.CHAPTERS.BETSLIP')}, ${count}` : '');
    };
    this.own(slip.addListener(follow));
  }
}

locator.register(SpokenCount, () => new SpokenCount(), 'player', { eager: true });

/** Logouts that the player didn't ask for. */
const MERELY_ENDED: readonly LogoutReason[] = ['expiredInUse', 'backEnd'];

/**
 * A player whose login ended over an open slip is led back to it by the next login, unless they have opened another page
 * by the time that their record is here.
 */
class WayBack {
  private wasOpen = false;
  /** What was open when the player came in. */
  private before: readonly Route[] = [];

  constructor(user = locator.get(UserProvider)) {
    // At this moment the player's pages are still open.
    person.addListener(() => {
      if (person.value) this.before = pageStack.routes;
      else this.wasOpen = isSlipOpen();
    });
    user.events.subscribe((event) => {
      if (event.type === 'loggedOut') this.wasOpen &&= MERELY_ENDED.includes(event.reason);
      else if (event.type === 'loggedIn') this.open();
    });
  }

  private open(): void {
    const hasGoneOn = pageStack.routes.some((route) => isPage(route) && !this.before.includes(route));
    // Another player finds the slip empty.
    if (this.wasOpen && !hasGoneOn && locator.get(SlipFront).count > 0) void showExpandedCoupon();
    this.wasOpen = false;
  }
}

locator.register(WayBack, () => new WayBack(), 'client', { eager: true });

/** Opens the booked slip whose link has started the client. */
class LinkedBooking {
  constructor() {
    const id = takeFromAddress('bookingId');
    if (id) void this.open(id);
  }

  private async open(id: string): Promise<void> {
    await pageStack.mounted;
    const { openLinkedBooking } = await import('./booking/open_booking');
    await openLinkedBooking(id);
  }
}

locator.register(LinkedBooking, () => new LinkedBooking(), 'client', { eager: true });
