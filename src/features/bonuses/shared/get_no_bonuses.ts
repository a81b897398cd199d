import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

const RECORD_MS = 5_000;

/**
 * Waits for the player's record, which comes only after the login. Without a network it doesn't, and nothing else
 * does either: so this ends all the same.
 */
const recordComes = (user: UserProvider): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      stop();
      clearTimeout(timer);
      resolve();
    };
    const look = () => (user.userModel.id || !user.isLoggedIn) && end();
    const timer = setTimeout(end, RECORD_MS);
    const stop = user.addListener(look);
    look();
  });

/** Whether the player gets no bonuses. They are told so before they stake anything for one. */
export async function getNoBonuses(): Promise<boolean> {
  const user = locator.get(UserProvider);
  await recordComes(user);
  if (user.userModel.isBonusAllowed) return false;
  void MainNavigator.showAlert(tr('DEEP_LINK_INFO.TITLE.BONUSES_NOT_AVAILABLE'));
  return true;
}
