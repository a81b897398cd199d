// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it } from 'vitest';
import { accountId, playerNumber } from '@/core/player';
import { Store } from '@/core/storage/store';
import { UserProvider } from '../user_provider';
import { heard, Line, line, logIn, openTabs, profile, settle, user } from './testing';

openTabs();

it('goes over to another account of the player, and no further when that is refused', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  const refused = user.getChildSession('USD');
  // An error other than 1006 ends only the switching, and the player stays in the first account.
  line.answer('GET_CHILD_SESSION', { status: 5 });
  expect((await refused).error).toBe(true);
  expect(user.isSwitchingSession).toBe(false);

  const switched = user.getChildSession('USD');
  line.answer('GET_CHILD_SESSION', { details: { Token: 'c', UserId: 8, ParentCurrency: 'EUR' } });
  await switched;
  expect(accountId.value).toBe('8');
  // The standing session still belongs to account 7, so it has to go before 8 can be restored in a
  // new one.
  expect(line.closeSocket).toHaveBeenCalledOnce();
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN').at(-1)?.params).toEqual({ auth_token: 'c', user_id: '8' });
  line.answer('RESTORE_LOGIN', { auth_token: 'c', user_id: 8 });
  await settle();
  line.feed('GETUSERINFO', profile({ id: 8, owner_id: 7 }));
  expect([user.isSwitchingSession, user.parentCurrency, ...heard]).toEqual([false, 'EUR', 'login', 'switch']);
  // When players go back by the same command, some back-ends name the main account's own currency.
  user.applyPatch({ currency: 'EUR' });
  // An account whose own currency equals the parent currency counts as the main one, and has no
  // parent.
  expect(user.parentCurrency).toBe('');
  // The partner closes that account: the main one may still be open.
  void line.newSession();
  // 2009 is one of the codes that end a login, so the player is logged out here as well.
  line.answer('RESTORE_LOGIN', { status: 2009 });
  await settle();
  expect(heard.at(-1)).toBe('expiredInUse');
});

it('follows the player to another account in all tabs, and leaves their pages open', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  // A second provider on a line of its own plays the other tab. It shares the storage and the
  // channel with `user`, and `pages` keeps the player's number from before the switch.
  const [other, pages] = [new UserProvider(new Line()), playerNumber.value];
  const switched = other.getChildSession('USD');
  const { orbel } = other as unknown as { orbel: Line };
  orbel.answer('GET_CHILD_SESSION', { details: { Token: 'c', UserId: 8, ParentCurrency: 'EUR' } });
  await switched;
  // The first tab has heard of the new login through the channel, and has dropped its session,
  // without having asked for anything itself.
  expect([user.isSwitchingSession, user.parentCurrency, line.inSession]).toEqual([true, 'EUR', false]);
  void line.newSession();
  line.answer('RESTORE_LOGIN', { auth_token: 'c', user_id: 8 });
  await settle();
  line.feed('GETUSERINFO', profile({ id: 8 }));
  // The number is the same as before although the account is now 8: that is what leaves the pages
  // open.
  expect([user.isSwitchingSession, playerNumber.value, ...heard]).toEqual([false, pages, 'login', 'switch']);
  // `afterEach` disposes of `user` only, so this provider has to be ended here.
  other.dispose();
});

it('takes nobody over to an account of the player before', async () => {
  await logIn();
  const late = user.getChildSession('USD');
  await logIn({ auth_token: 'b', user_id: 9 });
  // The answer is a good one, with token and id. Only the comparison of player 7, who asked, with
  // player 9, who is there now, holds it back.
  line.answer('GET_CHILD_SESSION', { details: { Token: 'c', UserId: 8 } });
  await late;
  expect(Store.get('player.login', {})).toMatchObject({ userId: '9' });
});
