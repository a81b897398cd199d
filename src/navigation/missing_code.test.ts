// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { TabStore } from '@/core/storage/tab_store';
import { followMissingCode, orStartNewer } from './missing_code';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { pageStack } from './page_stack';

// The host has another version than `one`, so a new start would help until `leftVersion` says that
// `one` was left.
vi.mock('@/core/version', () => ({ version: 'one' }));
vi.mock('@/platform/service_worker', () => ({ hasHostOtherVersion: async () => true }));

it('brings the newer client between two main pages, and not while the player bets or pays', async () => {
  pageStack.mount();
  followMissingCode();
  dispatchEvent(new Event('vite:preloadError'));
  const hasLeft = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    return TabStore.get('leftVersion', '') === 'one';
  };
  await hasLeft();
  // A sheet is no change of page, so the wait goes on; the other tab ends it.
  void pageStack.open({ kind: 'sheet', name: 'ExpandedCouponPage', args: {} });
  expect(await hasLeft()).toBe(false);
  pageStack.closeAll();
  NavigationValueNotifier.appIndex.value = 'live';
  expect(await hasLeft()).toBe(true);
});

it('starts anew for broken code also where a file never comes', async () => {
  vi.useFakeTimers();
  // The test before has left `one`, and each version is left only once.
  TabStore.delete('leftVersion');
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([
    { name: '/assets/page.js' } as PerformanceEntry,
  ]);
  // Never answers, and fails only when aborted. After 10 seconds of silence the file is given up
  // and the new start goes on, well within the 20 seconds below.
  vi.stubGlobal('fetch', (_: string, { signal }: RequestInit) => {
    return new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  });
  void orStartNewer(new SyntaxError('cut off'));
  await vi.advanceTimersByTimeAsync(20_000);
  expect(TabStore.get('leftVersion', '')).toBe('one');
});
