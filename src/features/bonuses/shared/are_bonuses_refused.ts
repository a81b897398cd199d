import { recordComesSoon } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/** Whether the player gets no bonuses. They are told so before they stake anything for one. */
export async function areBonusesRefused(): Promise<boolean> {
  const user = locator.get(UserProvider);
  await recordComesSoon(user);
  if (user.userModel.isBonusAllowed) return false;
  void MainNavigator.showAlert(tr('DEEP_LINK_INFO.TITLE.BONUSES_NOT_AVAILABLE'));
  return true;
}
