import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { completeLogin } from '@/features/login/shared/log_in';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { endFlow } from './identity_flow';

interface Handed {
  flowUri: string | undefined;
  flowProof: string | undefined;
  authToken: string | undefined;
  userId: string | undefined;
}

/** Goes on with what outside pages have given to a client that has just been opened. */
export async function goOn({ flowUri, flowProof = '', authToken, userId }: Handed): Promise<void> {
  await pageStack.mounted;
  if (flowUri) void MainNavigator.push('ContinueRegistrationPage', { flowUri });
  const user = locator.get(UserProvider);
  const service = endFlow(flowProof);
  if (!service) {
    // The phone's own browser can open in place of the one, or of the client on the home screen, where the player began.
    if (flowProof && !user.isLoggedIn) {
      const subTitle = tr('REGISTRATION.IDENTITY.ELSEWHERE');
      void MainNavigator.showAlert(tr('WALLET.PAYMENT_ELSEWHERE.TITLE'), { subTitle });
    }
    return;
  }
  if (authToken && userId) await completeLogin(await user.restoreUserLogin(authToken, userId));
  // Who has broken off there, or was turned down, can try once more.
  else if (!user.isLoggedIn) void MainNavigator.push('ContinueRegistrationPage', { flowUri: service });
}
