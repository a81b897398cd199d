/*
 * Draws a line of text that opens a sheet for choosing how changed cash-out offers are treated.
 * The choice is read from `SettingsProvider` and written back there, so it belongs to the settings
 * and not to one bet.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { availableCashoutChangeModes } from '@/core/preferences/change_modes';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './cash_out_sheet.module.css';

/** Leads to the setting for offers that move between tap and answer. */
export function CashOutChanges() {
  const tr = useTr();
  // The current setting is read on each tap, not while rendering, so the sheet starts from the
  // latest choice without this line having to listen for changes.
  const choose = () =>
    MainNavigator.openSelectableBottomSheet({
      title: tr('SETTINGS.CASHOUT_CHANGES.TITLE'),
      header: (
        <Text as="p" style="bodyR14_20" color="textSoft">
          {tr('SETTINGS.CASHOUT_CHANGES.INFO')}
        </Text>
      ),
      items: availableCashoutChangeModes.map(({ code, titleKey }) => ({ value: code, title: tr(titleKey) })),
      chosen: [locator.get(SettingsProvider).settings.cashoutChangesCode],
      confirmText: tr('SETTINGS.ODDS_FORMAT.BUTTON_TITLE'),
      onConfirm: async ([code]) => {
        // With nothing chosen the list is empty and `code` undefined: the setting stays, and no
        // message of success is returned.
        if (code === undefined) return;
        locator.get(SettingsProvider).changeCashoutChangesCode(code);
        return tr('SETTINGS.CASHOUT_CHANGES.SAVE_SUCCESS');
      },
    });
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
