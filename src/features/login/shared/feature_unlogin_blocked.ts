import { untilSettled } from '@/account/until_settled';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ask } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';

const TEXTS = 'FUATURE_UNLOGIN_BLOCKED_ALERT';

/** Keys of what the offer to log in says. */
export const LOGIN_OFFER = {
  title: `${TEXTS}.TITLE`,
  subTitle: `${TEXTS}.SUBTITLE`,
  login: `${TEXTS}.LOGIN_BUTTON`,
  // The key begins with a Cyrillic letter.
  cancel: `${TEXTS}.СANCEL_BUTTON`,
};

/** Keys of a shorter offer to log in, where a small button was tapped. */
export const SHORT_LOGIN_OFFER = {
  title: 'CHAT.ERRORS.TITLE',
  subTitle: 'CHAT.ERRORS.LOGIN_SUB_TITLE',
  login: 'CHAT.ERRORS.LOGIN_BUTTON',
  cancel: 'CHAT.ERRORS.CANCEL_BUTTON',
};

let waiting = 0;

/**
 * Whether the player is led on as soon as they are logged in, to something that needs a login. It may open a moment
 * later, if the back-end has to be asked first.
 */
export const isLoginAwaited = (): boolean => waiting > 0;

/** Whether the player is in once `login`, the page for it, has closed. They are led on then. */
export async function endsLoggedIn(login: () => Promise<unknown>): Promise<boolean> {
  waiting++;
  await login().finally(() => waiting--);
  return locator.get(UserProvider).isLoggedIn;
}

/** Opens what needs a login: at once, or after offering the player to log in. */
export async function featureUnloginBlocked(
  action: () => unknown,
  allowed = locator.get(UserProvider).isLoggedIn,
  offer = LOGIN_OFFER,
): Promise<void> {
  if (allowed) return void (await action());
  const isWanted = await untilSettled(
    (user) => user.isLoggedIn,
    (lapsed) =>
      ask(tr(offer.title), {
        subTitle: tr(offer.subTitle),
        confirmButton: { title: tr(offer.login), style: 'ok' },
        cancelButton: { title: tr(offer.cancel), style: 'cancel' },
        lapsed,
      }),
  );
  if (isWanted) await endsLoggedIn(() => MainNavigator.push('LoginPage'));
  // The player may also have come in by another tab.
  if (locator.get(UserProvider).isLoggedIn) await action();
}
