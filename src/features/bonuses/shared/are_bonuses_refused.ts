import { recordComes } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { pause } from '@/values/pause';

/** Without a network nothing else comes either: so the player needn't wait longer for their record. */
const RECORD_MS = 5_000;

/** Whether the player gets no bonuses. They are told so before they stake anything for one. */
export async function areBonusesRefused(): Promise<boolean> {
  const user = locator.get(UserProvider);
  await Promise.race([recordComes(user), pause(RECORD_MS)]);
  if (user.userModel.isBonusAllowed) return false;
  void MainNavigator.showAlert(tr('DEEP_LINK_INFO.TITLE.BONUSES_NOT_AVAILABLE'));
  return true;
}
