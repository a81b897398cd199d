// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { WithdrawalRequestsProvider } from './withdrawal_requests_provider';

it('notices what is paid out while one looks, and says so to who wanted it back', async () => {
  vi.useFakeTimers();
  let paid = false;
  let status = 0;
  // A single one needn't stand in a list.
  const request = () => ({
    ...{ id: 1, date: 0, amount: 50 },
    ...{ status: paid ? 3 : status, is_cancelable: !paid && !status },
  });
  const orbel = new ScriptedOrbel({
    get_withdrawals: () => ({ result_status: 'OK', withdrawal_requests: { request: request() } }),
  });
  const user = Object.assign(new ChangeNotifier(), { userModel: readUser({ balance: 50 }) });
  const provider = new WithdrawalRequestsProvider(orbel, user);
  const leave = provider.addListener(() => {});
  await provider.load();
  paid = true;
  const cancelled = provider.cancel(1);
  orbel.answer('withdraw_cancel', {}, 2016);
  expect(await cancelled).toMatchObject({ is: 'refused', text: 'WALLET.WITHDRAWAL_PAID' });

  // One that is being paid out can't be cancelled any more.
  paid = false;
  status = 1;
  await provider.load();
  expect(provider.requests[0]?.isCancelable).toBe(false);
  paid = true;
  await vi.advanceTimersByTimeAsync(30_000);
  expect(provider.requests[0]?.status).toBe(3);

  // The withdrawal has been cancelled on another device: cancelling it here, too, counts as done.
  paid = false;
  status = 0;
  await provider.load();
  status = 4;
  const again = provider.cancel(1);
  orbel.answer('withdraw_cancel', {}, 2016);
  expect((await again)?.is).toBe('done');
  status = 0;
  await provider.load();
  const refused = provider.cancel(1);
  orbel.answer('withdraw_cancel', {}, 2016);
  expect((await refused)?.is).toBe('refused');
  status = -1;
  user.userModel = readUser({ balance: 100 });
  user.notifyListeners();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(provider.requests[0]?.status).toBe(-1);

  // Nobody looks at the list any more.
  status = 0;
  await provider.load();
  leave();
  const { length } = orbel.sent;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(orbel.sent).toHaveLength(length);

  // The back-end has cancelled it, but its list doesn't say so yet.
  const done = provider.cancel(1);
  orbel.answer('withdraw_cancel');
  expect([(await done)?.is, provider.requests[0]?.isCancelable]).toEqual(['done', false]);
  provider.dispose();
});
