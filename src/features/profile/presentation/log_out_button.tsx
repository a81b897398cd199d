/*
 * Renders a wide button that opens an alert when tapped; `logOutUser` is called only from the
 * alert's confirm button.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/** Asks before it logs the player out. */
export function LogOutButton() {
  const tr = useTr();
  const ask = () =>
    MainNavigator.showAlert(tr('MY_PROFILE.SIGN_OUT.ALERT.TITLE'), {
      confirmButton: {
        title: tr('MY_PROFILE.SIGN_OUT.ALERT.BUTTON_OK'),
        style: 'destructive',
        // The provider is looked up at the tap, so the button doesn't subscribe to it. `void`
        // drops the result: nothing here waits for the logout.
        onTap: () => void locator.get(UserProvider).logOutUser(),
      },
      cancelButton: { title: tr('MY_PROFILE.SIGN_OUT.ALERT.BUTTON_CANCEL'), style: 'cancel' },
    });
  return (
    <NorvoButton
      isWide
      style="quiet"
      icon={<Icon name="logOut" size={20} />}
      text={tr('MY_PROFILE.SIGN_OUT_BUTTON')}
      onTap={ask}
    />
  );
}
