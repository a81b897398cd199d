// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, render } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { GameBalance } from './game_balance';

// Traced from 10: the fall to 9 sets `before` to 10, so 9.2 stays dark. The fall to 8.2 sets it to
// 9.2, and 9.4 lights up though it is still under 10.
it('lights up for more than the stake, and not for a part of it that comes back', () => {
  const user = locator.get(UserProvider);
  vi.spyOn(user, 'isLoggedIn', 'get').mockReturnValue(true);
  const have = (balance: number) => {
    user.userModel = readUser({ id: 7, balance, casino_balance: balance });
    user.notifyListeners();
  };
  have(10);
  const { container } = render(<GameBalance />);
  const isLit = (balance: number) => {
    // Without `act` the query could read the markup from before the new balance was rendered.
    act(() => have(balance));
    return container.querySelector('[data-won="true"]') !== null;
  };
  expect([9, 9.2, 8.2, 9.4].map(isLit)).toEqual([false, false, false, true]);
});
