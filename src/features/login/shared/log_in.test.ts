// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import type { LoginOutcome } from '@/account/login/login_answer';
import { UserProvider } from '@/account/user_provider';
import { WRONG_CODE } from '@/core/config/sms_restrictions';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { logIn } from './log_in';
import { sendSmsFunction } from './send_sms_function';

// Without a value set by a test, the mock returns undefined, which `logIn` takes for a player who
// gave no code.
vi.mock('./send_sms_function', () => ({ sendSmsFunction: vi.fn() }));

/** Logs in at a back-end that answers as `user` does. */
function logInBy(user: object): Promise<boolean> {
  locator.register(UserProvider, () => user as UserProvider, 'client');
  return logIn({ username: 'anna', password: 'x' }, true);
}

/** The player leaves the form for another tab of the client. */
function goOn(): void {
  const { appIndex } = NavigationValueNotifier;
  // Switches to whichever of the two tabs isn't open, so that the value changes whatever an
  // earlier test has left there.
  appIndex.value = appIndex.value === 'home' ? 'live' : 'home';
}

// Both answers lead to a second code, but only a refusal is told in an alert. A repeated `smsCode`
// just opens the question again.
it.each<[string, LoginOutcome, number]>([
  ['was wrong', { is: 'refused', text: 'Wrong', code: WRONG_CODE, isLost: false }, 1],
  ['is no longer known to the back-end', { is: 'smsCode' }, 0],
])('asks for another code where the first one %s', async (_, answer, alerts) => {
  // Taken from the front, one for each request: the first asks for a code, the row's answer meets
  // code 1, and code 2 lets the player in.
  const outcomes: LoginOutcome[] = [{ is: 'smsCode' }, answer, { is: 'in' }];
  const sent: unknown[] = [];
  const loginByRequestData = async ({ confirmation_code }: JsonMap) => {
    sent.push(confirmation_code);
    return outcomes.shift();
  };
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockReset().mockResolvedValue();
  vi.mocked(sendSmsFunction).mockResolvedValueOnce('1').mockResolvedValueOnce('2');
  expect(await logInBy({ loginByRequestData })).toBe(true);
  // The first request goes out before any code is asked for, hence the undefined.
  expect([sent, showAlert.mock.calls.length]).toEqual([[undefined, '1', '2'], alerts]);
});

// The page closes without success in both rows. Only `isOwing` tells them apart: false means that
// the half login is gone, which the player has to be told, true that they closed the page
// themselves.
it.each([
  ['has run out', false, 1],
  ['is given up', true, 0],
])('tells who still owes a code when the login %s', async (_, isOwing, alerts) => {
  const outcome: LoginOutcome = { is: 'secondFactor', qrCodeOrigin: '' };
  const user = { loginByRequestData: async () => outcome, giveUpLogin: vi.fn(), isOwing, isLoggedIn: false };
  vi.spyOn(MainNavigator, 'push').mockResolvedValueOnce(undefined);
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockReset().mockResolvedValue();
  expect(await logInBy(user)).toBe(false);
  expect(showAlert).toHaveBeenCalledTimes(alerts);
});

it.each<LoginOutcome>([
  { is: 'smsCode' },
  { is: 'secondFactor', qrCodeOrigin: '' },
  { is: 'refused', text: 'Wrong', code: '1002', isLost: false },
])('covers nothing that the player has gone on to: $is', async (outcome) => {
  // The player leaves during the request, after `logIn` has noted where they were, so its answer
  // finds them elsewhere.
  const loginByRequestData = async () => {
    goOn();
    return outcome;
  };
  // `isOwing` is true because the alert about a login that has run out would otherwise open for
  // the second factor.
  const user = { loginByRequestData, giveUpLogin: vi.fn(), isOwing: true, isLoggedIn: false };
  const opened = [
    vi.mocked(sendSmsFunction).mockClear(),
    vi.spyOn(MainNavigator, 'push').mockReset(),
    vi.spyOn(MainNavigator, 'showAlert').mockReset(),
  ];
  expect(await logInBy(user)).toBe(false);
  for (const open of opened) expect(open).not.toHaveBeenCalled();
  // A second factor leaves a login half done, which is given up even though the player was never
  // asked for it.
  expect(user.giveUpLogin).toHaveBeenCalledTimes(outcome.is === 'secondFactor' ? 1 : 0);
});

// The loop skips its own alert once the player has left, and then ends. `completeLogin` tells the
// refusal instead, as a toast: one message, not two.
it('tells whoever has gone on meanwhile once, and in passing, that the code was wrong', async () => {
  const loginByRequestData = async ({ confirmation_code }: JsonMap): Promise<LoginOutcome> => {
    if (!confirmation_code) return { is: 'smsCode' };
    goOn();
    return { is: 'refused', text: 'Wrong', code: WRONG_CODE, isLost: false };
  };
  vi.mocked(sendSmsFunction).mockResolvedValueOnce('1');
  const told = [
    vi.spyOn(MainNavigator, 'showAlert').mockReset(),
    vi.spyOn(MainNavigator, 'showToast').mockReset(),
  ];
  expect(await logInBy({ loginByRequestData })).toBe(false);
  expect(told.map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
