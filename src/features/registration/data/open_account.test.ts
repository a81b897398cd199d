/*
 * Drives an `AccountOpener` with a scripted connection, a stubbed login and a stubbed terms
 * document, and looks at what is left after `register_user` has gone out and its answer is lost.
 * The first test is one story in two halves: the stored btag and the mark of an unknown account,
 * left by the first attempt, decide what the second opener does. The last test covers salaries
 * that can't be split.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { AppsFlyerBtagService } from '@/core/analytic/apps_flyer_btag_service';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { AccountOpener } from './open_account';
import { splitSalary } from './registration_repository';

const loginWithPassword = vi.fn();
const user = { loginWithPassword, isLoggedIn: false };
// A test that ends logged in would keep the next one from sending, as `register` looks at
// `isLoggedIn` just before it does.
beforeEach(() => {
  user.isLoggedIn = false;
  vi.stubGlobal('fetch', async () => Response.json({ data: { version: 3, content: 'Terms' } }));
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
});

const data = { email: 'a@b.cd', password: 'secret', salary_level: '1000 - 3000' };

it('sends an account once, and finds out by a login what became of it when the answer is lost', async () => {
  const orbel = new ScriptedOrbel();
  const accounts = new AccountOpener(orbel);
  // Of two links that have sent the player, the first one counts.
  for (const attribution of [{ af_sub1: ' ', deep_link_sub1: ' tag7 ' }, { btag: 'tag9' }])
    AppsFlyerBtagService.persistIfEmpty(AppsFlyerBtagService.extractBtag(attribution));
  loginWithPassword.mockResolvedValue({ is: 'refused' });
  const first = accounts.open(data);
  // `open` first awaits the terms and a session, so the command isn't out yet when it returns.
  // Reconnecting before that would lose no answer.
  await vi.waitFor(() => expect(orbel.asked('register_user')).toHaveLength(1));
  // The blank `af_sub1` is passed over and " tag7 " is trimmed. "1000 - 3000" leaves as two
  // numbers, and the 3 is the version from the stubbed document.
  expect(orbel.asked('register_user')[0]?.params.user_info).toMatchObject({
    terms_and_conditions_version: 3,
    btag: 'tag7',
    ignore_username: 1,
    salary_min: 1000,
    salary_max: 3000,
  });
  // The new connection brings no answer, so the opener tries a login. That is refused, which
  // proves nothing, and the outcome stays unknown with the btag kept for another try.
  orbel.reconnect();
  expect(await first).toEqual({ is: 'unknown' });
  expect(AppsFlyerBtagService.getStored()).toBe('tag7');

  // A player whose account is there by now isn't asked for a code, though they have reloaded the page.
  const confirm = vi.fn();
  loginWithPassword.mockResolvedValue({ is: 'in' });
  // A new opener remembers nothing itself: the mark in `TabStore` makes it try the login before it
  // asks for a code or sends. The name is the e-mail address, as the data has no username.
  expect(await new AccountOpener(orbel).open(data, { confirm })).toEqual({
    is: 'open',
    username: 'a@b.cd',
    password: 'secret',
    canLogin: true,
    isIn: true,
  });
  expect([orbel.asked('register_user').length, confirm.mock.calls.length]).toEqual([1, 0]);
  expect(AppsFlyerBtagService.getStored()).toBe('');
});

it('opens nothing in the session of somebody who has come in by another tab, and puts nobody out', async () => {
  const orbel = new ScriptedOrbel();
  const accounts = new AccountOpener(orbel);
  user.isLoggedIn = true;
  // The first test has called this mock twice, which would fail the last expectation here.
  loginWithPassword.mockClear();
  expect(await accounts.open(data)).toEqual({ is: 'notSent' });
  user.isLoggedIn = false;
  const late = accounts.open(data);
  await vi.waitFor(() => expect(orbel.asked('register_user')).toHaveLength(1));
  // The login falls between the sending and the lost answer, so `find` gives up before it calls
  // `loginWithPassword`, which would replace the other session.
  user.isLoggedIn = true;
  orbel.reconnect();
  expect(await late).toEqual({ is: 'unknown' });
  expect(loginWithPassword).not.toHaveBeenCalled();
});

it.each(['500', 'a-1000', '1-2-3', ''])('sends the salary "%s" as it is', (salary_level) =>
  expect(splitSalary({ salary_level })).toEqual({ salary_level }),
);
