// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { MainNavigator } from '@/navigation/main_navigator';
import { mayUse } from './may_use';

// The configuration is shared, so what a test has switched on is taken back.
afterEach(() => Config.updateConfig({}));

it('lets nobody pay for what only others may use, also where the record comes after the tap', async () => {
  Config.updateConfig({ features: { verification_blockers: { enabled: true } } });
  const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const user = Object.assign(new ChangeNotifier(), { isLoggedIn: true, userModel: readUser({}) });
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  // Not awaited yet: the record has to come while `mayUse` is still waiting for it.
  const answer = mayUse('sport');
  user.userModel = readUser({ id: 7 });
  user.notifyListeners();
  // False alone could also mean that the player had gone on. The one alert shows that `mayOpen`
  // was reached and told them why.
  expect([await answer, alert.mock.calls.length]).toEqual([false, 1]);
});
