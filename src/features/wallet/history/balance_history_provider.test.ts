/*
 * Checks the query that a filter turns into, then follows one provider through its life: unheard,
 * loaded, given an unreadable answer, given a new filter, failed, heard and closed. The second
 * test is one sequence in which each step builds on the state left by the step before. Both run on
 * fake timers and must give the real ones back.
 */
import { expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { Config } from '@/core/config/config';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { balanceHistoryQuery, blankFilter } from './balance_history_filter';
import { BalanceHistoryProvider } from './balance_history_provider';

/**
 * Has just what the provider needs of a user: `userModel` and listeners. `change` merges into the
 * last record, so a new first name leaves the balance as it was.
 */
class User extends ChangeNotifier {
  userModel = readUser({ id: 1 });
  change(record: object): void {
    this.userModel = readUser({ ...this.userModel.record, ...record });
    this.notifyListeners();
  }
}

/**
 * In seconds, as the query's dates are; the fake clock takes milliseconds, hence the factor of
 * 1000.
 */
const NOW = 1_790_000_000;

it('asks for what the filter says, and for the last day without one', () => {
  vi.useFakeTimers({ now: NOW * 1000 });
  // Ahead of now, since the device's clock may be slow.
  const day = { from_date: NOW - 86_400, to_date: NOW + 86_400 };
  // Milliseconds are rounded down to seconds: 86_400_999 becomes 86_400.
  const dateRange = { start: new Date(1_000_000), end: new Date(86_400_999) };
  const cases = [
    [{}, { where: { ...day, type: 'all', activeElement: 'all', time_shift: 4 } }],
    [{ typeId: 3 }, { where: { ...day, type: 3, activeElement: 'all' } }],
    [{ category: 'casino' }, { where: { ...day, type: 'all', activeElement: 'casino' }, product: 'Casino' }],
    [{ dateRange }, { where: { from_date: 1000, to_date: 86_400, type: 'all', activeElement: 'all' } }],
  ] as const;
  for (const [changes, params] of cases) {
    expect(balanceHistoryQuery({ ...blankFilter(), ...changes }).params).toEqual(params);
  }
  // A site without sports may have its deposits counted as those for sports.
  Config.updateConfig({ sport: { enabled: false } });
  expect(balanceHistoryQuery({ ...blankFilter(), typeId: 3 }).params).toEqual(cases[1][1]);
  Config.updateConfig({});
  vi.useRealTimers();
});

it('shows the movements of its filter only, without those that can’t be read, and follows the balance', async () => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel();
  const user = new User();
  const provider = new BalanceHistoryProvider(orbel, user);
  const sums = () => provider.history.data?.map(({ amount }) => amount);
  // Moves the fake clock on and lets promises run, so that a reload set off by a change has been
  // sent before it is counted.
  const settle = () => vi.advanceTimersByTimeAsync(400);
  const asked = () => orbel.asked('GET_BALANCE_HISTORY').length;
  // Nobody listens to the provider yet, so a changed balance must not cause a request.
  user.change({ balance: 1 });
  await settle();
  expect(asked()).toBe(0);

  void provider.getBalanceHistory();
  orbel.answer('GET_BALANCE_HISTORY', { details: [{ Amount: -5 }, { Amount: 'five' }, null, {}] });
  await settle();
  // 'five' and null are dropped, while the empty entry stays: a missing amount counts as 0.
  expect(sums()).toEqual([-5, 0]);
  // An answer of which nothing can be read isn't an empty history.
  void provider.getBalanceHistory();
  orbel.answer('GET_BALANCE_HISTORY', { details: [{ Amount: 'five' }] });
  await settle();
  expect([sums(), provider.history.isFresh]).toEqual([[-5, 0], false]);

  void provider.setFilterModel({ ...blankFilter(), typeId: 1 });
  // The old sums go at once, before any answer, since they belong to another filter.
  expect([sums(), provider.history.status]).toEqual([undefined, 'loading']);
  orbel.answer('GET_BALANCE_HISTORY', {}, 16);
  await settle();
  // Under the new filter there are no earlier movements to keep, so the failure shows as an error.
  expect(provider.history.status).toBe('error');

  // An empty listener is enough to make the provider heard.
  const close = provider.addListener(() => {});
  const before = asked();
  user.change({ balance: 5, casino_balance: 2 });
  user.change({ first_name: 'Anna' });
  await settle();
  // Two balances changed together and a name changed after them: one request in all.
  expect(asked()).toBe(before + 1);
  // Once its page is closed, no bet has the history loaded.
  close();
  user.change({ balance: 6 });
  await settle();
  expect(asked()).toBe(before + 1);
  provider.dispose();
  vi.useRealTimers();
});
