// @vitest-environment jsdom

import { expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import type { UserEvent, UserProvider } from '@/account/user_provider';
import { MainAnalytic, takeReports } from '@/core/analytic/main_analytic';
import { editionDocument } from '@/core/config/feature_settings';
import { locator } from '@/core/locator';
import { Store } from '@/core/storage/store';
import { Subject } from '@/core/subject';
import { MainNavigator } from '@/navigation/main_navigator';
import { AnalyticService } from '../analytic_service';
import { consent, startWithConsent } from './consent';

it.each([
  ['yes', 1],
  ['no', 0],
])('keeps to an earlier answer: %s', async (answer, times) => {
  Store.set('analytics_allowed', answer);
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
  for (const answer of ['yes', 'no', 'yes']) {
    Store.set('analytics_allowed', answer);
    consent.start();
    MainAnalytic.searchOpen();
  }
  expect(heard).toHaveBeenCalledTimes(2);
});

it('takes a question that was closed without an answer for none', async () => {
  Store.delete('analytics_allowed');
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  await consent.ask();
  expect(Store.get('analytics_allowed', '')).toBe('');
  showAlert.mock.lastCall?.[1]?.cancelButton?.onTap?.();
  expect(Store.get('analytics_allowed', '')).toBe('no');
});

it('counts nobody under the name of a player who has left', () => {
  editionDocument.value = { analitics: { firebase: { url: 'https://count.example' } } };
  Store.set('analytics_allowed', 'yes');
  const send = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  const events = new Subject<UserEvent>();
  new AnalyticService({ isLoggedIn: true, userModel: readUser({ id: 7 }), events } as UserProvider).listen();
  events.next({ type: 'loggedOut', reason: 'player' });
  MainAnalytic.searchOpen();
  expect(send.mock.lastCall?.[1]?.body).not.toContain('user_id');
});
