import { type LoginOutcome, whyKeptOut } from '@/account/login/login_answer';
import type { LoginRoad } from '@/account/login/login_steps';
import { loginName } from '@/account/login_name';
import { UserProvider } from '@/account/user_provider';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { SmsRestrictionEnum, wantsOtherCode } from '@/core/config/sms_restrictions';
import type { JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { readSecret, TwoFactorVerification } from '../domain/two_factor_verification';
import { tellKeptOut } from '../presentation/after_login/tell_kept_out';
import { sendSmsFunction } from './send_sms_function';

/**
 * Takes a login to its end: through the codes and the new password that it may ask for. Says why when it is refused, and
 * ends once that is read. True when the player is in. `data` goes out as it is; only this call knows the password. Who
 * has gone on from the form meanwhile is asked for nothing more.
 */
export async function logIn(
  data: JsonMap & { username: string },
  isRemembered: boolean,
  road?: LoginRoad,
): Promise<boolean> {
  const user = locator.get(UserProvider);
  const { username } = data;
  const isStillHere = noteWhereabouts();
  let outcome = await user.loginByRequestData(data, isRemembered, road);
  let isCodeWanted = outcome.is === 'smsCode';
  while (isCodeWanted && isStillHere()) {
    const receiver = { phoneNumber: username, email: username, username };
    const confirmation_code = await sendSmsFunction(SmsRestrictionEnum.login, receiver);
    // The player may have come in by another tab.
    if (!confirmation_code) return user.isLoggedIn;
    outcome = await user.loginByRequestData({ ...data, confirmation_code }, isRemembered, road);
    const isWrong = outcome.is === 'refused' && wantsOtherCode(outcome.code);
    if (isWrong && isStillHere()) await tellRefusal(outcome);
    // The back-end may have forgotten a code that comes late: it asks for one again, as if there had been none.
    isCodeWanted = isWrong || outcome.is === 'smsCode';
  }
  const isIn = await completeLogin(outcome, username, isStillHere);
  if (isIn) loginName.write(username);
  return isIn;
}

/** Goes on with a login that the back-end has answered: asks the player for what it still needs. */
export async function completeLogin(
  outcome: LoginOutcome,
  username = '',
  isAwaited = () => true,
): Promise<boolean> {
  if (outcome.is === 'in') return true;
  if (outcome.is === 'secondFactor' || outcome.is === 'newPassword') {
    const isDone = isAwaited() && (await giveWhatIsOwed(outcome, username));
    const user = locator.get(UserProvider);
    // Players look for the code in another app, and the half login may have run out meanwhile.
    if (!isDone && !user.isOwing && !user.isLoggedIn)
      void MainNavigator.showAlert(tr('USER.USER_TOKEN_ERROR.DESCRIPTION'), { isUnasked: true });
    if (isDone) user.completeLogin();
    else await user.giveUpLogin();
    return user.isLoggedIn;
  }
  await tellRefusal(outcome, isAwaited());
  return false;
}

async function tellRefusal(outcome: LoginOutcome, isAwaited = true): Promise<void> {
  if (outcome.is !== 'refused') return;
  if (!outcome.isLost) MainAnalytic.loginFormError(Number(outcome.code) || 0, outcome.text);
  const why = whyKeptOut(outcome.code);
  // Of an account that is barred, or a place, the back-end's own words say more.
  if (why && why !== 'barred' && why !== 'place') return tellKeptOut(why);
  // With a connection, only the answer is missing.
  const lost = OrbelSocket.inSession
    ? 'ORBEL_CODES_ERRORS.NO_RESPONSE_FROM_DRONE'
    : 'WEBVIEW_ERRORS.INTERNET_DISCONNECTED';
  const subTitle = outcome.isLost ? tr(lost) : outcome.text;
  // Over the form for a new account, it has to say that it isn't about that one.
  if (!isAwaited) return MainNavigator.showToast(subTitle, { type: 'error', title: tr('LOGIN.LOGIN_TITLE') });
  await MainNavigator.showAlert(tr('USER.USER_ALERTS.ERROR_TITLE'), { style: 'destructive', subTitle });
}

function giveWhatIsOwed(outcome: LoginOutcome, username: string) {
  if (outcome.is !== 'secondFactor') return MainNavigator.push('ForceChangePasswordPage', { username });
  const verification = new TwoFactorVerification(OrbelSocket, readSecret(outcome.qrCodeOrigin));
  return MainNavigator.push('GoogleAuthenticationPage', { verification });
}
