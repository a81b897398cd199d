import { UserProvider } from '@/account/user_provider';
import { CmsDeepLinkAuthTypeEnum } from '@/core/cms/cms_deep_link';
import { locator } from '@/core/locator';
import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

export const links: LinkOpeners = {
  auth({ auth }) {
    if (locator.get(UserProvider).isLoggedIn) return;
    const { register, login, forgotPassword } = CmsDeepLinkAuthTypeEnum;
    const kind = String(auth);
    if (kind === register) void MainNavigator.push('RegistrationPage');
    else if (kind === login) void MainNavigator.push('LoginPage');
    else if (kind === forgotPassword) void MainNavigator.push('ResetPasswordPage');
  },
};
