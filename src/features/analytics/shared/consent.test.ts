// @vitest-environment jsdom

import { expect, it, vi } from 'vitest';
import type { UserEvent } from '@/account/login/login_events';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { MainAnalytic, takeReports } from '@/core/analytic/main_analytic';
import { editionDocument } from '@/core/config/feature_settings';
import { locator } from '@/core/locator';
import { beginPlayer, endPlayer } from '@/core/player';
import { Subject } from '@/core/subject';
import { MainNavigator } from '@/navigation/main_navigator';
import { AnalyticService } from '../analytic_service';
import { answer } from '../answer';
import { consent, startWithConsent } from './consent';

it('lets nobody release what a player has done who left without an answer', async () => {
  const events = new Subject<UserEvent>();
  // Has to come before the import: loading `register` runs its `start`, which subscribes to these
  // events before its first `await`. The logout below therefore finds a listener.
  locator.register(UserProvider, () => ({ events }) as UserProvider, 'client');
  await import('../register');
  MainAnalytic.searchOpen();
  events.next({ type: 'loggedOut', reason: 'player' });
  MainAnalytic.sportView();
  const heard = vi.fn();
  takeReports(heard);
  // The search came before the logout and was dropped with it. The view came after, was kept, and
  // is handed over as its name and its list of values once somebody takes reports.
  expect(heard.mock.calls).toEqual([[['sportView', []]]]);
});

it.each([
  [true, 1],
  [false, 0],
])('keeps to an earlier answer: %s', async (isAllowed, times) => {
  // With an answer given beforehand, `startWithConsent` neither waits for another page nor asks.
  answer.set(isAllowed);
  // Counts how often the locator builds the service: once after a "yes", and not at all after a
  // "no", which leads to a taker that does nothing.
  const start = vi.fn(() => ({ listen: () => {} }) as AnalyticService);
  locator.register(AnalyticService, start, 'player');
  await startWithConsent();
  locator.endPlayer();
  expect(start).toHaveBeenCalledTimes(times);
});

it('counts again who has taken back a no', () => {
  const heard = vi.fn();
  const service = { listen: () => takeReports(heard) } as unknown as AnalyticService;
  locator.register(AnalyticService, () => service, 'player');
  // One search is reported after each answer. `heard` gets the first and the third; in between,
  // the "no" has put an idle taker in its place.
  for (const isAllowed of [true, false, true]) {
    answer.set(isAllowed);
    consent.start();
    MainAnalytic.searchOpen();
  }
  expect(heard).toHaveBeenCalledTimes(2);
});

it('takes a question that was closed without an answer for none', async () => {
  localStorage.clear();
  // Resolves without calling either button's `onTap`, as when a link closes the question.
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  await consent.ask();
  expect(answer.isGiven()).toBe(false);
  // Taps the refusing button of that same alert: only now is there an answer, and it is a "no".
  showAlert.mock.lastCall?.[1]?.cancelButton?.onTap?.();
  expect([answer.isGiven(), answer.isAllowed()]).toEqual([true, false]);
});

it('counts a player to their logout, and nobody after them without a word of their own', async () => {
  const url = 'https://count.example';
  editionDocument.value = { analitics: { firebase: { url }, appsflyer: { key: 'k', url } } };
  // Comes after `beginPlayer`, since the answer belongs to the current player: further down,
  // player 8 has none, and player 7 still has this one.
  beginPlayer('7');
  answer.set(true);
  const send = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  const events = new Subject<UserEvent>();
  new AnalyticService({ isLoggedIn: true, userModel: readUser({ id: 7 }), events } as UserProvider).listen();
  // The player ends before the logout is announced, and the logout must still be counted as
  // theirs.
  endPlayer();
  events.next({ type: 'loggedOut', reason: 'player' });
  // The login was kept, and came before there was anybody to count it.
  expect(send.mock.calls[0]?.[1]?.body).toContain('login');
  expect(send.mock.lastCall?.[1]?.body).toContain('logout');
  // Remembered to show that the search of player 8, who hasn't answered, causes no further
  // request.
  const { length } = send.mock.calls;
  beginPlayer('8');
  MainAnalytic.searchOpen();
  expect([send.mock.calls.length, answer.isGiven()]).toEqual([length, false]);
  beginPlayer('7');
  expect(answer.isAllowed()).toBe(true);

  // A guest who has said yes is counted without a name.
  endPlayer();
  answer.set(true);
  MainAnalytic.searchOpen();
  expect(send.mock.lastCall?.[1]?.body).not.toContain('user_id');

  // More at once than may be under way: the others wait.
  send.mockClear();
  for (let i = 0; i < 9; i++) MainAnalytic.searchOpen();
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(9));
});
