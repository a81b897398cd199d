// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { AlertSystemProps } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { featureUnloginBlocked, isLoginAwaited } from './feature_unlogin_blocked';

// Each row gives whether the player is logged in, the button that the mocked alert presses, and
// what is expected: whether the action ran, and how many login pages were opened. With null no
// button is pressed, and the player is logged in while the alert is open.
it.each([
  ['opens at once for a player', true, 'confirmButton', [true, 0]],
  ['opens after the login', false, 'confirmButton', [true, 1]],
  ['opens once the player has come in by another tab', false, null, [true, 0]],
  ['stays closed when no login is wanted', false, 'cancelButton', [false, 0]],
] as const)('%s', async (_, isLoggedIn, button, [opens, logins]) => {
  const user = Object.assign(new ChangeNotifier(), { isLoggedIn });
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  vi.spyOn(MainNavigator, 'showAlert').mockImplementation(async (_title, options) => {
    if (button) (options as AlertSystemProps)[button]?.onTap?.();
    else user.isLoggedIn = true;
  });
  const push = vi.spyOn(MainNavigator, 'push').mockImplementation(async () => {
    // While the login page is open, `isLoginAwaited` says that the player will be led on.
    user.isLoggedIn = isLoginAwaited();
    return undefined;
  });
  // `vi.spyOn` hands back the spy of the row before, its calls included: the third row would count
  // the login of the second and find 1 for 0.
  push.mockClear();
  const action = vi.fn();
  await featureUnloginBlocked(action);
  expect([action.mock.calls.length === 1, push.mock.calls.length]).toEqual([opens, logins]);
  // The count is kept by the module, so one that stayed up would also reach the rows after.
  expect(isLoginAwaited()).toBe(false);
});
