// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { madeUpError } from '@/core/orbel/orbel_answer';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import { UserProvider } from '../user_provider';
import { ANNA, heard, Line, line, logIn, openTabs, profile, settle, start, user } from './testing';

openTabs();

it('asks once for two taps, and can be tried again', async () => {
  // Each tap builds its own request object, so the two count as one only because their JSON is
  // equal: the second gets the promise of the first.
  const taps = [1, 2].map(() => user.loginByRequestData({ username: 'anna', password: 'no' }, true));
  line.answer('login', { status: 1002 });
  expect(await taps[1]).toMatchObject({ is: 'refused', code: '1002' });
  expect(line.asked('login')).toHaveLength(1);
  expect(user.isLoggedIn).toBe(false);
  // A login that was refused leaves nothing under way, so the same form can be sent again. This
  // answer has no user id, which is a refusal whatever token comes with it.
  expect(await logIn({ user_id: null })).toMatchObject({ is: 'refused' });
  expect(await logIn()).toEqual({ is: 'in' });
});

it('lets nobody in by the request of who tried before them', async () => {
  const anna = user.loginWithPassword('anna', 'x');
  // Other data than Anna's, so the session that her request went out in is closed first. Ben's own
  // request waits, as there is no session to send it in.
  const ben = user.loginByRequestData({ username: 'ben', password: 'y' }, false);
  // If Anna's request has let her in, that ends with its session.
  expect(line.inSession).toBe(false);
  // Anna's answer still arrives, but her request is no longer the one under way: it ends as
  // replaced, and her tokens are never entered.
  line.answer('login', ANNA);
  await line.newSession();
  await settle();
  line.answer('login', { auth_token: 'b', user_id: 8 });
  expect(await Promise.all([anna, ben])).toEqual([{ is: 'replaced' }, { is: 'in' }]);
  // Ben doesn't want to be remembered: his login is kept for this tab, and the place shared by all
  // tabs is emptied. The id 8 is kept as text.
  expect(TabStore.get('player.login', {})).toMatchObject({ userId: '8' });
  expect(Store.get('player.login', {})).toEqual({});
});

it('logs in at the end of a tunnel, without another tap, and only who has tried last', async () => {
  line.inSession = false;
  const ben = user.loginWithPassword('ben', 'y');
  await vi.advanceTimersByTimeAsync(5_000);
  const anna = user.loginWithPassword('anna', 'x');
  // The session comes 25 seconds after Ben's tap and 20 after Anna's, within the 60 that each of
  // them waits. So both wake up, and Ben's has to notice by itself that it was replaced.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(user.loadingLogin).toBe(true);
  await line.newSession();
  await settle();
  // Only Anna's login is sent: Ben's would have let him into the session, even if hers was refused then.
  expect(line.asked('login').map(({ params }) => params.username)).toEqual(['anna']);
  line.answer('login', ANNA);
  expect(await Promise.all([ben, anna])).toEqual([{ is: 'replaced' }, { is: 'in' }]);
});

it('says that a login has never left when the tunnel has no end', async () => {
  line.inSession = false;
  const outcome = user.loginWithPassword('anna', 'x');
  // Exactly as long as a login waits for a session. The made-up answer it started with then
  // stands, and that is what sets isLost.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toMatchObject({ is: 'refused', isLost: true });
  expect([line.asked('login').length, user.loadingLogin]).toEqual([0, false]);
});

it('sends a login whose line was lost once more, in the next session, and then says so', async () => {
  const lose = () => {
    // The session has to be gone before the made-up answer arrives: only then does the attempt
    // take the request for one that was not sent, and wait for the next session. With the session
    // still there, the player would be refused at once.
    line.inSession = false;
    line.channelStream.next(madeUpError(line.asked('login').at(-1)?.rid ?? '', 'noAnswer'));
    return settle();
  };
  const outcome = user.loginWithPassword('anna', 'x');
  await lose();
  expect(user.loadingLogin).toBe(true);
  await line.newSession();
  await settle();
  // The answer to the second sending is taken as it is. Another loss therefore ends the attempt,
  // and a login goes out twice at the most.
  await lose();
  expect(await outcome).toMatchObject({ is: 'refused', isLost: true });
  expect(line.asked('login')).toHaveLength(2);
});

it('leaves the next connection alone when the one of a login is lost', async () => {
  let lose = (_isHeard: boolean) => {};
  // The test itself decides when the line is found dead, so that this can come after the session
  // has ended.
  line.isHeard = () => new Promise((resolve) => (lose = resolve));
  void user.loginWithPassword('anna', 'x');
  line.inSession = false;
  lose(false);
  await settle();
  expect(line.closeSocket).not.toHaveBeenCalled();
});

it('counts nobody as logged in who owes a code, also over a reconnect', async () => {
  // A login that owes a code is only pending: it isn't entered, and nothing of it is stored.
  expect(await logIn({ authentication_status: 4 })).toEqual({ is: 'secondFactor', qrCodeOrigin: '' });
  expect([user.isLoggedIn, localStorage.length]).toEqual([false, 0]);
  void line.newSession();
  // The pending login is what gets restored here. A good answer renews its tokens but doesn't pay
  // what it owes, so it stays pending until completeLogin.
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(user.isLoggedIn).toBe(false);
  user.completeLogin();
  expect([user.isLoggedIn, Store.get('player.login', {})]).toMatchObject([true, { userId: '7' }]);

  line.feed('GETUSERINFO', profile({ id: 7, username: 'anna' }));
  // Codes are sent by the name, also before there is a record.
  start();
  void line.newSession();
  // Now a full login turns out to owe a code. It is left, which clears the storage, and becomes
  // the pending one. The name is read before that, or nobody could be asked for the code by name.
  line.answer('RESTORE_LOGIN', { ...ANNA, authentication_status: 4 });
  await settle();
  expect([user.isLoggedIn, localStorage.length, heard.at(-1)]).toEqual([false, 0, 'secondFactor anna']);

  // The half login has run out while the player was looking for the code.
  line.sinkSendCommand.next({ command: 'apply', params: {}, rid: 'APPLY' });
  // Any doubt about a pending login is looked into at once, without the pause of 60 seconds
  // between doubts. The refusal that follows drops it.
  line.answer('APPLY', {}, 2047);
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  expect(user.isOwing).toBe(false);
});

it('gives up the login that owes a code, and no other', async () => {
  await logIn({ authentication_status: 4 });
  expect(user.isOwing).toBe(true);
  // A second provider with a line of its own stands for another tab. Its login reaches the first
  // one, which still owes its code.
  const other = new UserProvider(new Line());
  const outcome = other.loginWithPassword('ben', 'y');
  (other as unknown as { orbel: Line }).orbel.answer('login', { auth_token: 'b', user_id: 8 });
  await outcome;
  await user.giveUpLogin();
  // Only the half login is dropped. The first provider stays logged in with what it has taken over
  // from the other.
  expect([user.isOwing, user.isLoggedIn, other.isLoggedIn]).toEqual([false, true, true]);
  other.dispose();
});
