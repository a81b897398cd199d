import { MainNavigator } from '@/navigation/main_navigator';
import { Account } from './account';

/** Opens the page where players prove who they are, or the profile where the partner has no such page. */
export const openVerification = (): unknown =>
  Account.open('verify-account') || MainNavigator.push('ProfilePage');
