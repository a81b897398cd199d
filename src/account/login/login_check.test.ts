// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { Store } from '@/core/storage/store';
import { UserProvider } from '../user_provider';
import { ANNA, heard, Line, line, logIn, openTabs, profile, settle, start, user } from './testing';

const CODE_WANTED = 2472;
/** All servers of the back-end know a token by then. */
const known = () => vi.advanceTimersByTimeAsync(5_000);

openTabs();

it('keeps a login that the back-end did not refuse, however long there was no answer', async () => {
  await logIn();
  start();
  expect(user.isLoggedIn).toBe(true);
  const session = line.newSession();
  // A minute of silence is no refusal, so the login stays.
  await vi.advanceTimersByTimeAsync(60_000);
  await session;
  expect(user.isLoggedIn).toBe(true);

  // The first of these connections is lost before it has answered.
  const { length } = line.asked('RESTORE_LOGIN');
  // Each new session sends its own request to restore the login. The answer may lead to one entry
  // in what is heard, not to one for each connection.
  for (const _ of ['lost', 'good']) void line.newSession();
  expect(line.asked('RESTORE_LOGIN')).toHaveLength(length + 2);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  expect(heard).toEqual(['restore']);

  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  // The record was fed before, and the reason is told as 'expiredInUse'. In the next test, where
  // none was fed, code 12 gives 'expired'.
  expect([user.isLoggedIn, ...heard]).toEqual([false, 'restore', 'expiredInUse']);
});

// One code from each group of players who are kept out, and 12, which ends a login without
// belonging to any group. For 'barred' it matters that the account is the player's main one: a
// further wallet would not be told so.
it.each([
  [2008, 'exclusion'],
  [3050, 'register'],
  [3109, 'timeOver'],
  [2571, 'barred'],
  [30, 'place'],
  [12, 'expired'],
])('ends a kept login that is refused with %i, and says why: %s', async (status, reason) => {
  await logIn();
  start();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status });
  await settle();
  expect([user.isLoggedIn, heard]).toEqual([false, [reason]]);
});

it('keeps the login while the back-end has troubles of its own, and tries on beside the session', async () => {
  await logIn();
  start();
  void line.newSession();
  // Neither code is among those that end a login. The 3 is an error code here, and has nothing to
  // do with the authentication status 3, which asks for a new password.
  for (const code of [3, 99]) {
    line.answer('RESTORE_LOGIN', {}, code);
    await settle();
    expect([user.isLoggedIn, line.inSession]).toEqual([true, true]);
    await vi.advanceTimersByTimeAsync(2_000);
  }
  // The first request and one more after each of the two troubles. The login is announced only
  // when the third is answered well, since until then the session knows no player.
  expect(line.asked('RESTORE_LOGIN')).toHaveLength(3);
  expect(line.announceLogin).not.toHaveBeenCalled();
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(line.announceLogin).toHaveBeenCalledOnce();
});

it('takes the token that another tab has got for the one that both had', async () => {
  await logIn();
  void line.newSession();
  // Written straight to the storage, as another tab would do it. The entry has no person and no
  // time: reading it fills in the user id and 0.
  Store.set('player.login', { userId: '7', authToken: 'b', isRemembered: true });
  // The new token has to be stored before this refusal, because without another tab that has a
  // player the storage is looked at only once.
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  expect(line.asked('RESTORE_LOGIN').at(-1)?.params.auth_token).toBe('b');
  expect(user.isLoggedIn).toBe(true);
});

it('waits for the new token of another tab, which can come after the refusal of the old one', async () => {
  // Two held locks of this name stand for two tabs with a player, which makes the check look for a
  // newer token for up to 2 seconds.
  const held = [{ name: 'player' }, { name: 'player' }];
  const request = (_name: string, _options: object, run: () => Promise<void>) => run();
  vi.stubGlobal('navigator', { locks: { request, query: async () => ({ held }) } });
  await logIn();
  // With a token that is still new, the second round would try again instead of ending the login.
  await known();
  // In the first round the token appears after 1 second, is found at the next look and is sent: 2
  // requests. The second round adds one, finds the same token in the storage for 2 seconds, and
  // gives up: 3 requests, and the player is out.
  for (const isNewer of [true, false]) {
    void line.newSession();
    line.answer('RESTORE_LOGIN', { status: 1006 });
    await vi.advanceTimersByTimeAsync(1_000);
    expect(user.isLoggedIn).toBe(true);
    if (isNewer) Store.set('player.login', { userId: '7', authToken: 'b', isRemembered: true });
    await vi.advanceTimersByTimeAsync(1_500);
    expect([user.isLoggedIn, line.asked('RESTORE_LOGIN').length]).toEqual([isNewer, isNewer ? 2 : 3]);
  }
  // Later tests must not wait for a tab that isn't there.
  vi.unstubAllGlobals();
});

it('tries a new token again that the server of the next session doesn’t know yet', async () => {
  await logIn();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await vi.advanceTimersByTimeAsync(1_000);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(user.isLoggedIn).toBe(true);

  void line.newSession();
  // Refusals at 0, 1, 2, 3 and 4 seconds are each followed by another try. The sixth, at 5
  // seconds, meets a token that is no longer new, and ends the login.
  for (let seconds = 0; seconds < 5; seconds++) {
    expect(user.isLoggedIn).toBe(true);
    line.answer('RESTORE_LOGIN', { status: 1006 });
    await vi.advanceTimersByTimeAsync(1_000);
  }
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  expect(user.isLoggedIn).toBe(false);
});

it('takes over each token that comes, and keeps the one that does not', async () => {
  const tokens = () => {
    const { authToken, jweToken } = Store.get<Record<string, string>>('player.login', {});
    return [authToken, jweToken];
  };
  await logIn({ jwe_token: 'j' });
  // The first answer brings no jwe_token, so 'j' stays beside the new 'b'. The second brings both.
  // With such a token held, the login is restored by login_encrypted.
  for (const [answer, kept] of [
    [{ auth_token: 'b' }, ['b', 'j']],
    [{ auth_token: 'b', jwe_token: 'k' }, ['b', 'k']],
  ] as const) {
    void line.newSession();
    line.answer('login_encrypted', { ...ANNA, ...answer });
    await settle();
    expect(tokens()).toEqual(kept);
  }
  await user.logOutUser();
  await line.newSession();
  // The same holds for a login that owes a code: its tokens are renewed while it is pending, and
  // completing it must store the renewed ones.
  await logIn({ authentication_status: 4, jwe_token: 'j' });
  void line.newSession();
  line.answer('login_encrypted', { ...ANNA, authentication_status: 4, auth_token: 'b' });
  await settle();
  user.completeLogin();
  expect(tokens()).toEqual(['b', 'j']);
});

it('asks whether the login is still good when an answer says otherwise, and ends it only then', async () => {
  await logIn();
  // Requests that were refused to a guest are sent again.
  expect(line.announceLogin).toHaveBeenCalledOnce();
  // From here on the mock counts only what the check itself would announce.
  line.announceLogin.mockClear();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  const ask = () => line.sinkSendCommand.next({ command: 'save', params: {}, rid: 'SAVE' });
  ask();
  line.answer('SAVE', {}, 1002);
  // The second refusal arrives while the login is already being restored, and is dropped: one
  // request answers both doubts.
  line.answer('SAVE', {}, 1002);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect([user.isLoggedIn, line.asked('RESTORE_LOGIN').length]).toEqual([true, 1]);

  // No announcement: requests that are refused again and again would be sent without a pause.
  expect(line.announceLogin).not.toHaveBeenCalled();

  await known();
  // This code may also mean a wrong password, so it is looked into each time, without the limit of
  // 60 seconds.
  line.answer('SAVE', {}, 1002);
  line.answer('RESTORE_LOGIN', { status: 1002 });
  await settle();
  expect([user.isLoggedIn, heard.at(-1)]).toEqual([false, 'expiredInUse']);

  start();
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  ask();
  line.answer('SAVE', {}, 1002);
  // A code by message can't be asked for with a restored login. It ends like a refusal, and
  // nothing is left pending.
  line.answer('RESTORE_LOGIN', { status: CODE_WANTED });
  await settle();
  expect([user.isLoggedIn, user.isOwing, heard.at(-1)]).toEqual([false, false, 'expiredInUse']);

  // A back-end that was started anew has forgotten who is in the session, and is told.
  start();
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  ask();
  line.answer('SAVE', {}, 2047);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  // Some requests are refused to a player each time, and asked for again and again.
  line.answer('SAVE', {}, 2047);
  expect([user.isLoggedIn, line.asked('RESTORE_LOGIN').length]).toEqual([true, 1]);
  line.feed('GETUSERINFO', profile({ id: 7, balance: 5 }));
  expect(user.userModel.balance).toBe(5);

  // The player has had themselves shut out on another device, or by a national register.
  for (const [code, reason] of [
    [2008, 'exclusion'],
    [3050, 'register'],
  ] as const) {
    // The limit of 60 seconds holds for these codes, too. Without a new start the second one would
    // go unheard.
    start();
    await logIn();
    ask();
    line.answer('SAVE', {}, code);
    line.answer('RESTORE_LOGIN', { status: code });
    await settle();
    expect([user.isLoggedIn, heard.at(-1)]).toEqual([false, reason]);
  }
});

it('says why a login is refused while the answer to a break is missing', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  user.expectLogout('breakLikely');
  void line.newSession();
  // 3004 gives no reason of its own, so the expected one is told. Expecting a logout also skips
  // the tries that a new token would otherwise get.
  line.answer('RESTORE_LOGIN', { status: 3004 });
  await settle();
  expect(heard.at(-1)).toBe('breakLikely');
  // Where the refusal speaks of an exclusion, the break has begun.
  await logIn();
  // The second argument is what the player is told once a refusal confirms the break, as 2008 does
  // by its group 'exclusion'.
  user.expectLogout('breakLikely', { reason: 'timeOut' });
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 2008 });
  await settle();
  expect(heard.at(-1)).toBe('timeOut');
  // The expected reason explains one logout only.
  await logIn();
  // Nothing is expected any more, so the token has to be old enough for one refusal to end the
  // login.
  await known();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 3004 });
  await settle();
  expect(heard.at(-1)).toBe('expired');
  // The back-end may end the login by an update, before it answers: the answer knows more.
  for (const isAnswered of [true, false]) {
    start();
    await logIn();
    line.feed('GETUSERINFO', profile({ id: 7 }));
    user.expectLogout('breakLikely');
    line.push('GETUSERINFO', profile({ id: 7, logout: true }));
    await settle();
    if (isAnswered) void user.logOutUser('timeOut', 5);
    // As long as the check waits for the answer to the break. An answer within that time ends the
    // login first, and the check must then add no second logout.
    await vi.advanceTimersByTimeAsync(2_000);
    // The first entry is the login itself, heard when the record came.
    expect(heard.slice(1)).toEqual([isAnswered ? 'timeOut' : 'breakLikely']);
  }
  // It gives no reason for that, but for a login that it refuses.
  for (const [status, reason] of [
    [3109, 'timeOver'],
    [1006, 'backEnd'],
  ]) {
    start();
    await logIn();
    line.feed('GETUSERINFO', profile({ id: 7 }));
    line.push('GETUSERINFO', profile({ id: 7, logout: true }));
    await settle();
    // This answers the question why the login was ended. 3109 names a time limit, while 1006
    // belongs to no group of those kept out and leaves the plain 'backEnd'.
    line.answer('RESTORE_LOGIN', { status });
    await settle();
    expect(heard.slice(1)).toEqual([reason]);
  }
  // Another tab, which knows of no break, may hear it first, and ask the back-end why.
  for (const [why, told] of [
    ['backEnd', 'breakLikely'],
    ['exclusion', 'timeOut'],
  ] as const) {
    start();
    await logIn();
    const other = new UserProvider(new Line());
    user.expectLogout('breakLikely', { reason: 'timeOut' });
    // No end of the break is passed on, so this tab puts its own expectation in place of the
    // other's word: 'backEnd' becomes the likely break, 'exclusion' the confirmed one.
    void other.logOutUser(why);
    expect(heard).toEqual([told]);
    other.dispose();
  }
});
