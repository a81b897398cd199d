import type { KeptOut } from '@/account/login/login_answer';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/** Keys of title and text. */
const TEXTS = {
  // The back-end says neither how nor until when: by a time-out, an exclusion or for good. Nor does it say whether the
  // player has asked for it, or the partner's people have decided it.
  exclusion: ['LOGGED_OUT.CLOSED.TITLE', 'LOGGED_OUT.CLOSED.SUB_TITLE'],
  register: ['LOGGED_OUT.CLOSED.TITLE', 'ORBEL_ERRORS.NOT_ALLOWED_LICENSE_CRUKS_RESTRICTED'],
  timeOver: ['USER.USER_ALERTS.END_TIME_LIMIT.TITLE', 'ORBEL_ERRORS.LOGIN.SESSION_DURATION_LIMIT_EXCEEDED'],
} as const satisfies Partial<Record<KeptOut, readonly [string, string]>>;

/** Tells players what keeps them from gambling. It is no fault, so it isn't told as one. */
export function tellKeptOut(why: keyof typeof TEXTS): Promise<void> {
  locator.get(UserProvider).noteBreak();
  const [title, subTitle] = TEXTS[why];
  return MainNavigator.showAlert(tr(title), { isUnasked: true, subTitle: tr(subTitle) });
}
