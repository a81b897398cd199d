// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, render } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { HiveService } from '@/core/storage/hive_service';
import { NotificationsSettings } from '../notifications/notifications_settings';
import { SmsConfirmationSettingsPage } from '../security/sms_confirmation_settings_page';

afterEach(cleanup);

it.each([
  // One switch would take back all other consents.
  ['how the partner may reach a player', <NotificationsSettings key="consents" />],
  // Players without an address for codes would lock themselves out.
  ['what needs a code', <SmsConfirmationSettingsPage key="codes" goTo={() => {}} />],
])('lets nobody change %s before the record is here', async (_, page) => {
  await HiveService.init();
  const user = locator.get(UserProvider);
  const become = (record: object) =>
    act(() => {
      user.userModel = readUser({ ...record });
      user.notifyListeners();
    });
  become({});
  const { container } = render(page);
  expect(container.textContent).toBe('');
  become({ id: 7 });
  expect(container.textContent).not.toBe('');
});
