/*
 * Shows one bet with its stake, options and place button in a small sheet. It lives only as long
 * as exactly one selection is on the coupon: an effect closes it when that count changes, whoever
 * changed it. The bet comes from `StakesProvider`, the count and the locks from `CouponProvider`.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { CouponFormParametersView } from '../bonuses/coupon_form_parameters_view';
import { useFreshBonuses } from '../bonuses/use_fresh_bonuses';
import { FakeEventsWidget } from '../fake_events/fake_events_widget';
import { DepositValidationWidget } from '../placing/deposit_notice';
import { PlaceBetButtonWidget } from '../placing/place_bet_button_widget';
import { CouponProvider } from '../shared/coupon_provider';
import { showExpandedCoupon } from '../shared/open_slip';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './expanded_single_widget.module.css';
import { LinkLine } from './link_line';
import { NotificationsParameterSwitcher } from './notifications_parameter_switcher';
import { SingleBetItemWidget } from './single_bet_item_widget';
import { SlipItem } from './slip_item';

/** The slip for a single bet, with its stake. The arrow leaves the selection on the slip, "Cancel" takes it off. */
export function ExpandedSingleWidget() {
  const tr = useTr();
  const close = useClose();
  // Used for its method to clear the slip; what the sheet draws from the coupon comes through the
  // selectors below.
  const coupon = useProviderItself(CouponProvider);
  // With a second selection on the slip, the stake would be that of both.
  const isAlone = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents.length === 1);
  const isLocked = useProvider(CouponProvider, ({ locked }) => locked.size > 0);
  // Is undefined when there are no bets, and the list then stays empty.
  const bet = useProvider(StakesProvider, ({ bets }) => bets[0]);
  const isLoggedIn = useProvider(StakesProvider, ({ parameters }) => parameters.isLoggedIn);
  useFreshBonuses();
  // This sheet is closed before the full slip opens. The selection stays on the coupon, so the
  // full slip has it too.
  const openSlip = () => {
    close();
    void showExpandedCoupon();
  };
  useEffect(() => {
    // Covers none as well as two or more, and also runs right after opening: a sheet opened with
    // two selections closes at once.
    if (!isAlone) close();
  }, [isAlone, close]);
  // "Cancel" only clears the coupon and has no call to close. The count falls from 1 to 0,
  // `isAlone` turns false and the effect above closes the sheet. The arrow closes it directly and
  // leaves the coupon as it is, and so still works while a selection is locked. The line that
  // leads to the settings is for players who are logged in.
  return (
    <QuickAmountsDock className={styles.sheet}>
      <header className={styles.header}>
        <BlinkWell isSmall isEnabled={!isLocked} data-act="clear slip" onTap={coupon.clearCouponSelections}>
          <Text style="bodyR14">{tr('COUPON.QUICK_BET.CANCEL_BUTTON')}</Text>
        </BlinkWell>
        <BlinkWell isSmall label={tr('COUPON.QUICK_BET.ADD_BUTTON')} onTap={() => close()}>
          <Icon name="chevronDown" size={30} />
        </BlinkWell>
      </header>
      <SportBlocker>
        <DepositValidationWidget />
        <div className={styles.scroller}>
          <div>
            <ul className={styles.list}>
              {bet && (
                <SlipItem id={bet.selections[0]?.eventId}>
                  <SingleBetItemWidget bet={bet} canCopy={false} />
                </SlipItem>
              )}
            </ul>
            <NotificationsParameterSwitcher />
            <FakeEventsWidget onTap={openSlip} />
            <CouponFormParametersView />
          </div>
        </div>
        <PlaceBetButtonWidget />
        {isLoggedIn && (
          <LinkLine
            text={tr('COUPON.BET_MODE_DESCRIPTION')}
            link={tr('COUPON.BET_MODE_LINK')}
            onTap={() => MainNavigator.push('CouponSettingsPage')}
          />
        )}
      </SportBlocker>
    </QuickAmountsDock>
  );
}
