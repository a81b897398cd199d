/*
 * Turns links and addresses that lead to the account into opened pages. A link carries its target
 * in its params, which openPage sorts; an address is matched by its path. Both end either in
 * openAccountPage or in a push to the navigator, some of them by way of featureUnloginBlocked.
 */
import type { JsonMap } from '@/core/json';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { openDepositBy } from '@/features/wallet/shared/open_deposit_by';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { openAccountPage as open } from './shared/open_account_page';

function openPage({ page, account, selectedMethod }: JsonMap): unknown {
  const id = String(page);
  // "deposit" stands for the wallet, but with the account "bonuses" it means the sports bonuses.
  if (id === 'deposit' && account === 'bonuses') return open('sport');
  // So { page: 'verify' } opens 'verify-account', and "deposit" without a method opens under its
  // own name.
  if (id !== 'deposit' || !selectedMethod) return open(id === 'verify' ? 'verify-account' : id);
  // The method has to match by its exact name, upper and lower case included.
  return featureUnloginBlocked(() => openDepositBy(({ name }) => name === String(selectedMethod)));
}

export const links: LinkOpeners = { profile: openPage };

export const addresses: AddressOpeners = {
  profile: () => featureUnloginBlocked(() => MainNavigator.push('ProfilePage')),
  'my-profile': () => featureUnloginBlocked(() => MainNavigator.push('MyProfilePage')),
  'profile/documents': () => open('verify-account'),
  'profile/:page': ({ page }) => open(String(page)),
  // This page and the next two are pushed directly, without featureUnloginBlocked.
  settings: () => MainNavigator.push('SettingsPage'),
  'settings/theme': () => MainNavigator.push('ThemeSettings'),
  'settings/betslip': () => MainNavigator.push('CouponSettingsPage'),
  'settings/notification': () => open('notifications-settings'),
};
