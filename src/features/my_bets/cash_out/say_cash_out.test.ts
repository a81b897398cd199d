// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { sayPaid } from './say_cash_out';

// The user's record doesn't carry the id 'yen', so `sayPaid` waits. Nothing is said after one
// second; by 21 seconds its patience has run out, and the toast has the title alone. A null amount
// skips the wait.
it('tells of a cash-out without its sum if the record that names the currency stays away', async () => {
  vi.useFakeTimers();
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  accountId.value = 'yen';
  sayPaid('Paid', 95);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(toast).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['Paid']);
  // One whose sum nobody knows has nothing to wait for.
  sayPaid('Sold', null);
  expect(toast).toHaveBeenLastCalledWith('Sold', expect.anything());
  vi.useRealTimers();
});
