// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import type { UserProvider } from '@/account/user_provider';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { CMSConfig } from '@/core/config/cms_config';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { learnTime } from '@/core/time/now';
import * as dialog from './reality_check_dialog';
import { RealityCheckSessionProvider } from './reality_check_session_provider';

const takeAway = vi.fn();
/**
 * The provider loads the dialog by a dynamic import, which gives this same module, so the spy
 * takes the place of the real reminder. `takeAway` is the disposer that the provider gets back.
 */
const reminders = vi.spyOn(dialog, 'showRealityCheck').mockReturnValue(takeAway);
const MINUTE_MS = 60_000;
/**
 * The async variant lets promises settle between the timers, which the reminder needs for its
 * import and for the sums.
 */
const pass = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * MINUTE_MS);

let user: ChangeNotifier & { userModel: ReturnType<typeof readUser>; parentCurrency: string };
/**
 * Puts a new record in place and then notifies, since the provider reads the interval again only
 * when its listener is called.
 */
const choose = (seconds: number) => {
  user.userModel = readUser({ id: 7, active_time_in_casino: seconds });
  user.notifyListeners();
};
const start = (orbel = new ScriptedOrbel({ get_client_current_session_slot_pl: { details: {} } })) =>
  new RealityCheckSessionProvider(user as unknown as UserProvider, orbel);

beforeEach(() => {
  vi.useFakeTimers();
  // Elapsed time outlives a provider, so what one test leaves in storage could count in the next.
  localStorage.clear();
  reminders.mockClear();
  takeAway.mockClear();
  CMSConfig.setFromMap({});
  learnTime(new Response('', { headers: { date: new Date().toUTCString() } }));
  user = Object.assign(new ChangeNotifier(), { userModel: readUser({}), parentCurrency: '' });
});
afterEach(() => void vi.useRealTimers());

it('reminds on time, over reloads and wrong clocks, and counts on while it is there', async () => {
  let session = start();
  choose(600);
  await pass(6);
  // Disposing and starting anew stands for a reload.
  session.dispose();
  session = start();
  vi.setSystemTime(Date.now() - 3_600_000);
  // 6 minutes before the reload and 3.9 after it make 9.9, just short of the 600 seconds; 0.2 more
  // make it due, although the system clock went back an hour.
  await pass(3.9);
  expect(reminders).not.toHaveBeenCalled();
  await pass(0.2);
  expect(reminders).toHaveBeenCalledOnce();
  await pass(4);
  reminders.mock.lastCall?.[0].onContinue();
  expect(takeAway).toHaveBeenCalledOnce();
  // The next interval runs from when the reminder came up, not from the answer some 4 minutes
  // later: 4 + 5.8 is still under 10 minutes, and another 0.4 passes them.
  await pass(5.8);
  expect(reminders).toHaveBeenCalledOnce();
  await pass(0.4);
  expect(reminders).toHaveBeenCalledTimes(2);
  // The player was away for longer than the interval: the next reminder comes a whole interval after their answer.
  await pass(30);
  reminders.mock.lastCall?.[0].onContinue();
  await pass(9.9);
  expect(reminders).toHaveBeenCalledTimes(2);
  // The client was closed over night: the time begins anew.
  session.dispose();
  await pass(600);
  session = start();
  await pass(9.9);
  expect(reminders).toHaveBeenCalledTimes(2);
  await pass(0.2);
  expect(reminders).toHaveBeenCalledTimes(3);
  session.dispose();
});

it('comes without its sums where those are lost, goes when the player wants none, and follows the partner', async () => {
  const session = start(new ScriptedOrbel());
  choose(600);
  // The 0.2 minutes beyond the interval are 12 seconds, which leaves room for the wait of up to 3
  // seconds for the sums.
  await pass(10.2);
  expect(reminders).toHaveBeenCalledWith(expect.objectContaining({ session: null, interval: 600 }));
  // Counted before the player chooses 0, to show that the look at every second has stopped as
  // well.
  const timers = vi.getTimerCount();
  choose(0);
  expect(takeAway).toHaveBeenCalledOnce();
  await pass(1);
  expect(vi.getTimerCount()).toBeLessThan(timers);
  // The partner now names pages, but not `reality-checks`, so the 1200 seconds chosen next are
  // treated as 0 and an hour brings no reminder.
  CMSConfig.setFromMap({ accountNavigation: { profile: { pages: ['details'] } } });
  choose(1200);
  await pass(60);
  expect(reminders).toHaveBeenCalledOnce();
  session.dispose();
});

it('counts on in the other wallets, whose records know of no reminders', async () => {
  let session = start();
  choose(600);
  await pass(4);
  // The 0 that comes with a parent currency doesn't end the count: 4 + 3 + 2 make 9 minutes across
  // the change of wallet and the reload, and 1.1 more bring the reminder.
  user.parentCurrency = 'EUR';
  choose(0);
  await pass(3);
  session.dispose();
  session = start();
  await pass(2);
  user.parentCurrency = '';
  choose(600);
  expect(reminders).not.toHaveBeenCalled();
  await pass(1.1);
  expect(reminders).toHaveBeenCalledOnce();
  session.dispose();
});

it('stays away from a phone that was put down while the sums were asked for', async () => {
  const orbel = new ScriptedOrbel();
  const session = start(orbel);
  choose(60);
  await pass(1);
  AppSecurityState.lock();
  orbel.answer('get_client_current_session_slot_pl');
  await pass(0.5);
  expect(reminders).not.toHaveBeenCalled();
  AppSecurityState.unlock();
  // The provider looks again every second and asks for the sums anew, so 6 seconds are enough even
  // if it waits its full 3 for them.
  await pass(0.1);
  expect(reminders).toHaveBeenCalledOnce();
  session.dispose();
});
