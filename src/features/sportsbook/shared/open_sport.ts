import { MainAnalytic } from '@/core/analytic/main_analytic';
import { MainNavigator } from '@/navigation/main_navigator';
import { type MainTab, MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { WHOLE_COMPETITION } from '../domain/league_props';

/** The edition has either one tab for both sides of the line, or one for each. */
async function openSide(index: 0 | 1, tab: MainTab, choose: () => void): Promise<void> {
  if (!(await MainNavigator.leaveAll())) return;
  choose();
  NavigationValueNotifier.setValue('sportIndex', { index });
  MainTabsService.changeTab(MainTabsService.existsInBottomNav(tab) ? tab : 'sport');
}

export const openLive = (sportId?: number): Promise<void> =>
  openSide(0, 'live', () => {
    if (sportId !== undefined) NavigationValueNotifier.setValue('livePageIndex', { id: sportId });
  });

/** `filter`: the name of a time filter, such as "Today". */
export const openPrematch = (filter?: string): Promise<void> =>
  openSide(1, 'prematch', () => {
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
