import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { pageStack } from '@/navigation/page_stack';

/**
 * Opens the list of promotions, or goes back to the one that is open: the tab in front is the same for all lists,
 * and a second one would reset it as it closes.
 */
export async function openList(): Promise<void> {
  if (MainTabsService.existsInBottomNav('promotions')) {
    if (await MainNavigator.leaveAll()) MainTabsService.changeTab('promotions');
    return;
  }
  // Pages with something unsaved stay: the list then opens above them.
  const isOpen = !pageStack.hasUnsaved && MainNavigator.backTo('Promotions', () => true);
  if (!isOpen) await MainNavigator.push('Promotions');
}
