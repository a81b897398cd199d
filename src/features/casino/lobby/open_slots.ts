import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';

/** The casino's main tab, with this category in front. */
export async function openSlots(categoryId = ''): Promise<void> {
  if (!(await MainNavigator.leaveAll())) return;
  NavigationValueNotifier.setValue('casinoTabBarIndex', { key: categoryId });
  MainTabsService.changeTab('casino');
}
