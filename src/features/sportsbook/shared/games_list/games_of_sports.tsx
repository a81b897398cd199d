import { type ComponentType, type ReactNode, useLayoutEffect, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import { useNotifier, useProvider } from '@/components/use_provider';
import { QuickBetRow } from '@/features/coupon/shared/quick_bet_row';
import { PrimaryScrollHandlerProvider } from '@/navigation/bars/primary_scroll_handler_provider';
import { useIsMainTab } from '@/navigation/route_context';
import type { SportsProvider } from '../games_by_sport_provider';
import { SportLabel } from '../sport_tabs/sport_label';
import { SportTabStrip } from '../sport_tabs/sport_tab_strip';
import { SportTabsSkeleton } from '../sport_tabs/sport_tabs_skeleton';
import { useShownTabs } from '../sport_tabs/use_shared_sport';
import type { SportHeadMarketActionBarProps } from '../widgets/sport_head_market_action_bar';
import { GamesList } from './games_list';
import styles from './games_of_sports.module.css';

export interface GamesOfSportsProps {
  provider: SportsProvider;
  /** The games: `<StickySections>` for all there are, `<GameSections>` for a few. */
  children: ReactNode;
  /** `SportHeadMarketActionBar`, where the player may choose which market the cards show. */
  ActionBar?: ComponentType<SportHeadMarketActionBarProps>;
  /** Where other screens can choose the sport too: see `useSharedSport`. */
  onSport?: (sportId: number) => void;
  /** Part of a longer page: nothing sticks to the top. */
  isBlock?: boolean;
  skeletonCount?: number;
  empty?: ReactNode;
  /** What is said when the games didn't come. */
  error?: string;
}

/** A strip of sports, the choice of a market, and the games of the selected sport. */
export function GamesOfSports({
  provider,
  children,
  ActionBar,
  onSport = provider.changeSport,
  isBlock = false,
  skeletonCount,
  empty,
  error,
}: GamesOfSportsProps) {
  const tabs = useShownTabs(provider);
  const pinnedIds = useNotifier(provider, ({ pinned }) => pinned?.ids);
  const selectedId = useNotifier(provider, ({ selectedSportId }) => selectedSportId);
  const isLoading = useNotifier(provider, ({ sportsStatus }) => sportsStatus === 'loading');
  const hasMarkets = useNotifier(provider.headMarket, ({ isVisible }) => isVisible);
  // In a page over the main tabs nobody follows the scrolling: a bar that is hidden there would never come back.
  const isMainTab = useIsMainTab();
  const isBarHidden = useProvider(
    PrimaryScrollHandlerProvider,
    ({ hideVisibility }) => isMainTab && !isBlock && hideVisibility === 'hidden',
  );
  // A block is one of many on its page: whoever reads another isn't taken back when its sport ends.
  const top = useListTop(isBlock ? undefined : selectedId);
  const hasBar = ActionBar && hasMarkets;
  const hasSports = isLoading || tabs.length > 0;

  return (
    <>
      {hasSports && !isBlock && <QuickBetRow />}
      <div ref={top} className={styles.view}>
        <div className={styles.list} data-block={isBlock} data-bar-hidden={isBarHidden || !hasBar}>
          {hasSports && (
            <div className={styles.head}>
              <div className={styles.strip}>
                {tabs.length === 0 ? (
                  <SportTabsSkeleton />
                ) : (
                  <SportTabStrip
                    tabs={tabs}
                    selectedId={selectedId}
                    onTap={onSport}
                    pinnedIds={pinnedIds}
                    onPinTap={provider.pinned?.setPinSport}
                  />
                )}
              </div>
              {hasBar && (
                <div className={styles.bar} inert={isBarHidden}>
                  <ActionBar headMarket={provider.headMarket}>
                    <SportLabel tab={tabs.find(({ sportId }) => sportId === selectedId)} />
                  </ActionBar>
                </div>
              )}
            </div>
          )}
          <GamesList
            provider={provider}
            skeletonCount={skeletonCount}
            isBlock={isBlock}
            empty={empty}
            error={error}
          >
            {children}
          </GamesList>
        </div>
      </div>
    </>
  );
}

/**
 * Another sport is shown from its first game on, however far the player was in the last one. It may have taken the place
 * of one that has just ended.
 */
export function useListTop(sportId: number | string | undefined) {
  const view = useRef<HTMLDivElement>(null);
  const last = useRef(sportId);
  useLayoutEffect(() => {
    const hasChanged = last.current !== undefined && last.current !== sportId;
    last.current = sportId;
    if (!view.current || !hasChanged) return;
    const scroller = scrollParent(view.current);
    if (!scroller) return;
    const { top } = view.current.getBoundingClientRect();
    // The page's bar stands there.
    const margin = Number.parseFloat(getComputedStyle(view.current).scrollMarginTop) || 0;
    const distance = top - scroller.getBoundingClientRect().top - margin;
    if (distance < 0) scroller.scrollTop += distance;
  }, [sportId]);
  return view;
}
