import type { LoginMoment } from '@/account/login/login_steps';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { Store } from '@/core/storage/store';
import { ask } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { LocalAuthService } from '@/platform/local_auth_service';
import { PasscodeProvider } from './passcode_provider';

const TEXTS = 'SETTINGS.SECURITY';

/**
 * Offers a passcode to a player who has just typed their password, where the partner has a page to take it off again.
 * Not where the browser keeps nothing: neither the login nor the passcode would be there the next time.
 */
export async function offerLock({ road }: LoginMoment): Promise<void> {
  const { isOffered, isPasscodeSetup } = locator.get(PasscodeProvider);
  if (road !== 'login' || !isOffered || isPasscodeSetup || !Store.isKept()) return;
  const isBiometricSupported = await LocalAuthService.isDeviceSupporBiometric();
  const [title, subTitle] = isBiometricSupported
    ? ([`${TEXTS}.BIOMETRIC_SETUP_ALERT_TITLE`, `${TEXTS}.BIOMETRIC_SETUP_ALERT_PASSCODE_FIRST`] as const)
    : ([`${TEXTS}.PASSCODE_ENABLE_ALERT_TITLE`, `${TEXTS}.PASSCODE_ENABLE_ALERT_SUB_TITLE`] as const);
  const isWanted = await ask(tr(title), {
    isUnasked: true,
    subTitle: tr(subTitle),
    style: 'constructive',
    alertSystemActionsPosition: 'vertical',
    confirmButton: { title: tr(`${TEXTS}.BIOMETRIC_SETUP_ALERT_YES`), style: 'ok' },
    cancelButton: { title: tr(`${TEXTS}.BIOMETRIC_SETUP_ALERT_CANCEL`), style: 'cancel' },
  });
  if (!isWanted) return;
  await MainNavigator.push('PasscodePage', { isSetupWithBiometric: isBiometricSupported });
}
