/*
 * Takes a booking code and has `openBooking` look it up, on submit or on a tap of the icon.
 * `openBooking` shows its own dialogs and errors; the widget only learns whether the bets are on
 * the slip, and then calls `onTaken`.
 */
import { useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { toLatinDigits } from '@/values/typed_text';
import { BookingProvider } from './booking_provider';
import styles from './booking_search_widget.module.css';
import { openBooking } from './open_booking';

/** The code in what was typed or pasted. Friends send it within a message, or as a link. */
function codeIn(typed: string): string {
  // `\d` matches only 0 to 9, so other digits must be turned before the patterns run.
  const text = toLatinDigits(typed);
  const isMessage = /\p{L}\s|\s\p{L}/u.test(text);
  // A link's `bookingId` goes first. In a message the first run of four or more digits counts, so
  // "try 2 codes: 48213" gives 48213.
  const [, code] = /bookingId=(\d+)/i.exec(text) ?? (isMessage ? /\b(\d{4,})\b/.exec(text) : null) ?? [];
  // With no letter beside a space it is no message: "48 213" becomes 48213.
  return code ?? text.replace(/[^\p{L}\d-]/gu, '');
}

/** Finds the bets that somebody has booked. */
export function BookingSearchWidget({
  onTaken,
}: {
  /** Called once the booking is on the slip. */ onTaken: () => void;
}) {
  const tr = useTr();
  const booking = useProvider(BookingProvider);
  const [id, setId] = useState('');
  const place = useRef<HTMLDivElement>(null);
  const search = async () => {
    // React empties the ref on unmount, so an answer that comes later opens nothing.
    if (await openBooking(id, () => place.current !== null)) onTaken();
  };
  return (
    <div ref={place} className={styles.search}>
      <CustomTextField
        isLabelHidden
        label={tr('BOOKING.SEARCH.PLACEHOLDER')}
        hint={tr('BOOKING.SEARCH.PLACEHOLDER')}
        value={id}
        onChanged={setId}
        format={codeIn}
        inputMode="numeric"
        enterKeyHint="search"
        onSubmitted={search}
        suffix={
          booking.isLoadingBooking ? (
            <Spinner size={16} />
          ) : (
            <BlinkWell
              isSmall
              className={styles.button}
              label={tr('BOOKING.SEARCH.PLACEHOLDER')}
              onTap={search}
            >
              <Icon name="search" size={20} />
            </BlinkWell>
          )
        }
      />
    </div>
  );
}
