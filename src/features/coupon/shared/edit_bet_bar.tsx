import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { useBackGuard, useIsMainTab } from '@/navigation/route_context';
import { cancelBetEditing, showEditBetAlert } from './edit_bet_actions';
import styles from './edit_bet_bar.module.css';
import { showExpandedCoupon } from './open_slip';

/** In sight while a placed bet is being edited: leads back to it, and asks before the player leaves the tab. */
export function TopPopupWidget() {
  const tr = useTr();
  const isMainTab = useIsMainTab();
  const ask = () => {
    void showEditBetAlert();
    return false;
  };
  // Going back from a page above the tab needs no question: the player may look around.
  useBackGuard(isMainTab ? ask : undefined);
  const text = tr('BETSLIP_BOTTOM_BAR.EDIT_COLLAPSED.LABLE');
  return (
    <div className={styles.bar}>
      <BlinkWell isCover label={text} onTap={() => showExpandedCoupon()} />
      <Icon name="edit" size={20} />
      <Text style="headingS16_24" className={styles.text}>
        {text}
      </Text>
      <BlinkWell
        className={styles.close}
        label={tr('COUPON.COUPON_CARD.CANCEL_BET_EDITING')}
        data-act="cancel editing"
        onTap={cancelBetEditing}
      >
        <Icon name="close" size={20} />
      </BlinkWell>
    </div>
  );
}
