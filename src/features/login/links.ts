import { UserProvider } from '@/account/user_provider';
import { CmsDeepLinkAuthTypeEnum } from '@/core/cms/cms_link_params';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { openAccountPage } from '@/features/profile/shared/open_account_page';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const { register, login, forgotPassword, changePassword } = CmsDeepLinkAuthTypeEnum;
const PAGES: Readonly<Record<string, 'RegistrationPage' | 'LoginPage' | 'ResetPasswordPage'>> = {
  [register]: 'RegistrationPage',
  [login]: 'LoginPage',
  [forgotPassword]: 'ResetPasswordPage',
};

/** Opens a page for guests. A player who is logged in needs none of these. */
function open(kind: string): void {
  const page = PAGES[kind];
  if (!page) return;
  if (!locator.get(UserProvider).isLoggedIn) void MainNavigator.push(page);
  else if (kind === register) void MainNavigator.showAlert(tr('DEEP_LINK_SERVICE.USER_REGISTERED'));
}

export const links: LinkOpeners = {
  auth: ({ auth }) =>
    String(auth) === changePassword ? openAccountPage('change-password') : open(String(auth)),
};

export const addresses: AddressOpeners = {
  login: () => open(login),
  registration: () => open(register),
  // Also for who is logged in: they may need the password on another device.
  'forgot-password': () => MainNavigator.push('ResetPasswordPage'),
  // If the client has been started by this link, `flowUri` is no longer in the address, and the page is open already.
  'registration/idin-continue': ({ flowUri }) => {
    if (flowUri) void MainNavigator.push('ContinueRegistrationPage', { flowUri });
  },
};
