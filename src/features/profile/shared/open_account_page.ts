import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';
import { Account } from './account';

/** Follows a link to a page of the account, by its word, after a login if need be. */
export const openAccountPage = (page: string) =>
  featureUnloginBlocked(() => Account.open(page) || MainNavigator.push('ProfilePage'));
