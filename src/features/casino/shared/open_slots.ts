import { ValueNotifier } from '@/core/notifier';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';

/** Another page has asked for certain slots, and the casino has yet to bring them into sight. */
export const areSlotsAsked = new ValueNotifier(false);

/** Opens the casino's main tab: from its top, or with the games of this category in sight. */
export async function openSlots(categoryId?: string): Promise<void> {
  if (!(await MainNavigator.leaveAll())) return;
  NavigationValueNotifier.setValue('casinoTabBarIndex', { key: categoryId ?? '' });
  areSlotsAsked.value = categoryId !== undefined;
  MainTabsService.changeTab('casino');
}
