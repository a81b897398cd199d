import { locator } from '@/core/locator';
import { takeFromAddress } from '@/core/session/address_login';
import { TabStore } from '@/core/storage/tab_store';
import { pageStack } from '@/navigation/page_stack';

/**
 * The page was left or reloaded while a bet was on its way. What became of it has to be said also to a player who
 * doesn't open the slip again.
 */
class LostBets {
  constructor() {
    if (TabStore.get<object | null>('player.placement', null)) void this.follow();
  }

  private async follow(): Promise<void> {
    // What is said before would be gone by the time that anything can be seen.
    await pageStack.mounted;
    const { PlacingProvider } = await import('./placing/placing_provider');
    locator.get(PlacingProvider);
  }
}

locator.register(LostBets, () => new LostBets(), 'client', { eager: true });

/** The client was opened by the link to a booked slip. */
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
