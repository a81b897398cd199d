/*
 * Draws the bar above the slip's content. The name of the selected tab opens a sheet with the
 * other kinds of bet when the coupon allows a change, and is plain text otherwise. The settings
 * button is there in both cases.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { CouponProvider } from '../shared/coupon_provider';
import styles from './coupon_settings_header_widget.module.css';

/** Which kind of bet the slip makes, and the way to its settings. */
export function CouponSettingsHeaderWidget() {
  const tr = useTr();
  const tab = useProvider(CouponProvider, ({ selectedCouponTab }) => selectedCouponTab);
  // The coupon must allow the change and have nothing locked; one locked selection makes the name
  // plain text again.
  const canChange = useProvider(
    CouponProvider,
    ({ canChangeCouponTab, locked }) => canChangeCouponTab && !locked.size,
  );
  // One element for both cases, so the name looks the same with and without the button.
  const name = <Text style="bodyS13">{tr(tab.titleKey)}</Text>;
  // Names the sheet and also begins the button's label, which reads like "Bet type: Multiple".
  const title = tr('COUPON.CHANGE_BET_TYPE_PAGE.TITLE');
  return (
    <div className={styles.bar}>
      {canChange ? (
        <BlinkWell
          isSmall
          className={styles.tab}
          label={`${title}: ${tr(tab.titleKey)}`}
          aria-haspopup="dialog"
          onTap={() => MainNavigator.showSheet('ChangeCouponTypePage', {}, { label: title })}
        >
          {name}
          <Icon name="chevronDown" size={16} />
        </BlinkWell>
      ) : (
        name
      )}
      <BlinkWell
        isSmall
        className={styles.settings}
        label={tr('SETTINGS.BETSLIP_SETTINGS.TITLE')}
        onTap={() => MainNavigator.push('CouponSettingsPage')}
      >
        <Icon name="settings" size={20} />
      </BlinkWell>
    </div>
  );
}
