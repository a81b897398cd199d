import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/**
 * Tells players that they have shut themselves out. The back-end says neither how nor until when: by a time-out, an
 * exclusion or for good. It is no fault, so it isn't told as one.
 */
export function tellClosed(): Promise<void> {
  locator.get(UserProvider).noteBreak();
  return MainNavigator.showAlert(tr('LOGGED_OUT.CLOSED.TITLE'), {
    isUnasked: true,
    subTitle: tr('LOGGED_OUT.CLOSED.SUB_TITLE'),
  });
}
