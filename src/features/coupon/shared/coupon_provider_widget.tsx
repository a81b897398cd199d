import { lazyView } from '@/components/common/lazy_view';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import styles from './coupon_provider_widget.module.css';
import { showExpandedCoupon } from './open_slip';
import { SideButtonWidget } from './side_button_widget';
import { SlipFront } from './slip_front';

const TopPopupWidget = lazyView(async () => (await import('./edit_bet_bar')).TopPopupWidget);
const QuickBetWidget = lazyView(async () => (await import('./quick_bet_widget')).QuickBetWidget);

/** The way to the bet slip, with the number of selections on it. */
export function CouponProviderWidget({ isFloating = false }: { isFloating?: boolean }) {
  const tr = useTr();
  const count = useProvider(SlipFront, (slip) => slip.count);
  if (!Config.isSportEnabled) return null;
  return (
    <SideButtonWidget
      icon="ticket"
      label={tr('COUPON.CHAPTERS.BETSLIP')}
      count={count}
      side="left"
      // The floating button fades out when the slip is empty, and keeps its colours.
      isActive={isFloating || count > 0}
      onTap={() => showExpandedCoupon({ atFirstTab: true })}
      data-testid="slip_button"
    />
  );
}

/** Whether a tap on a price does something else than usual, and a bar says so. */
export const useHasBar = (isBuilderInUse = false): boolean =>
  useProvider(SlipFront, (slip) => slip.isEditing || (slip.isQuickBet && !isBuilderInUse));

/** The bar that says what a tap on a price does, for a page that has the slip's button elsewhere. */
export function BetModeBar() {
  const isEditing = useProvider(SlipFront, (slip) => slip.isEditing);
  return useHasBar() && (isEditing ? <TopPopupWidget /> : <QuickBetWidget />);
}

/**
 * The slip's button over the lower corner of whatever scrolls, as the last thing in it. Gone while the slip is empty.
 * While quick bet is on, or a placed bet is being edited, a bar says so in its place. `isBuilderInUse`: prices go on
 * the slip here also while quick bet is on.
 */
export function FloatingCoupon({ isBuilderInUse = false }) {
  const isEmpty = useProvider(SlipFront, ({ count }) => count === 0);
  const hasBar = useHasBar(isBuilderInUse);
  return (
    <div
      className={styles.float}
      data-empty={isEmpty && !hasBar}
      data-wide={hasBar}
      inert={isEmpty && !hasBar}
    >
      {hasBar ? <BetModeBar /> : <CouponProviderWidget isFloating />}
    </div>
  );
}
