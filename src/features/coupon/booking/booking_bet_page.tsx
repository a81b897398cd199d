import { useProvider } from '@/components/use_provider';
import { CouponProvider } from '../shared/coupon_provider';
import { CouponSettingsHeaderWidget } from '../slip/coupon_settings_header_widget';
import { EmptySlip } from '../slip/empty_slip';
import { SlipContent } from '../slip/slip_content';
import styles from './booking_bet_page.module.css';
import { BookingPlaceBetButtonWidget } from './booking_place_bet_button_widget';

/** The slip, with a button that gives its bets a number in place of the one that places them. */
export function BookingBetPage() {
  const isEmpty = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents.length === 0);
  if (isEmpty) return <EmptySlip />;
  return (
    <>
      <CouponSettingsHeaderWidget />
      <SlipContent
        foot={
          <div className={styles.foot}>
            <BookingPlaceBetButtonWidget isWide />
          </div>
        }
      />
    </>
  );
}
