// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { accountId } from '@/core/player';
import { BroadcastView } from './broadcast_view';

class User extends ChangeNotifier {
  isLoggedIn = true;
  /**
   * An empty id while accountId is '7' stands for a player whose data hasn't arrived, so balance 0
   * means nothing yet.
   */
  userModel = { id: '', balance: 0 };
}

it('asks nobody for a deposit before it knows what they have', () => {
  const user = new User();
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  accountId.value = '7';
  const stream = { providerId: 7, videoId: 'v', assetId: '', allowZeroBalance: false };
  render(<BroadcastView gameId={1} config={{ ...stream, allow24HoursBalance: false, isGuest: false }} />);
  const isAsked = () => screen.queryAllByText(/DEPOSIT/).length > 0;
  expect(isAsked()).toBe(false);
  // A new object with the matching id: the same balance of 0 now counts, and the 'deposit'
  // hindrance is shown in place of the spinner.
  user.userModel = { id: '7', balance: 0 };
  act(() => user.notifyListeners());
  expect(isAsked()).toBe(true);
  cleanup();
  // accountId is shared module state, so it is put back.
  accountId.value = '';
});
