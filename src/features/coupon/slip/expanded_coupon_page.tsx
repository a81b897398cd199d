import { useEffect, useRef } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { Icon } from '@/components/icons/icon';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { useClose } from '@/navigation/route_context';
import { CouponProvider } from '../shared/coupon_provider';
import { CouponSettingsHeaderWidget } from './coupon_settings_header_widget';
import { EmptySlip } from './empty_slip';
import styles from './expanded_coupon_page.module.css';
import { SlipContent } from './slip_content';

/** The bet slip in a sheet of its own. It closes once there is nothing on it any more. */
export function ExpandedCouponPage() {
  const close = useClose();
  const isEmpty = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents.length === 0);
  const wasFilled = useRef(!isEmpty);
  useEffect(() => {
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

function SlipTitle() {
  const tr = useTr();
  const close = useClose();
  const balance = useProvider(UserProvider, ({ isLoggedIn, userModel }) =>
    isLoggedIn && userModel.id ? userModel.mainBalance : null,
  );
  return (
    <header className={styles.header}>
      <BlinkWell className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
        <Icon name="chevronDown" />
      </BlinkWell>
      <Text as="h1" style="headingS16_20" className={styles.title}>
        {tr('COUPON.CHAPTERS.BETSLIP')}
      </Text>
      {balance !== null && (
        <Text style="bodyS14" data-testid="slip_balance">
          <OwnMoney amount={balance} />
        </Text>
      )}
    </header>
  );
}

/** All of the slip but its title. */
export function Betslip() {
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
