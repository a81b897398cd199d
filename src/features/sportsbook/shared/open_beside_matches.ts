import { locator } from '@/core/locator';
import { MenuPageProvider } from '@/features/menu/shared/menu_page_provider';
import { getSportMenuChildren, type MenuSportEnum } from '@/features/menu/shared/sport_menu';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { TABS_OF_SIDES } from './tabs_of_sides';

/**
 * Opens what the partner's menu has beside the matches of a side, such as "results" under "live". False where the edition
 * has no page for both sides, or the menu no such tab.
 */
export function openBesideMatches(tab: MenuSportEnum, side = ''): boolean {
  if ((side !== 'live' && side !== 'pre_match') || !MainTabsService.existsInBottomNav('sport')) return false;
  if (!getSportMenuChildren(locator.get(MenuPageProvider).headerMenuItems, side).includes(tab)) return false;
  void MainNavigator.leaveAll().then((hasLeft) => {
    if (!hasLeft) return;
    NavigationValueNotifier.setValue(TABS_OF_SIDES[side], { key: tab });
    NavigationValueNotifier.setValue('sportIndex', { index: side === 'live' ? 0 : 1 });
    MainTabsService.changeTab('sport');
  });
  return true;
}
