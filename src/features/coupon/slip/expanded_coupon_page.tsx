/*
 * Builds the slip's sheet from a title bar with the balance and the `Betslip` below it. `Betslip`
 * is exported on its own because the sheet with tabs shows it too. Both parts of the page watch
 * `selectedEvents`: the sheet to close itself, the content to choose between the empty notice and
 * the bets.
 */
import { useEffect, useRef } from 'react';
import { UserProvider } from '@/account/user_provider';
import { freeBalance } from '@/account/wallets';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { useClose } from '@/navigation/route_context';
import { CouponProvider } from '../shared/coupon_provider';
import { SlipBar } from '../shared/early_slip';
import { CouponSettingsHeaderWidget } from './coupon_settings_header_widget';
import { EmptySlip } from './empty_slip';
import styles from './expanded_coupon_page.module.css';
import { SlipContent } from './slip_content';

/** The bet slip in a sheet of its own. It closes once there is nothing on it any more. */
export function ExpandedCouponPage() {
  const close = useClose();
  const isEmpty = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents.length === 0);
  // Remembers whether the last effect saw selections, without causing a render.
  const wasFilled = useRef(!isEmpty);
  useEffect(() => {
    // Only the step from filled to empty closes the sheet. Opened empty, it stays; after one
    // selection is added and removed again, it closes.
    if (isEmpty && wasFilled.current) close();
    wasFilled.current = !isEmpty;
  }, [isEmpty, close]);
  return (
    <QuickAmountsDock className={styles.page}>
      <SlipTitle />
      <Betslip />
    </QuickAmountsDock>
  );
}

/**
 * A balance of zero is still shown; only null leaves the bar without one.
 */
function SlipTitle() {
  // Null for guests, while the session is being switched, and as long as the user has no id.
  const balance = useProvider(UserProvider, ({ isLoggedIn, isSwitchingSession, userModel }) =>
    isLoggedIn && !isSwitchingSession && userModel.id ? freeBalance(userModel, 'sport') : null,
  );
  return (
    <SlipBar>
      {balance !== null && (
        <Text style="bodyS14" data-testid="slip_balance">
          <OwnMoney amount={balance} />
        </Text>
      )}
    </SlipBar>
  );
}

/** All of the slip but its title. */
export function Betslip() {
  // Is checked here as well, since an empty slip can stay in sight: in a sheet opened empty, or in
  // a tab.
  const isEmpty = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents.length === 0);
  return (
    <SportBlocker>
      {isEmpty ? (
        <EmptySlip />
      ) : (
        <>
          <CouponSettingsHeaderWidget />
          <SlipContent />
        </>
      )}
    </SportBlocker>
  );
}
