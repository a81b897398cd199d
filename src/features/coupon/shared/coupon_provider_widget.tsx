import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { CouponProvider } from './coupon_provider';
import styles from './coupon_provider_widget.module.css';
import { TopPopupWidget } from './edit_bet_bar';
import { showExpandedCoupon } from './open_slip';
import { QuickBetWidget } from './quick_bet_widget';
import { SideButtonWidget } from './side_button_widget';

const countOnSlip = ({ displayedEventsCount, readyMadeCount }: CouponProvider) =>
  displayedEventsCount + readyMadeCount;

/** The way to the bet slip, with the number of selections on it. */
export function CouponProviderWidget() {
  const tr = useTr();
  const count = useProvider(CouponProvider, countOnSlip);
  if (!Config.SPORT_ENABLED) return null;
  return (
    <SideButtonWidget
      icon="ticket"
      label={tr('COUPON.CHAPTERS.BETSLIP')}
      count={count}
      side="left"
      isActive={count > 0}
      onTap={() => showExpandedCoupon()}
      data-testid="slip_button"
    />
  );
}

/**
 * The same over the lower corner of whatever scrolls, as the last thing in it. Gone while the slip is empty. While
 * quick bet is on, or a placed bet is being edited, a bar says so in its place.
 */
export function FloatingCoupon() {
  const isEmpty = useProvider(CouponProvider, (slip) => countOnSlip(slip) === 0);
  const isQuickBet = useProvider(CouponProvider, ({ quickBet }) => quickBet !== null);
  const isEditing = useProvider(CouponProvider, ({ editBet }) => editBet !== null);
  const isWide = isQuickBet || isEditing;
  return (
    <div
      className={styles.float}
      data-empty={isEmpty && !isWide}
      data-wide={isWide}
      inert={isEmpty && !isWide}
    >
      {isEditing ? <TopPopupWidget /> : isQuickBet ? <QuickBetWidget /> : <CouponProviderWidget />}
    </div>
  );
}
