// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { pageStack } from './page_stack';
import { whenCalm } from './when_calm';

// Set up before the wait starts, so that the timers of `whenCalm` run on the clock that `pass`
// advances.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('waits until nothing is open, typed or touched any more', async () => {
  pageStack.mount();
  const heard = vi.fn();
  void pageStack.open({ kind: 'page', name: 'WalletsPage', args: {} });
  void whenCalm(1_000).then(heard);
  const pass = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    // The count runs over the whole test, so a 0 also means that no earlier step has ended the
    // wait.
    return heard.mock.calls.length;
  };
  expect(await pass(9_000)).toBe(0);
  pageStack.closeAll();
  expect(await pass(900)).toBe(0);
  // The touch starts the wait anew: without it, 900 and 900 would already be past the 1,000 ms
  // asked for.
  document.dispatchEvent(new Event('pointerdown'));
  expect(await pass(900)).toBe(0);
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  expect(await pass(9_000)).toBe(0);
  // Taken before the field loses its focus, so that no calm moment lies between the two obstacles.
  const leavePoker = locator.get(AppStateProvider).spareForeignPage();
  field.blur();
  expect(await pass(9_000)).toBe(0);
  leavePoker();
  NavigationValueNotifier.appIndex.value = 'live';
  expect(await pass(1_000)).toBe(1);
});
