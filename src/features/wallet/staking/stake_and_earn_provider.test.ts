/*
 * Checks the sums of `estimate`, and that `StakeAndEarnProvider` sends one order at a time.
 */
import { expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { estimate, StakeAndEarnProvider } from './stake_and_earn_provider';

// The 0.1 row fails with plain floating-point sums, as `toEqual` allows no rounding error. An
// empty amount keeps its rate, while an unreadable rate makes both 0.
it.each([
  ['1000', '12', 'yearly', 12, 120],
  ['1000', '12', 'monthly', 1, 10],
  ['0.1', '3', 'yearly', 3, 0.003],
  ['', '12', 'monthly', 1, 0],
  ['10', 'soon', 'daily', 0, 0],
] as const)('%s at %s%% a year earns %s: at %d%%, %d', (amount, yearly, period, rate, reward) => {
  expect(estimate(amount, yearly, period)).toEqual({ rate, reward });
});

it('stakes once and reads the balance anew', async () => {
  const orbel = new ScriptedOrbel({
    get_stake_balance: { data: { balance: 5, rate: '12' } },
    get_stake_history: { data: [] },
  });
  const staking = new StakeAndEarnProvider(orbel);
  await staking.balance.load();
  const order = staking.order('stake', '12.5');
  // The first order isn't answered yet, so this one is turned away without a request.
  expect(await staking.order('stake', '12.5')).toBeNull();
  // The order notes the history before it is sent, hence the wait.
  await vi.waitFor(() => expect(orbel.asked('STAKE')).toHaveLength(1));
  expect(orbel.asked('STAKE').map(({ params }) => params)).toEqual([{ amount: 12.5 }]);
  orbel.answer('STAKE');
  expect((await order)?.is).toBe('done');
  expect(orbel.asked('get_stake_balance')).toHaveLength(2);
  staking.dispose();
});
