import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

const TEXTS = 'FUATURE_UNLOGIN_BLOCKED_ALERT';

/** Opens what needs a login: at once, or after the login that it offers. */
export async function featureUnloginBlocked(
  action: () => unknown,
  allowed = locator.get(UserProvider).isLoggedIn,
): Promise<void> {
  if (allowed) return void (await action());
  let isWanted = false;
  await MainNavigator.showAlert(tr(`${TEXTS}.TITLE`), {
    subTitle: tr(`${TEXTS}.SUBTITLE`),
    confirmButton: {
      title: tr(`${TEXTS}.LOGIN_BUTTON`),
      style: 'ok',
      onTap: () => {
        isWanted = true;
      },
    },
    // The key begins with a Cyrillic letter.
    cancelButton: { title: tr(`${TEXTS}.СANCEL_BUTTON`), style: 'cancel' },
  });
  if (!isWanted) return;
  await MainNavigator.push('LoginPage');
  if (locator.get(UserProvider).isLoggedIn) await action();
}
