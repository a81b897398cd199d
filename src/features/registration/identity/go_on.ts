import { UserProvider } from '@/account/user_provider';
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
  if (!endFlow(flowProof) || !authToken || !userId) return;
  await completeLogin(await locator.get(UserProvider).restoreUserLogin(authToken, userId));
}
