import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';

/** The casino's main tab, with this category in front. */
export function openSlots(categoryId = ''): void {
  NavigationValueNotifier.setValue('casinoTabBarIndex', { key: categoryId });
  MainNavigator.popUntil();
  MainTabsService.changeTab('casino');
}
