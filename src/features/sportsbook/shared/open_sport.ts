import { MainAnalytic } from '@/core/analytic/main_analytic';
import { MainNavigator } from '@/navigation/main_navigator';
import { type MainTab, MainTabsService } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';

/** The edition has either one tab for both sides of the line, or one for each. */
function openSide(index: 0 | 1, tab: MainTab): void {
  NavigationValueNotifier.setValue('sportIndex', { index });
  MainNavigator.popUntil();
  MainTabsService.changeTab(MainTabsService.existsInBottomNav(tab) ? tab : 'sport');
}

export function openLive(sportId?: number): void {
  if (sportId !== undefined) NavigationValueNotifier.setValue('livePageIndex', { id: sportId });
  openSide(0, 'live');
}

/** `filter`: the name of a time filter, such as "Today". */
export function openPrematch(filter?: string): void {
  if (filter) NavigationValueNotifier.setValue('prematchTimeFilterIndex', { key: filter });
  openSide(1, 'prematch');
}

export function openSearch(): unknown {
  MainAnalytic.searchOpen();
  return MainNavigator.push('SearchPage');
}

/** All games of a competition, of which hardly more is known than its number. */
export const openCompetition = (competition: { id: number; name?: string; regionAlias?: string }): void =>
  void MainNavigator.push('LeaguePage', {
    id: competition.id,
    name: competition.name ?? '',
    sport: '',
    region: competition.regionAlias ?? '',
    regionAlias: competition.regionAlias ?? '',
    leaguePageType: 'sport',
    subGames: 'competition',
    sportId: 0,
    regionId: 0,
    seconds: 0,
  });
