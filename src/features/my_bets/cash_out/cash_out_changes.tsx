import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { availableCashoutChangeModes } from '@/core/preferences/change_modes';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './cash_out_sheet.module.css';

/** The way to what happens when the offer moves between tap and answer. */
export function CashOutChanges() {
  const tr = useTr();
  const choose = async () => {
    const settings = locator.get(SettingsProvider);
    const chosen = await MainNavigator.openSelectableBottomSheet({
      title: tr('SETTINGS.CASHOUT_CHANGES.TITLE'),
      items: availableCashoutChangeModes.map(({ code, titleKey }) => ({ value: code, title: tr(titleKey) })),
      chosen: [settings.settings.cashoutChangesCode],
    });
    const [code] = chosen ?? [];
    if (code !== undefined) settings.changeCashoutChangesCode(code);
  };
  return (
    <BlinkWell className={styles.changes} onTap={choose}>
      <Icon name="info" size={18} />
      <Text style="bodyR13_16" color="textSoft">
        {tr('COUPON.CASH_OUT.CASH_OUT_DESCRIPTION')}{' '}
        <Text style="bodyR13_16" color="heroText">
          {tr('COUPON.CASH_OUT.CASH_OUT_LINK')}
        </Text>
      </Text>
    </BlinkWell>
  );
}
