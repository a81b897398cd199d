// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { SessionUserData } from '@/core/session/session_user_data';
import { Store } from '@/core/storage/store';
import { type LoginSteps, loginSteps } from './login/login_steps';
import {
  ANNA,
  Channel,
  heard,
  line,
  logIn,
  openTabs,
  ownKeys,
  profile,
  settle,
  start,
  user,
} from './login/testing';

openTabs();

it('logs in, follows the record, and leaves nothing behind', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7, balance: 10, currency: 'USD' }));
  // The second record names no currency, yet USD has to stay: what comes later is laid over what
  // is known and doesn't replace it.
  line.push('GETUSERINFO', profile({ id: 7, balance: 4 }));
  expect(user.userModel).toMatchObject({ id: '7', balance: 4, currency: 'USD' });

  Store.set('player.slip', 'mine');
  // Not awaited on purpose: the next line checks that the player and their stored keys are gone at
  // once, before the back-end has answered anything. The slip stands for whatever other code keeps
  // under the player's prefix.
  void user.logOutUser();
  expect([user.isLoggedIn, user.userModel.id, ownKeys()]).toEqual([false, '', []]);
  expect([line.asked('logout').length, heard]).toEqual([1, ['login', 'player']]);
  expect(line.asked('logout')[0]?.params).toEqual({ fcm_token: '', notification_source: 'android' });
  // The session ends, too: the next player begins one of their own.
  expect(line.closeSocket).toHaveBeenCalledOnce();
  await settle();
  expect(localStorage).toHaveLength(0);
});

it('knows who keeps away from gambling before anything is drawn for them as a guest', async () => {
  await logIn();
  const seen: unknown[] = [];
  user.addListener(() => seen.push(user.viewer.isOnBreak));
  void user.logOutUser('exclusion');
  // A set holding just true proves two things: listeners were told at least once, and at none of
  // those moments did the viewer count as somebody without a break. A check after the logout alone
  // would miss a short false in between.
  expect(new Set(seen)).toEqual(new Set([true]));
});

it('shows nobody the record of another player', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 8, balance: 500 }));
  expect([user.userModel.id, line.inSession]).toEqual(['', false]);
  // The first foreign record ends the session. The login is then tried once more in a new one, and
  // when the record is again that of player 8, the player is logged out and told why.
  void line.newSession();
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  line.feed('GETUSERINFO', profile({ id: 8, balance: 500 }));
  expect([user.isLoggedIn, heard]).toEqual([false, ['expiredInUse']]);
});

it('knows the player whose record has no number of its own', async () => {
  await logIn();
  // The number stands only as the key of the entry, so the id has to be taken from there.
  line.feed('GETUSERINFO', { profile: { 7: { balance: 500 } } });
  expect(user.userModel).toMatchObject({ id: '7', balance: 500 });
});

it('knows the currency of sums after a reload before the record is there', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7, username: 'anna', currency: 'JPY' }));
  // Wiped so that JPY can come only from what was kept at the login, as no record is fed after the
  // start.
  SessionUserData.currency = '';
  start();
  expect([user.userModel.id, SessionUserData.currency]).toEqual(['', 'JPY']);

  // A new tab hears of the login from this one, where it is kept for that alone.
  const login = Store.get('player.login', {});
  // Plays a new tab: the old provider is gone and both storages are empty, so the login can arrive
  // through the channel alone. EUR is there to be overwritten.
  user.dispose();
  localStorage.clear();
  sessionStorage.clear();
  SessionUserData.currency = 'EUR';
  start();
  new Channel().postMessage(login);
  expect([user.isLoggedIn, user.userModel.id, SessionUserData.currency]).toEqual([true, '', 'JPY']);

  // The other wallet's is told by its own record.
  void user.getChildSession('USD');
  line.answer('get_child_session', { details: { Token: 'b', UserId: 8 } });
  await settle();
  // The answer names a token and an account but no currency. JPY belongs to the wallet that was
  // left, and kept any longer it would label the sums of account 8 wrongly.
  expect(Store.get('player.login', {})).toMatchObject({ userId: '8', currency: '' });
});

it('runs what follows a login in order, and stops where it is told to', async () => {
  const runs: string[] = [];
  // The steps are one object that the whole module shares, so the real ones are copied here and
  // put back at the end.
  const own = { ...loginSteps };
  Object.assign(loginSteps, {
    remainingTime: undefined,
    lock: undefined,
    // Listed first, yet it must not run: the order comes from the code that runs the steps, not
    // from this object.
    popups: () => runs.push('popups'),
    // `push` returns the new length, 2 here, so the step gives false, and that stops the run
    // before the popups.
    lowBalance: () => runs.push('lowBalance') > 5,
    terms: async ({ user }) => runs.push(`terms ${user.id}`),
  } satisfies LoginSteps);
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  await vi.waitFor(() => expect(runs).toHaveLength(2));
  // Two runs are reached already. This gives a third the time to show up, or the check would come
  // too early to notice it.
  await settle();
  expect(runs).toEqual(['terms 7', 'lowBalance']);
  Object.assign(loginSteps, own);
});
