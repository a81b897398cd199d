import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { CouponProvider } from '../shared/coupon_provider';
import { showExpandedCoupon } from '../shared/open_slip';
import { showBookingError } from './booking_place_bet_button_widget';
import { BookingProvider } from './booking_provider';

/** Looks up the bets that somebody has booked, and offers them to the slip. Answers whether it has taken them. */
export async function openBooking(id: string): Promise<boolean> {
  const booking = locator.get(BookingProvider);
  if (!id || booking.isLoadingBooking) return false;
  try {
    const loaded = await booking.getBookBetById(id);
    return (await MainNavigator.showDialog('BookingConfirmationDialog', loaded)) === true;
  } catch (error) {
    await showBookingError(tr('BOOKING.SEARCH.NOT_FOUND'), error);
    return false;
  }
}

/** For whoever comes by a link: they see the slip that it has filled, and not one of their own in its place. */
export async function openLinkedBooking(id: string): Promise<void> {
  if ((await openBooking(id)) && locator.get(CouponProvider).selectedEvents.length)
    await showExpandedCoupon();
}
