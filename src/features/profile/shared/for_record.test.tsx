// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { RECORD_PATIENCE_MS } from '@/account/record_comes';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { HiveService } from '@/core/storage/hive_service';
import { NotificationsSettings } from '../notifications/notifications_settings';
import { SmsConfirmationSettingsPage } from '../security/sms_confirmation_settings_page';
import { Account } from './account';
import { AccountSectionPage } from './account_section_page';

// Fake timers and the spies on the shared provider and on `Account` would otherwise reach into the
// next test.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it.each([
  // One switch would take back all other consents.
  ['how the partner may reach a player', <NotificationsSettings key="consents" />],
  // Players without an address for codes would lock themselves out.
  ['what needs a code', <SmsConfirmationSettingsPage key="codes" goTo={() => {}} />],
])('lets nobody change %s before the record is here', async (_, page) => {
  await HiveService.init();
  const user = locator.get(UserProvider);
  // Builds a new model from a copy of the record and tells the listeners by hand. `act` has React
  // render before the next expectation.
  const become = (record: object) =>
    act(() => {
      user.userModel = readUser({ ...record });
      user.notifyListeners();
    });
  // A record without an id counts as not here yet, so the page shows nothing to read or switch
  // until `become({ id: 7 })`.
  become({});
  const { container } = render(page);
  expect(container.textContent).toBe('');
  become({ id: 7 });
  expect(container.textContent).not.toBe('');
});

it('says so where all pages of a section wait for a record that stays away', async () => {
  await HiveService.init();
  // The clock is faked only once the storage is ready, so that opening it runs on real timers.
  vi.useFakeTimers();
  vi.spyOn(locator.get(UserProvider), 'isLoggedIn', 'get').mockReturnValue(true);
  // Makes `mayGrow` true. Without a record and without pages the tabs then stay with `ForRecord`,
  // and don't claim that there is no such page.
  vi.spyOn(Account, 'hasOthers').mockReturnValue(true);
  locator.get(UserProvider).userModel = readUser({});
  const { queryByRole } = render(<AccountSectionPage section="stake-and-earn" title="" />);
  expect(queryByRole('alert')).toBeNull();
  // Runs out the patience of `WaitForRecord`, which then puts the error in the place of the
  // skeleton. The async form also lets pending promises settle.
  await act(() => vi.advanceTimersByTimeAsync(RECORD_PATIENCE_MS));
  expect(queryByRole('alert')).not.toBeNull();
});
