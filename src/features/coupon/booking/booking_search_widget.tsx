import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { showBookingError } from './booking_place_bet_button_widget';
import { BookingProvider } from './booking_provider';
import styles from './booking_search_widget.module.css';

/** Finds the bets that somebody has booked. */
export function BookingSearchWidget() {
  const tr = useTr();
  const booking = useProvider(BookingProvider);
  const [id, setId] = useState('');
  const search = async () => {
    if (!id.trim() || booking.isLoadingBooking) return;
    try {
      const loaded = await booking.getBookBetById(id.trim());
      await MainNavigator.showDialog('BookingConfirmationDialog', loaded);
    } catch (error) {
      await showBookingError(tr('BOOKING.SEARCH.NOT_FOUND'), error);
    }
  };
  return (
    <div className={styles.search}>
      <CustomTextField
        isLabelHidden
        label={tr('BOOKING.SEARCH.PLACEHOLDER')}
        hint={tr('BOOKING.SEARCH.PLACEHOLDER')}
        value={id}
        onChanged={setId}
        inputMode="numeric"
        enterKeyHint="search"
        onSubmitted={search}
        suffix={
          booking.isLoadingBooking ? (
            <Spinner size={16} />
          ) : (
            <BlinkWell isSmall label={tr('BOOKING.SEARCH.PLACEHOLDER')} onTap={search}>
              <Icon name="search" size={20} />
            </BlinkWell>
          )
        }
      />
    </div>
  );
}
