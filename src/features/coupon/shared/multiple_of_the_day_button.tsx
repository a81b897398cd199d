/*
 * Draws the button that leads to the page of ready-made multiples, and decides what a tap does.
 * Whether a bet is being edited is read from the coupon at the moment of the tap, not when the
 * button is drawn. The button therefore looks the same during editing, and only then does the tap
 * bring up the question about the edited bet.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { CouponProvider } from './coupon_provider';
import { showEditBetAlert } from './edit_bet_actions';
import styles from './multiple_of_the_day_button.module.css';

/** An edited bet has to be finished first: a ready-made one can't be part of it. */
export const openMultiples = () =>
  locator.get(CouponProvider).isEditing
    ? showEditBetAlert()
    : MainNavigator.push('PredefinedMultiplesPage', {});

export function MultipleOfTheDayButton() {
  const tr = useTr();
  return (
    <BlinkWell className={styles.button} onTap={openMultiples}>
      <Icon name="multiple" size={32} className={styles.picture} />
      <Text style="headingS16_24" maxLines={1} className={styles.caption}>
        {tr('TOP.MULTIPLE_OF_THE_DAY_BUTTON')}
      </Text>
      <Icon name="next" size={20} />
    </BlinkWell>
  );
}
