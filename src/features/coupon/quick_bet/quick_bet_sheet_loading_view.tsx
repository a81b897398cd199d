/*
 * Covers the time between the tap and the outcome of a quick bet with a spinner. It takes no part
 * in the placing: it watches `quickBetTap` in `CouponProvider`, which `placeQuickBet` sets before
 * it opens this view and clears when the tap is released.
 */
import { useEffect } from 'react';
import { LateAnswer } from '@/components/common/late_answer';
import { Spinner } from '@/components/common/spinner';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { CouponProvider } from '../shared/coupon_provider';
import styles from './quick_bet_sheet_loading_view.module.css';

/** Stands until the answer to a quick bet is there. Nothing else can be tapped meanwhile. */
export function QuickBetSheetLoadingView() {
  const tr = useTr();
  const close = useClose();
  const isPlacing = useProvider(CouponProvider, ({ quickBetTap }) => quickBetTap !== null);
  // An effect also runs after the first render, so the view closes as well if the answer came
  // before it was mounted.
  useEffect(() => {
    if (!isPlacing) close();
  }, [isPlacing, close]);
  return (
    <div className={styles.loading} role="status">
      <Spinner size={32} />
      <Text style="headingS16_24">{tr('COUPON.QUICK_BET2.BET_LOADING')}</Text>
      <LateAnswer isWaiting={isPlacing} />
    </div>
  );
}
