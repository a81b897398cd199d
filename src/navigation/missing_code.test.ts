// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { TabStore } from '@/core/storage/tab_store';
import { followMissingCode } from './missing_code';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { pageStack } from './page_stack';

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
  void pageStack.open({ kind: 'sheet', name: 'ExpandedCouponPage', args: {} });
  expect(await hasLeft()).toBe(false);
  pageStack.closeAll();
  NavigationValueNotifier.appIndex.value = 'live';
  expect(await hasLeft()).toBe(true);
});
