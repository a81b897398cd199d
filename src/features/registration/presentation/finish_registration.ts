import { UserProvider } from '@/account/user_provider';
import { getRegion } from '@/core/config/get_region';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { isSlipOpen, showExpandedCoupon } from '@/features/coupon/shared/open_slip';
import { isLoginAwaited } from '@/features/login/shared/feature_unlogin_blocked';
import { logIn } from '@/features/login/shared/log_in';
import { canResetPassword } from '@/features/login/shared/reset_ways';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import { Account } from '@/features/profile/shared/account';
import type { FormData } from '@/forms/engine/form_element';
import type { AlertSystemAction } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { isPage, pageStack } from '@/navigation/page_stack';
import { tellOutcome } from '@/navigation/tell_outcome';
import { pause } from '@/values/pause';
import type { AccountOutcome, OpenAccount } from '../data/open_account';
import { RegistrationEdition } from '../settings';

const SUCCESS = 'REGISTRATION.REGISTRATION_SUCCESS';
const DUPLICATE = 'REGISTRATION.DUPLICATE_ERROR_ALERT';

/**
 * Whether players are offered a new password, by the back-end's code for what is taken: they may have an account
 * already.
 */
const OFFERS_RESET: Record<string, boolean> = {
  1118: getRegion(false),
  1119: getRegion(true),
  1127: getRegion(true),
};

/** Welcomes the player, and offers what the edition wants done next. */
function showSuccessAlert(isIn: boolean): void {
  const title = tr(`${SUCCESS}.TITLE`);
  const action = (name: string, style: AlertSystemAction['style'], onTap?: () => unknown) => ({
    title: tr(`${SUCCESS}.${name}_BUTTON`),
    style,
    onTap,
  });
  const openOwn = (page: string) => () => Account.open(page) || MainNavigator.push('ProfilePage');
  const [confirmButton, ...otherButtons] = [
    ...(RegistrationEdition.hasDepositInJoinedAlert
      ? [action('DEPOSIT', 'constructive', () => openDeposit())]
      : []),
    ...(RegistrationEdition.hasVerifyInJoinedAlert
      ? [action('VERIFY', 'ok', openOwn('verify-account'))]
      : []),
    ...(RegistrationEdition.hasProfileInJoinedAlert ? [action('PROFILE', 'ok', openOwn('details'))] : []),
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

/** Closes the form. A player who has joined to place the bets on their slip finds it open again. */
export function showFirstPage(): void {
  const wasSlipOpen = isSlipOpen();
  MainNavigator.popUntil();
  if (wasSlipOpen) void showExpandedCoupon();
}

const tellReady = () => MainNavigator.showToast(tr(`${SUCCESS}.SUB_TITLE`), { type: 'success' });

/** Takes a player with a new account to the first page, logged in. `isGone` tells whether they have left the form. */
export async function finishRegistration(account: OpenAccount, isGone: () => boolean): Promise<void> {
  const { username, password, canLogin } = account;
  // Somebody else has come in by another tab, and stays.
  if (!account.isIn && locator.get(UserProvider).isLoggedIn) return tellReady();
  const isIn = account.isIn || (canLogin && (await logIn({ username, password }, true, 'joined')));
  if (isGone()) return tellReady();
  const isLedOn = isIn && (isLoginAwaited() || isSlipOpen());
  showFirstPage();
  // What has waited for the login may open its page at once.
  await pause(0);
  if (isLedOn || pageStack.routes.some(isPage)) tellReady();
  else if (isIn || !canLogin) showSuccessAlert(isIn);
  // There is an account: what is left is to log in, unless an exclusion keeps the player out, as they have just read.
  else if (!locator.get(UserProvider).viewer.isOnBreak) {
    tellReady();
    void MainNavigator.push('LoginPage');
  }
  void locator.get(CMSPopupProvider).showAfterRegistration();
}

type Failure = Exclude<AccountOutcome, { is: 'open' }>;

const NAME_TAKEN = '1118';
const ADDRESS_TAKEN = { code: '1119', key: 'ORBEL_ERRORS.DUPLICATE_EMAIL' };
const NUMBER_TAKEN = { code: '1127', key: 'ORBEL_ERRORS.DUPLICATE_PHONE' };

/**
 * Where players have chosen no name, their phone number, `phoneName`, or their e-mail address was sent as one: that is
 * taken then, and not a name.
 */
export function withoutName({ username, email }: FormData, phoneName: string, failure: Failure): Failure {
  if (failure.is !== 'refused' || failure.code !== NAME_TAKEN || username) return failure;
  const { code, key } = email && !phoneName ? ADDRESS_TAKEN : NUMBER_TAKEN;
  return { ...failure, code, text: tr(key) };
}

/** Whether the player, who may have an account already, is offered a new password. */
export const hasOffer = (outcome: Failure): boolean =>
  outcome.is === 'refused' && canResetPassword() && Boolean(OFFERS_RESET[outcome.code]);

/** Says why there is no account, or that nobody knows whether there is one. The form keeps what was typed. */
export async function showFailure(outcome: Failure): Promise<void> {
  if (outcome.is === 'notSent') {
    // A player who has come in by another tab needs no account any more.
    return locator.get(UserProvider).isLoggedIn ? undefined : tellOutcome(outcome);
  }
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
