import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { Account } from './shared/account';

export const links: LinkOpeners = {
  profile: ({ page }) =>
    featureUnloginBlocked(() => Account.open(String(page)) || MainNavigator.push('ProfilePage')),
};
