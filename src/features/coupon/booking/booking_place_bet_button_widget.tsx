import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { tr as translate } from '@/core/language/tr';
import { copy } from '@/navigation/copy';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { type BetItemModel, hasOldPrice } from '../domain/bet_item';
import { StakesProvider } from '../stakes/stakes_provider';
import { BookingError, BookingProvider } from './booking_provider';

export const showBookingError = (title: string, error: unknown, isStillHere = true): unknown => {
  if (!(error instanceof BookingError)) throw error;
  if (!isStillHere) return MainNavigator.showToast(error.message, { type: 'error', title });
  return MainNavigator.showAlert(title, { subTitle: error.message, style: 'destructive' });
};

/** For a player who has gone on from the slip: no dialog may cover what they do now. */
function tellInPassing(bookingId: string): void {
  const onTap = () => copy(bookingId, 'ONE_CLICK_REGISTRATION_SUCCESS.COPIED');
  MainNavigator.showToast(bookingId, {
    type: 'success',
    title: translate('BOOKING.ID.TITLE'),
    action: { text: translate('BOOKING.DIALOG.COPY'), onTap },
    isOutcome: true,
  });
}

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
    const isStillHere = noteWhereabouts();
    try {
      const bookingId = await booking.bookBet(whole);
      if (bookingId && !isStillHere()) return tellInPassing(bookingId);
      // A tap beside the dialog would lose the code for good.
      const look = { isDismissible: false };
      if (bookingId) await MainNavigator.showDialog('BookingIdDialog', { bookingId, bets: whole }, look);
    } catch (error) {
      await showBookingError(tr('BOOKING.ERROR.TITLE'), error, isStillHere());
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
