// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { endLeftovers } from '@/core/player';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import { UserProvider } from '../user_provider';
import { ANNA, Channel, heard, Line, line, logIn, openTabs, ownKeys, settle, start, user } from './testing';

openTabs();

it('wipes what a player has left who only closed the browser, and nothing of a guest', async () => {
  // A start may wipe some time later, so each look waits two seconds of fake time.
  const found = async () => {
    start();
    await vi.advanceTimersByTimeAsync(2_000);
    return Store.get('player.stake', '');
  };
  Store.set('player.stake', 'of a guest');
  expect(await found()).toBe('of a guest');
  await logIn({ isRemembered: false });
  Store.set('player.stake', 'of Anna');
  expect(await found()).toBe('of Anna');
  // Closing the browser empties the tab's storage, where `write` keeps a login that isn't to be
  // remembered. The stake outlives it in `Store`.
  sessionStorage.clear();
  expect(await found()).toBe('');
});

it('comes back from a reload with the token that another tab has got', async () => {
  await logIn({ isRemembered: false });
  // The message is the same login with another token. It has to reach this tab's storage, since
  // the client that `start` makes reads its login from there.
  new Channel().postMessage({ ...TabStore.get('player.login', {}), authToken: 'b' });
  start();
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN')[0]?.params.auth_token).toBe('b');
});

it('takes nothing from a tab that says nothing, but has a player', async () => {
  const request = vi.fn((_name: string, _options: object, run: () => Promise<void>) => run());
  const query = vi.fn(async () => ({ held: [{ name: 'player' }] }));
  vi.stubGlobal('navigator', { locks: { request, query } });
  await logIn({ isRemembered: false });
  // `hold` does nothing while the lock is held, so one login asks for it once.
  expect(request).toHaveBeenCalledOnce();
  // A new tab doesn't have a login that is kept for the other tab alone, and that one is frozen.
  sessionStorage.clear();
  // With no channel open nobody answers `who`, and only the lock can tell of the other tab.
  Channel.open.clear();
  Store.set('player.passcode', 'of Anna');
  start();
  await vi.advanceTimersByTimeAsync(2_000);
  // One lock is held and none by this new tab: 1 > 0, so there is a player elsewhere.
  expect([Store.get('player.passcode', ''), await user.isNobodyHere()]).toEqual(['of Anna', false]);
  query.mockResolvedValue({ held: [] });
  start();
  await vi.advanceTimersByTimeAsync(2_000);
  expect([Store.get('player.passcode', ''), await user.isNobodyHere()]).toEqual(['', true]);
  // Browsers that forbid a site to store anything forbid locks, too.
  query.mockRejectedValue(new Error('SecurityError'));
  // The failed query counts as no locks held: 0 > 0 is false.
  expect(await user.isNobodyHere()).toBe(true);
  vi.unstubAllGlobals();
});

it('keeps who is not remembered in the tab alone', async () => {
  await logIn({ isRemembered: false, jwe_token: 'j' });
  expect([ownKeys(), Object.keys(sessionStorage)]).toEqual([
    ['player.owner'],
    ['player.owner', 'player.login'],
  ]);
  // The quotes matter: a bare j also occurs in the key `jweToken`, which is stored with an empty
  // value.
  expect(JSON.stringify(TabStore.get('player.login', {}))).not.toContain('"j"');
});

it('has one player in all tabs of the browser', async () => {
  const other = new UserProvider(new Line());
  await logIn({ isRemembered: false });
  expect(other.isLoggedIn).toBe(true);
  const opened = new UserProvider(new Line());
  expect(opened.isLoggedIn).toBe(true);
  void opened.logOutUser('backEnd');
  // Nothing is awaited before this: `logOut` wipes the player and tells the other tabs without
  // waiting for the back-end.
  expect([user.isLoggedIn, other.isLoggedIn, heard]).toEqual([false, false, ['backEnd']]);
  other.dispose();
  opened.dispose();
});

it('gives all tabs to the one of two players who came last, each in a session of their own', async () => {
  const lines = [line, new Line()] as const;
  const tabs = [user, new UserProvider(lines[1])] as const;
  const logins = tabs.map((tab, i) => tab.loginByRequestData({ username: `${i}`, password: 'x' }, true));
  lines[1].answer('login', { auth_token: 'b', user_id: 8 });
  await logins[1];
  // Makes Anna's login the later one by its time, so that `isBefore` needn't compare tokens.
  await vi.advanceTimersByTimeAsync(5_000);
  lines[0].answer('login', ANNA);
  await logins[0];
  // Both tabs go over from player 8 to Anna, and `leave` closes the session that stands.
  expect(lines.map(({ inSession }) => inSession)).toEqual([false, false]);
  const restored = (own: Line) => own.asked('RESTORE_LOGIN').map(({ params }) => params.user_id);
  void lines[0].newSession();
  // The login that gives way is ended at the back-end, too.
  line.answer('RESTORE_LOGIN', { auth_token: 'b', user_id: 8 });
  await settle();
  // An owed login is restored before it can be ended, so this line asks for 8 first, then for
  // Anna.
  expect([restored(lines[0]), line.asked('logout').length]).toEqual([['8', '7'], 1]);
  void lines[1].newSession();
  // The debt is paid by now, and the second tab restores Anna alone.
  expect(restored(lines[1])).toEqual(['7']);
  tabs[1].dispose();
});

it('has nobody in a tab that was thrown away, once another has ended what the player had here', async () => {
  await logIn({ isRemembered: false });
  start();
  expect(user.isLoggedIn).toBe(true);
  // The lock has gone with the tab, the tab's own storage hasn't.
  endLeftovers();
  start();
  // The shared storage no longer names an owner, so `findLogin` moves the tab's login to the owed
  // logouts instead of returning it.
  expect([user.isLoggedIn, TabStore.get('player.login', null)]).toEqual([false, null]);
  void line.newSession();
  // This restore only serves the logout that follows: it logs nobody in.
  expect(line.asked('RESTORE_LOGIN')).toHaveLength(1);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(line.asked('logout')).toHaveLength(1);
});

it('leaves nothing of a player in a tab that heard of neither their logout nor the next login', async () => {
  // Both keys are in the tab's own storage, which other tabs can't reach: this tab has to clear
  // them itself.
  const things = () => ['player.edited_bet', 'player.open.placement'].map((key) => TabStore.get(key, ''));
  // The later `since` lets `read` prefer Ben to a login of Anna's that is still in the tab.
  const ben = { userId: '8', authToken: 'b', isRemembered: true, since: Date.now() + 1_000 };
  // Changes the storage without any message, as if this tab had slept through it.
  const changeElsewhere = (isBenHere: boolean) => {
    endLeftovers();
    if (!isBenHere) return;
    Store.set('player.owner', '8');
    Store.set('player.login', ben);
  };
  for (const isThrownAway of [true, false])
    for (const isRemembered of [true, false])
      for (const isBenHere of [true, false]) {
        localStorage.clear();
        sessionStorage.clear();
        start();
        await logIn({ isRemembered });
        TabStore.set('player.edited_bet', 'of Anna');
        TabStore.set('player.open.placement', 'of Anna');
        changeElsewhere(isBenHere);
        // A tab that was thrown away finds out at its start, a living one when it is looked at
        // again.
        if (isThrownAway) start();
        else document.dispatchEvent(new Event('visibilitychange'));
        const now = `${isThrownAway} ${isRemembered} ${isBenHere}`;
        // Ben is logged in where he came, otherwise nobody is. Anna's things are gone either way.
        // `now` names the combination that fails.
        expect([now, user.isLoggedIn, ...things()]).toEqual([now, isBenHere, '', '']);
      }
});
