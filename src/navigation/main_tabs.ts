import type { ProductType } from '@/account/wallets';
import type { IconName } from '@/components/icons/icon';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { Config, type MainTabName } from '@/core/config/config';
import { type BackGuard, BackGuards } from './back_guards';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { push } from './open_page';
import { pageStack } from './page_stack';
import type { PageName } from './pages';

export type MainTab = MainTabName;

interface MainTabLook {
  /** Key of its text. */
  title: string;
  icon: IconName;
  page: PageName;
  product?: ProductType;
}

const title = (name: string) => `MAIN_BOTTOM_NAVIGATION_BAR.TABS.${name}`;

export const MAIN_TABS: Readonly<Record<MainTab, MainTabLook>> = {
  home: { title: title('HOME'), icon: 'home', page: 'HomePage' },
  live: { title: title('LIVE'), icon: 'live', page: 'LivePage', product: 'sport' },
  live_casino: {
    title: 'CASINO.TABS.LIVE_CASINO',
    icon: 'liveCasino',
    page: 'CasinoLivePage',
    product: 'casino',
  },
  prematch: { title: title('PREMATCH'), icon: 'prematch', page: 'PrematchPage', product: 'sport' },
  sport: { title: title('GAME'), icon: 'sport', page: 'SportPage', product: 'sport' },
  poker: {
    title: title('POKER'),
    icon: 'poker',
    page: 'PokerPage',
    product: 'casino',
  },
  casino: { title: title('CASINO'), icon: 'casino', page: 'CasinoPage', product: 'casino' },
  racing: {
    title: title('RACING'),
    icon: 'racing',
    page: 'RacingPage',
    product: 'sport',
  },
  games: {
    title: title('GAMES'),
    icon: 'games',
    page: 'Games',
    product: 'casino',
  },
  promotions: {
    title: title('PROMOTIONS'),
    icon: 'promotions',
    page: 'Promotions',
  },
  bet_history: {
    title: title('BET_HISTORY'),
    icon: 'betHistory',
    page: 'BetHistoryPage',
    product: 'sport',
  },
  menu: { title: title('MENU'), icon: 'menu', page: 'MenuPage' },
};

/** The tabs of editions that name none. */
const USUAL_TABS: readonly MainTab[] = ['home', 'live', 'prematch', 'casino', 'bet_history', 'menu'];

const { appIndex } = NavigationValueNotifier;

/** The tabs of the bottom bar, as the edition names them, and the one that is open. */
export const MainTabsService = {
  tabs: ['home'] as readonly MainTab[],

  /** Asked before the player leaves a tab for another. A guard stands here only while there is something to lose. */
  guards: new BackGuards(),

  /** Guards of what stands in one tab: asked only when the player leaves that one. */
  guardsOf: (tab: MainTab) => ({
    add: (guard: BackGuard) =>
      MainTabsService.guards.add((isAway) => appIndex.value !== tab || guard(isAway)),
  }),

  initPages(): void {
    const isOffered = (tab: MainTab) => {
      const { product } = MAIN_TABS[tab];
      return !product || Config.hasProduct(product);
    };
    const shown = [...new Set(Config.mainTabs)].filter(isOffered);
    // Without any tab there is no way to anything.
    MainTabsService.tabs = shown.length > 0 ? shown : USUAL_TABS.filter(isOffered);
  },

  get currentTab(): MainTab {
    return appIndex.value;
  },

  /** Where going back ends. An edition may do without the home tab. */
  get homeTab(): MainTab {
    const { tabs } = MainTabsService;
    return tabs.includes('home') ? 'home' : (tabs[0] ?? 'home');
  },

  getCurrentTabIndex: (): number => MainTabsService.tabs.indexOf(appIndex.value),

  existsInBottomNav: (tab: MainTab): boolean => MainTabsService.tabs.includes(tab),

  /**
   * Opens something from the bar at the top, unless the open tab holds the player: they may be editing a bet there.
   */
  async leaveOver(open: () => unknown): Promise<void> {
    const { guards } = MainTabsService;
    if (guards.isEmpty || (await guards.allow())) open();
  },

  /** Opens a tab, unless a guard refuses: the player may have something to lose. Answers whether it is open. */
  async leaveFor(tab: MainTab): Promise<boolean> {
    const { guards } = MainTabsService;
    if (tab !== appIndex.value && !guards.isEmpty && !(await guards.allow())) return false;
    // The reports take the second tab for that of sports, whatever the partner has put there.
    if (tab !== appIndex.value && MainTabsService.tabs.indexOf(tab) === 1) MainAnalytic.sportView();
    appIndex.value = tab;
    return true;
  },

  /** A tab that the edition leaves out opens as a page of its own. In place of home, the first tab opens. */
  changeTab(tab: MainTab): void {
    if (MainTabsService.existsInBottomNav(tab)) void MainTabsService.leaveFor(tab);
    else if (tab === 'home') {
      pageStack.closeAll();
      void MainTabsService.leaveFor(MainTabsService.homeTab);
    } else void push(MAIN_TABS[tab].page);
  },

  changeTabByIndex(position: number): void {
    const tab = MainTabsService.tabs[position];
    if (tab) void MainTabsService.leaveFor(tab);
  },
};
