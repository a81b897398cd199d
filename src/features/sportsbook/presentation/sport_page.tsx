/*
 * Draws the live and the coming games of a line as two sides of one page, with the open side held
 * in `NavigationValueNotifier` and not in the component. Both pages render `Sport`, and the one
 * for esports first wraps it in games and leagues providers made for that line. A tap on the
 * floating tab bar writes the notifier, its change comes back through `useNotifier`, and that
 * opens the other `Side` and tells the filter.
 */
import { type ReactNode, useEffect, useMemo } from 'react';
import { Provide, useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BetModeBar, CouponProviderWidget, useHasBar } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MenuPageProvider } from '@/features/menu/shared/menu_page_provider';
import { getSportMenuChildren } from '@/features/menu/shared/sport_menu';
import type { SportType } from '@/line/sport_model';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { FloatTabBar } from '@/navigation/bars/float_tab_bar';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { Page } from '@/navigation/page/page';
import { StickySections } from '../shared/games_list/sticky_sections';
import { openSearch } from '../shared/open_sport';
import { SportHeadMarketActionBar } from '../shared/widgets/sport_head_market_action_bar';
import { BetHistoryButton } from './bet_history_button';
import { FilterSportProvider } from './filter_sport_provider';
import { LiveV2 } from './live/live_v2';
import { LiveGamesProvider, newLiveGames } from './live_games_provider';
import { Prematch } from './prematch/prematch';
import { newPrematchLeagues, PrematchLeagueProvider } from './prematch_league_provider';
import styles from './sport_page.module.css';
import { Side, Sides, SportTabs } from './sport_tabs';

/**
 * The notifiers of each line: `side` keeps the open side, and `liveSport` is handed on to the live
 * list. Sports and esports have keys of their own, so changing sides in one leaves the other where
 * it was. `as const` keeps the names as literals, which lets them index `NavigationValueNotifier`
 * with exact types.
 */
const SIDES = {
  sport: { side: 'sportIndex', liveSport: 'livePageIndex' },
  eSport: { side: 'eSportIndex', liveSport: 'eLivePageIndex' },
} as const;

/** Live and coming games in one page, for editions that have one tab for both. */
export const SportPage = () => <Sport type="sport" appBar={<PrimaryAppBar onSearchClick={openSearch} />} />;

/** Live and coming games of esports, which have a line of their own. */
export const ESportPage = () => (
  <Provide type={LiveGamesProvider} create={() => newLiveGames({ sportType: 'eSport' })}>
    <Provide type={PrematchLeagueProvider} create={() => newPrematchLeagues('eSport')}>
      <Sport type="eSport" appBar={<MainAppBar title={useTr()('SPORT.ESPORT.TITLE')} showBalance />} />
    </Provide>
  </Provide>
);

function Sport({ type, appBar }: { type: SportType; appBar: ReactNode }) {
  const tr = useTr();
  const { side: sideType, liveSport } = SIDES[type];
  // 0 is live and 1 is coming: the titles, the counters and both `isOpen` checks rely on this
  // order. Until an index is set, the page opens on live.
  const side = useNotifier(NavigationValueNotifier[sideType], ({ value }) => value.index ?? 0);
  const liveCount = useProvider(LiveGamesProvider, ({ totalGamesCount }) => totalGamesCount);
  const menu = useProvider(MenuPageProvider, ({ headerMenuItems }) => headerMenuItems);
  const isMenuLoading = useProvider(MenuPageProvider, ({ status }) => status === 'loading');
  // Esports have matches alone.
  const [liveTabs, prematchTabs] = useMemo(() => {
    const ofSport = type === 'sport' ? menu : [];
    return [getSportMenuChildren(ofSport, 'live'), getSportMenuChildren(ofSport, 'pre_match')] as const;
  }, [menu, type]);
  // Esports take no tabs from the menu, so a menu that is still loading holds back only the page
  // of sports.
  const isWaiting = type === 'sport' && isMenuLoading;
  const hasBar = useHasBar();
  const filter = useProviderItself(FilterSportProvider);
  // Runs on mount as well as on a change, so the filter also learns the side that the page starts
  // with. The arrow returns what `updateType` returns, and React takes that for a cleanup: it has
  // to be undefined or a function.
  useEffect(() => filter.updateType(side), [filter, side]);
  return (
    <Page
      appBar={appBar}
      floating={
        <div className={styles.float}>
          <div className={styles.row}>
            <BetHistoryButton />
            <FloatTabBar
              titles={[tr('SPORT.LIVE.TITLE'), tr('SPORT.PRE_MATCH.TITLE')]}
              counters={[liveCount, 0]}
              selectedIndex={side}
              onTap={(tab) => NavigationValueNotifier.setValue(sideType, tab)}
            />
            <CouponProviderWidget />
          </div>
          <BetModeBar />
        </div>
      }
      isFilled
    >
      <Sides isRaised={hasBar}>
        <Side isOpen={side === 0} isFilled>
          <SportTabs side="live" hasPopups={type === 'sport'} tabs={liveTabs} isWaiting={isWaiting}>
            <SportBlocker>
              <LiveV2
                navigationType={liveSport}
                Games={StickySections}
                ActionBar={SportHeadMarketActionBar}
              />
            </SportBlocker>
          </SportTabs>
        </Side>
        <Side isOpen={side === 1} isFilled>
          <SportTabs side="pre_match" hasPopups={type === 'sport'} tabs={prematchTabs} isWaiting={isWaiting}>
            <SportBlocker>
              <Prematch />
            </SportBlocker>
          </SportTabs>
        </Side>
      </Sides>
    </Page>
  );
}
