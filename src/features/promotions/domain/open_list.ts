import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { pageStack } from '@/navigation/page_stack';

/** Goes back to the list that is open: a second one would share its tabs, and take its place among them away. */
export async function openList(): Promise<void> {
  if (MainTabsService.existsInBottomNav('promotions')) {
    if (await MainNavigator.leaveAll()) MainTabsService.changeTab('promotions');
    return;
  }
  // Not past what the player is in the midst of.
  const isOpen = !pageStack.hasUnsaved && MainNavigator.backTo('Promotions', () => true);
  if (!isOpen) await MainNavigator.push('Promotions');
}
