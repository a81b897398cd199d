/*
 * Checks which tabs the bottom bar gets from the config, where a change of tab leads, and how the
 * inner bars keep and find a place. What isn't in the bar ends on `pageStack`, so that is looked
 * at too. Config, stack and notifiers are shared by the tests, since the modules aren't loaded
 * anew between them.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { Config } from '@/core/config/config';
import { MainTabsService } from './main_tabs';
import { NavigationValueNotifier, TabNavigationIndexModel } from './navigation_value_notifier';
import { pageStack } from './page_stack';

describe('MainTabsService', () => {
  afterEach(() => {
    Config.updateConfig({});
    MainTabsService.changeTab('home');
    pageStack.closeAll();
  });

  it('has the tabs that the edition names and whose product it offers', () => {
    // `Casino` falls with its product, `top` is no tab, and `LIVE` is `live` again: two are left.
    Config.updateConfig({
      options: { main_tabs: ['Casino', 'live', 'top', 'home', 'LIVE'] },
      casino: { enabled: false },
    });
    MainTabsService.initPages();
    expect(MainTabsService.tabs).toEqual(['live', 'home']);
    expect(MainTabsService.getCurrentTabIndex()).toBe(1);
    Config.updateConfig({ sport: { enabled: false } });
    MainTabsService.initPages();
    expect(MainTabsService.tabs).toEqual(['home', 'casino', 'menu']);
  });

  it('opens what is not in the bar as a page of its own', () => {
    MainTabsService.tabs = ['home', 'live'];
    pageStack.mount();
    MainTabsService.changeTab('live');
    MainTabsService.changeTab('casino');
    expect(MainTabsService.currentTab).toBe('live');
    expect(pageStack.top?.name).toBe('CasinoPage');
    MainTabsService.changeTabByIndex(7);
    expect(MainTabsService.currentTab).toBe('live');
    // Without a home tab, `home` closes what is open and leads to the first tab. No guard stands,
    // so all of it happens before `changeTab` returns.
    MainTabsService.tabs = ['menu', 'live'];
    MainTabsService.changeTab('home');
    expect([MainTabsService.currentTab, pageStack.top]).toEqual(['menu', undefined]);
  });
});

// The number is how often listeners hear of it. `livePageIndex` tells even the same place again;
// `prematchTimeFilterIndex` ignores the index, so 1 to 2 under `Today` is silent.
it.each([
  ['liveIndex', { index: 1 }, { index: 1 }, 0],
  ['liveIndex', { index: 1 }, { index: 2 }, 1],
  ['promotionsScreenIndex', {}, { id: 7 }, 1],
  ['liveIndex', { key: 'Soccer' }, { key: 'Tennis' }, 1],
  ['prematchTimeFilterIndex', { index: 1, key: 'Today' }, { index: 2, key: 'Today' }, 0],
  ['livePageIndex', { key: 'acme' }, { key: 'acme' }, 1],
] as const)('%s at %j hears of %j %i times', (type, before, wanted, times) => {
  NavigationValueNotifier.setValue(type, before);
  const { version } = NavigationValueNotifier[type];
  NavigationValueNotifier.setValue(type, wanted);
  expect(NavigationValueNotifier[type].version - version).toBe(times);
});

// Index 9 is cut to the last position, 2. An id goes before the index: 6 is nowhere, so it gives 0
// and not 2. Without items it is −1.
it.each([
  [{}, 0],
  [{ index: 9 }, 2],
  [{ index: 2, id: 5 }, 1],
  [{ index: 2, id: 6 }, 0],
  [{ key: 'c' }, 2],
])('finds %j at %i', (model, position) => {
  const items = [4, 5, 6].map((id, index) => ({ id: id === 6 ? undefined : id, key: 'abc'[index] }));
  const find = (among: typeof items) =>
    TabNavigationIndexModel.tabIndex(
      model,
      ({ id }) => id,
      ({ key }) => key,
      among,
    );
  expect(find(items)).toBe(position);
  expect(find([])).toBe(-1);
});
