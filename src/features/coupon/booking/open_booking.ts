import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { noteWhereabouts } from '@/navigation/still_here';
import { whenCalm } from '@/navigation/when_calm';
import { CouponProvider } from '../shared/coupon_provider';
import { showExpandedCoupon } from '../shared/open_slip';
import { showBookingError } from './booking_place_bet_button_widget';
import { BookingProvider } from './booking_provider';

/** A player who has gone on from a link is at rest after so long on a main page. */
const REST_MS = 1_000;

/**
 * Looks up the bets that somebody has booked, and offers them. Answers whether they are on the slip now. `isAwaited`: false
 * once the player has left the place where they asked.
 */
export async function openBooking(id: string, isAwaited: () => boolean): Promise<boolean> {
  const booking = locator.get(BookingProvider);
  if (!id) return false;
  try {
    const loaded = await booking.getBookBetById(id);
    if (!loaded || !isAwaited()) return false;
    if (!loaded.events.length) {
      const count = loaded.booking.eventIds.length;
      await MainNavigator.showAlert(tr('BOOKING.DIALOG.GONE', { count }), { style: 'destructive' });
      return false;
    }
    return (await MainNavigator.showDialog('BookingConfirmationDialog', { id, ...loaded })) === true;
  } catch (error) {
    if (isAwaited()) await showBookingError(tr('BOOKING.SEARCH.NOT_FOUND'), error);
    return false;
  }
}

/**
 * Opens the booking of a link. The slip is shown only if the booking has filled it: else the player would take
 * their own selections for the booked ones. Waits for a connection, and for a player who has gone on meanwhile: the
 * link has left the address, and nobody could try it again.
 */
export async function openLinkedBooking(id: string, orbel: Orbel = OrbelSocket): Promise<void> {
  const isStillHere = noteWhereabouts();
  let hasLeft = false;
  const isAwaited = () => {
    // What is in front, like the question about new terms, is answered first.
    hasLeft = !isStillHere() || pageStack.top?.kind === 'dialog';
    return !hasLeft;
  };
  if (!orbel.inSession) {
    await new Promise<void>((resolve) => {
      const stop = onNewSession(orbel, () => {
        stop();
        resolve();
      });
    });
  }
  if ((await openBooking(id, isAwaited)) && locator.get(CouponProvider).selectedEvents.length)
    await showExpandedCoupon();
  if (!hasLeft) return;
  await whenCalm(REST_MS);
  await openLinkedBooking(id, orbel);
}
