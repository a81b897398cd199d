/*
 * Checks that the onboarding follows the navigation: active on the home tab, inactive under
 * another page, active again afterwards.
 */
import { expect, it, vi } from 'vitest';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { pageStack } from '@/navigation/page_stack';
import { OnboardingProvider } from './onboarding_provider';

it('is about the home page while that is in sight', () => {
  // Without a mounted stack `activePage` is null, whatever the tab.
  const unmount = pageStack.mount();
  const onboarding = new OnboardingProvider();
  const heard = vi.fn();
  onboarding.addListener(heard);
  NavigationValueNotifier.appIndex.value = MainTabsService.homeTab;
  expect(onboarding.activePage).toBe('home');
  void MainNavigator.push('MenuPage');
  // The push isn't awaited, so the change must show at once, with a single call to the listener.
  expect([onboarding.activePage, heard.mock.calls.length]).toEqual([null, 1]);
  MainNavigator.popUntil();
  expect(onboarding.activePage).toBe('home');
  onboarding.dispose();
  unmount();
});
