import { UserProvider } from '@/account/user_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { getRegion } from '@/core/config/get_region';
import { PartnerConfig } from '@/core/config/partner_config';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { logIn } from '@/features/login/shared/log_in';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import type { AlertSystemAction } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import type { AccountOutcome } from '../data/open_account';
import type { RegisteredUser } from '../data/registration_repository';
import { RegistrationEdition } from '../settings';

const SUCCESS = 'REGISTRATION.REGISTRATION_SUCCESS';
const DUPLICATE = 'REGISTRATION.DUPLICATE_ERROR_ALERT';

/** Who has an account already can get a new password for it. By the back-end's codes for what is taken. */
const OFFERS_RESET: Record<string, boolean> = { 1118: getRegion(false), 1119: getRegion(true) };

/** Welcomes the player, and offers what the edition wants done next. */
function showSuccessAlert(isIn: boolean): void {
  const title = tr(`${SUCCESS}.TITLE`);
  const action = (name: string, style: AlertSystemAction['style'], onTap?: () => unknown) => ({
    title: tr(`${SUCCESS}.${name}_BUTTON`),
    style,
    onTap,
  });
  const openDeposit = () => MainNavigator.push('WalletsPage', { page: 'deposit' });
  const openProfile = () => MainNavigator.push('ProfilePage');
  const [confirmButton, ...otherButtons] = [
    ...(RegistrationEdition.REG_2_DEP_ALERT_BUTTON_DEPOSIT
      ? [action('DEPOSIT', 'constructive', openDeposit)]
      : []),
    // The profile has both: two buttons to one page would be one too many.
    ...(RegistrationEdition.REG_2_DEP_ALERT_BUTTON_VERIFY
      ? [action('VERIFY', 'ok', openProfile)]
      : RegistrationEdition.REG_2_DEP_ALERT_BUTTON_PROFILE
        ? [action('PROFILE', 'ok', openProfile)]
        : []),
  ];
  if (!isIn) return void MainNavigator.showAlert(title, { style: 'constructive' });
  const subTitle = tr(`${SUCCESS}.SUB_TITLE`);
  if (!confirmButton) return void MainNavigator.showAlert(title, { style: 'constructive', subTitle });
  void MainNavigator.showAlert(title, {
    style: 'constructive',
    subTitle,
    confirmButton,
    otherButtons,
    cancelButton: action('SKIP', 'cancel'),
    alertSystemActionsPosition: otherButtons.length ? 'vertical' : 'horizontal',
  });
}

/** Takes a player with a new account to the first page, logged in. */
export async function finishRegistration({ username, password, canLogin }: RegisteredUser): Promise<void> {
  const isIn =
    locator.get(UserProvider).isLoggedIn || (canLogin && (await logIn({ username, password }, true)));
  MainNavigator.popUntil();
  // There is an account: what is left is to log in.
  if (canLogin && !isIn) void MainNavigator.push('LoginPage');
  else showSuccessAlert(isIn);
  void locator.get(CMSPopupProvider).showAfterRegistration();
}

type Failure = Exclude<AccountOutcome, { is: 'open' }>;

/** Who is known already can have a new password. */
export const hasOffer = (outcome: Failure): boolean =>
  outcome.is === 'refused' &&
  (PartnerConfig.smsRestrictionsPasswordReset || CMSConfig.resetViaEmail) &&
  Boolean(OFFERS_RESET[outcome.code]);

/** Says why there is no account, or that nobody knows. The form keeps what was typed. */
export async function showFailure(outcome: Failure): Promise<void> {
  if (outcome.is === 'notSent') return tellOutcome(outcome);
  if (outcome.is === 'unknown') {
    const subTitle = tr('REGISTRATION.UNKNOWN_OUTCOME.SUB_TITLE');
    return MainNavigator.showAlert(tr('REGISTRATION.UNKNOWN_OUTCOME.TITLE'), { subTitle });
  }
  if (!hasOffer(outcome)) {
    const confirmButton = { title: tr('REGISTRATION.BUTTONS.OK_BUTTON'), style: 'ok' } as const;
    return MainNavigator.showAlert(outcome.text, { style: 'destructive', confirmButton });
  }
  await MainNavigator.showAlert(tr(`${DUPLICATE}.TITLE`), {
    subTitle: tr(`${DUPLICATE}.DESCRIPTION`),
    style: 'destructive',
    alertSystemActionsPosition: 'vertical',
    confirmButton: {
      title: tr(`${DUPLICATE}.PASSWORD_BUTTON`),
      style: 'constructive',
      onTap: () => MainNavigator.push('ResetPasswordPage'),
    },
    cancelButton: { title: tr(`${DUPLICATE}.REGISTRATION_BUTTON`), style: 'ok' },
  });
}
