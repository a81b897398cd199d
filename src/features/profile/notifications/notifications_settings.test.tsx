// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { HiveService } from '@/core/storage/hive_service';
import { NotificationsSettings } from './notifications_settings';

// Takes the rendered tree out of the document, so that no switches are left for a later query.
afterEach(cleanup);

it('has no switches before the record: with one of them, all consents would be taken back', async () => {
  await HiveService.init();
  const user = locator.get(UserProvider);
  render(<NotificationsSettings />);
  expect(screen.queryAllByRole('switch')).toEqual([]);
  // Notifying makes the component render again; act waits for that before the next query.
  act(() => {
    user.userModel = readUser({ id: 7, subscribe_to_email: true });
    user.notifyListeners();
  });
  // The record names one consent only, so exactly one switch may be on.
  expect(screen.getAllByRole('switch', { checked: true })).toHaveLength(1);
});
