import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { type BetItemModel, hasOldPrice } from '../domain/bet_item';
import { StakesProvider } from '../stakes/stakes_provider';
import { BookingError, BookingProvider } from './booking_provider';

export const showBookingError = (title: string, error: unknown): Promise<void> | undefined => {
  if (!(error instanceof BookingError)) throw error;
  return MainNavigator.showAlert(title, { subTitle: error.message, style: 'destructive' });
};

const canBeBooked = ({ selectionsVerdict, selections }: BetItemModel): boolean =>
  !selectionsVerdict && !selections.some(({ lacksOdds }) => lacksOdds);

/** Gives the bets of the slip a number, under which others find them. */
export function BookingPlaceBetButtonWidget({ isWide = false }: { isWide?: boolean }) {
  const tr = useTr();
  const booking = useProvider(BookingProvider);
  const bets = useProvider(StakesProvider, (own) => own.bets);
  const conflicts = useProvider(StakesProvider, (own) => own.conflicts);
  const whole = conflicts.size ? [] : bets.filter(canBeBooked);
  const book = async () => {
    try {
      const bookingId = await booking.bookBet(whole);
      // A tap beside the dialog would lose the code for good.
      const look = { isDismissible: false };
      if (bookingId) await MainNavigator.showDialog('BookingIdDialog', { bookingId, bets: whole }, look);
    } catch (error) {
      await showBookingError(tr('COUPON.EMPTY_BETS.TITLE'), error);
    }
  };
  return (
    <NorvoButton
      style={isWide ? 'secondary' : 'quiet'}
      isWide={isWide}
      text={tr('BOOKING.GET_ID.BUTTON')}
      isEnabled={whole.length > 0}
      // Whoever opens the booking reads the odds that are kept with it.
      isLoading={booking.isCreatingBooking || whole.some(hasOldPrice)}
      onTap={book}
    />
  );
}
