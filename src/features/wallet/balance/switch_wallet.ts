/*
 * Takes the player to another wallet, whether they have it already or it is still to be opened.
 * Both ways run through one function and differ only in the texts of the question. A setting
 * decides whether the switch starts at once or waits for the player to confirm.
 */
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { WalletSettings } from '../settings';
import { goOver } from '../shared/go_over';

/** Goes over to another wallet. Some partners have the player asked first. */
async function change(newCurrency: string, title: string, subTitle: string): Promise<void> {
  if (!WalletSettings.shouldShowSwitchWalletPopup) return goOver(newCurrency);
  // Read before the alert is shown, so that the question names the wallet the player is about to
  // leave.
  const oldCurrency = locator.get(UserProvider).userModel.currency;
  await MainNavigator.showAlert(tr(title), {
    subTitle: tr(subTitle, { newCurrency, oldCurrency }),
    confirmButton: {
      title: tr('CHANGE_MULTI_WALLET_CURRENCY.POPUP.CONFIRM_BUTTON'),
      style: 'constructive',
      // The switch is started but not awaited: where the player is asked, the promise of `change`
      // doesn't tell whether the switch went well.
      onTap: () => void goOver(newCurrency),
    },
    cancelButton: { title: tr('CHANGE_MULTI_WALLET_CURRENCY.POPUP.DECLINE_BUTTON'), style: 'cancel' },
  });
}

export const switchWallet = (currency: string): Promise<void> =>
  change(currency, 'MULTI_WALLET.POPUP.TITLE', 'CHANGE_MULTI_WALLET_CURRENCY_SWITCH.POPUP.SUB_TITLE');

/** The back-end opens a new wallet when the player goes over to it. */
export const addWallet = (currency: string): Promise<void> =>
  change(
    currency,
    'CHANGE_MULTI_WALLET_CURRENCY.POPUP.TITLE',
    'CHANGE_MULTI_WALLET_CURRENCY.POPUP.SUB_TITLE',
  );
