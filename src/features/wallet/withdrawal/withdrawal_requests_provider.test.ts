// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { WithdrawalRequestsProvider } from './withdrawal_requests_provider';

it('notices what is paid out while one looks, and says so to who wanted it back', async () => {
  vi.useFakeTimers();
  let paid = false;
  const request = () => [{ id: 1, date: 0, amount: 50, status: paid ? 3 : 0, is_cancelable: !paid }];
  const orbel = new ScriptedOrbel({
    get_withdrawals: () => ({ result_status: 'OK', withdrawal_requests: { request: request() } }),
  });
  const provider = new WithdrawalRequestsProvider(orbel);
  await provider.load();
  paid = true;
  const cancelled = provider.cancel(1);
  orbel.answer('withdraw_cancel', {}, 2016);
  expect(await cancelled).toMatchObject({ is: 'refused', text: 'WALLET.WITHDRAWAL_PAID' });

  paid = false;
  await provider.load();
  expect(provider.requests[0]?.isCancelable).toBe(true);
  paid = true;
  await vi.advanceTimersByTimeAsync(30_000);
  expect(provider.requests[0]?.isCancelable).toBe(false);
  provider.dispose();
});
