// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { Store } from '@/core/storage/store';
import { ANNA, line, logIn, openTabs, ownKeys, settle, start, user } from './testing';

openTabs();

// The login of player 7 ends outside a session, so it is owed. The first session asks for 7, the
// second leaves the debt aside and restores 8, and the third takes the debt up again: '7', '8',
// '7'.
it('leaves a session in which somebody may be who has left, and makes up for it in a later one', async () => {
  await logIn();
  line.inSession = false;
  void user.logOutUser();
  Store.set('player.login', { userId: '8', authToken: 'b', isRemembered: true });
  start();
  void line.newSession();
  // The owed logout gets 5,000 ms. With no answer by then, the restorer closes the session instead
  // of letting player 8 into it.
  await vi.advanceTimersByTimeAsync(5_000);
  expect(line.closeSocket).toHaveBeenCalledOnce();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { auth_token: 'b', user_id: 8 });
  await settle();
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN').map(({ params }) => params.user_id)).toEqual(['7', '8', '7']);
});

it('makes up for a logout that was lost before anybody else comes into a session', async () => {
  await logIn({ jwe_token: 'j' });
  line.inSession = false;
  void user.logOutUser();
  expect([user.isLoggedIn, ownKeys()]).toEqual([false, []]);
  start();
  expect(user.isLoggedIn).toBe(false);
  void line.newSession();
  // The debt outlives the logout and the reload, since its key doesn't begin with `player.`. Both
  // tokens come back out of it.
  expect(line.asked('login_encrypted')[0]?.params).toEqual({ auth_token: 'a', jwe_token: 'j' });
  line.answer('login_encrypted', ANNA);
  await settle();
  // Once the logout is answered, the list is empty and its key is deleted, which leaves nothing in
  // the storage.
  expect([line.asked('logout').length, line.inSession, localStorage.length]).toEqual([1, true, 0]);
});

it('leaves a session that was still being made for who has left, unless the back-end has refused them', async () => {
  // 1006 is among the codes that end a login: nobody can be in that session, so it may stay.
  for (const [answer, closed] of [
    [ANNA, 1],
    [{ status: 1006 }, 0],
  ] as const) {
    // Each round gets a new line from `start`, so closings are counted from zero.
    await logIn();
    start();
    line.inSession = false;
    void line.newSession();
    void user.logOutUser();
    line.answer('RESTORE_LOGIN', answer);
    await settle();
    expect(line.closeSocket).toHaveBeenCalledTimes(closed);
  }
});
