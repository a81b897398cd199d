import { MainAnalytic } from '@/core/analytic/main_analytic';
import { MainNavigator } from '@/navigation/main_navigator';
import { type MainTab, MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { WHOLE_COMPETITION } from '../domain/league_props';
import { TABS_OF_SIDES } from './tabs_of_sides';

/**
 * The edition has either one tab for both sides of the line, or one for each. What the partner puts beside the matches
 * may have been looked at last.
 */
async function openSide(index: 0 | 1, tab: MainTab, choose: () => void): Promise<void> {
  if (!(await MainNavigator.leaveAll())) return;
  choose();
  const side = index === 0 ? 'live' : 'pre_match';
  NavigationValueNotifier.setValue(TABS_OF_SIDES[side], { key: side });
  NavigationValueNotifier.setValue('sportIndex', { index });
  MainTabsService.changeTab(MainTabsService.existsInBottomNav(tab) ? tab : 'sport');
}

export const openLive = (sportId?: number): Promise<void> =>
  openSide(0, 'live', () => {
    if (sportId !== undefined) NavigationValueNotifier.setValue('livePageIndex', { id: sportId });
  });

/** `filter`: the name of a time filter, such as "Today". Highlights alone know no sports. */
export const openPrematch = (filter?: string, sportId?: number): Promise<void> =>
  openSide(1, 'prematch', () => {
    if (sportId !== undefined) NavigationValueNotifier.setValue('prematchIndex', { id: sportId });
    if (filter) NavigationValueNotifier.setValue('prematchTimeFilterIndex', { key: filter });
  });

export function openSearch(): unknown {
  MainAnalytic.searchOpen();
  return MainNavigator.push('SearchPage');
}

interface KnownOfCompetition {
  id: number;
  name?: string;
  /** Older links have the region's number here. */
  regionAlias?: string;
}

/** Opens all games of a competition, of which hardly more is known than its number. */
export function openCompetition({ id, name = '', regionAlias = '' }: KnownOfCompetition): void {
  const region = /^\d*$/.test(regionAlias) ? '' : regionAlias;
  void MainNavigator.push('LeaguePage', { ...WHOLE_COMPETITION, id, name, region, regionAlias: region });
}
