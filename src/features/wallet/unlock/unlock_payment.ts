import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { MainNavigator } from '@/navigation/main_navigator';
import { WalletSettings } from '../settings';
import type { PaymentType } from '../shared/payment_system';
import { askedElements, missingFieldNames } from './missing_fields';

/**
 * Whether the player's profile has what this payment needs. Where it lacks something, a sheet over the payment's form
 * asks for it, and the player starts the payment again.
 */
export async function unlockPayment(type: PaymentType, isInFront: () => boolean): Promise<boolean> {
  if (!WalletSettings.isPaymentActionUnlockEnabled) return true;
  const missing = missingFieldNames(locator.get(UserProvider).userModel, type);
  if (!missing.length) return true;
  const document = await getFormsConfig('profile_details').catch(() => null);
  // The player could never fill in what the profile's form has no field for: the back-end decides.
  if (document && !askedElements(document, missing).length) return true;
  if (!isInFront()) return false;
  void MainNavigator.showSheet(
    'PaymentUnlockBottomSheet',
    { type },
    { label: tr('WALLET.COMPLETE_DETAILS_TITLE') },
  );
  return false;
}
