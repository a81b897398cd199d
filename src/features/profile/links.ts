import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { Account } from './shared/account';

const open = (page: string) =>
  featureUnloginBlocked(() => Account.open(page) || MainNavigator.push('ProfilePage'));

export const links: LinkOpeners = { profile: ({ page }) => open(String(page)) };

export const addresses: AddressOpeners = {
  'wallet/deposit': () => open('deposit'),
  'wallet/balance-history': () => open('history'),
  'my-bets': () => open('bets'),
  profile: () => featureUnloginBlocked(() => MainNavigator.push('ProfilePage')),
  'profile/documents': () => open('verify-account'),
  'profile/:page': ({ page }) => open(String(page)),
  settings: () => MainNavigator.push('SettingsPage'),
  'settings/theme': () => MainNavigator.push('ThemeSettings'),
  'settings/betslip': () => MainNavigator.push('CouponSettingsPage'),
  'settings/notification': () => open('notifications-settings'),
};
