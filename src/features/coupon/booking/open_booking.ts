import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { showBookingError } from './booking_place_bet_button_widget';
import { BookingProvider } from './booking_provider';

/** Looks up the bets that somebody has booked, and offers them to the slip. */
export async function openBooking(id: string): Promise<void> {
  const booking = locator.get(BookingProvider);
  if (!id || booking.isLoadingBooking) return;
  try {
    await MainNavigator.showDialog('BookingConfirmationDialog', await booking.getBookBetById(id));
  } catch (error) {
    await showBookingError(tr('BOOKING.SEARCH.NOT_FOUND'), error);
  }
}
