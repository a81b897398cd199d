/*
 * Draws the button that empties the slip and picks what a tap does: a slip in editing gets the
 * alert for edited bets, any other gets a question first. Only the confirm button of that question
 * reports the deletion and clears the coupon.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { MainNavigator } from '@/navigation/main_navigator';
import { CouponProvider } from '../shared/coupon_provider';
import { showEditBetAlert } from '../shared/edit_bet_actions';
import styles from './clear_coupon_button_widget.module.css';

/** At the end of the slip: takes everything off it, once the player has said so twice. An edited bet ends with that. */
export function ClearCouponButtonWidget() {
  const tr = useTr();
  const isLocked = useProvider(CouponProvider, ({ locked }) => locked.size > 0);
  const isEditing = useProvider(CouponProvider, (slip) => slip.isEditing);
  // Is called later without its provider in front, so `clearCouponSelections` must not rely on
  // `this`.
  const clear = useProvider(CouponProvider, ({ clearCouponSelections }) => clearCouponSelections);
  const clearAll = () => {
    MainAnalytic.couponDeleteAllBet();
    clear();
  };
  // Takes nothing off by itself; the cancel button has no action of its own.
  const ask = () =>
    MainNavigator.showAlert(tr('COUPON.CLEAR_COUPON_ALERT.TITLE'), {
      subTitle: tr('COUPON.CLEAR_COUPON_ALERT.SUB_TITLE'),
      confirmButton: { title: tr('COUPON.CLEAR_COUPON_ALERT.OK_BUTTON'), style: 'ok', onTap: clearAll },
      cancelButton: { title: tr('COUPON.CLEAR_COUPON_ALERT.CANCEL_BUTTON'), style: 'cancel' },
    });
  // Any locked selection turns the button off, for both ways.
  return (
    <BlinkWell className={styles.button} isEnabled={!isLocked} onTap={isEditing ? showEditBetAlert : ask}>
      <Icon name="delete" size={18} />
      <Text style="bodyR14">{tr('COUPON.DELETE_ALL_BUTTON')}</Text>
    </BlinkWell>
  );
}
