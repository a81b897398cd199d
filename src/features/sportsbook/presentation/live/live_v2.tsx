import { type ComponentType, useEffect, useLayoutEffect, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import { useNotifier, useProvider } from '@/components/use_provider';
import { PrimaryScrollHandlerProvider } from '@/navigation/bars/primary_scroll_handler_provider';
import type { NavigationValueNotifierType } from '@/navigation/navigation_value_notifier';
import { GamesList } from '../../shared/games_list/games_list';
import type { GamesProvider } from '../../shared/games_provider';
import { SportLabel } from '../../shared/sport_tabs/sport_label';
import { SportTabStrip } from '../../shared/sport_tabs/sport_tab_strip';
import { SportTabsSkeleton } from '../../shared/sport_tabs/sport_tabs_skeleton';
import { useChosenSport } from '../../shared/sport_tabs/use_chosen_sport';
import type { SportHeadMarketActionBarProps } from '../../shared/widgets/sport_head_market_action_bar';
import { LiveGamesProvider } from '../live_games_provider';
import styles from './live_v2.module.css';

export interface LiveV2Props {
  /** Where the chosen sport is kept, and chosen from elsewhere. */
  navigationType: NavigationValueNotifierType;
  /** Shows the games. A page of a few brings nothing that only long lists need. */
  Games: ComponentType<{ provider: GamesProvider }>;
  /** Part of a longer page: nothing sticks to the top. */
  isBlock?: boolean;
  /** Has the player choose which market the cards show. */
  ActionBar?: ComponentType<SportHeadMarketActionBarProps>;
  skeletonCount?: number;
}

/** The sports that are played now over the live games of one of them. Needs a `LiveGamesProvider` around it. */
export function LiveV2({ navigationType, Games, isBlock = false, ActionBar, skeletonCount }: LiveV2Props) {
  const provider = useProvider(LiveGamesProvider, (games) => games);
  const tabs = useProvider(LiveGamesProvider, (games) => games.tabs);
  const pinnedIds = useProvider(LiveGamesProvider, ({ pinned }) => pinned.ids);
  const isBarHidden = useProvider(
    PrimaryScrollHandlerProvider,
    ({ hideVisibility }) => !isBlock && hideVisibility === 'hidden',
  );
  const shown = provider.pinned.first(tabs, ({ sportId }) => sportId);
  const [chosenId, choose] = useChosenSport(navigationType, tabs, shown);
  // The provider moves on by itself when a sport ends, also while this view hears nothing.
  const selectedId = useProvider(LiveGamesProvider, ({ selectedSportId }) => selectedSportId);
  useEffect(() => {
    if (chosenId !== undefined && chosenId !== selectedId) provider.changeSport(chosenId);
  }, [provider, chosenId, selectedId]);
  const top = useListTop(chosenId);

  const isLoading = useProvider(LiveGamesProvider, ({ sportsStatus }) => sportsStatus === 'loading');
  const hasMarkets = useNotifier(provider.headMarket, ({ isVisible }) => isVisible);
  const hasBar = provider.sportType === 'sport' && ActionBar && hasMarkets;

  return (
    <div ref={top} className={styles.view} data-bar-hidden={isBarHidden || !hasBar}>
      {(isLoading || tabs.length > 0) && (
        <div className={isBlock ? undefined : styles.head}>
          <div className={styles.strip}>
            {tabs.length === 0 ? (
              <SportTabsSkeleton />
            ) : (
              <SportTabStrip
                tabs={shown}
                selectedId={chosenId}
                onTap={choose}
                pinnedIds={pinnedIds}
                onPinTap={provider.pinned.setPinSport}
              />
            )}
          </div>
          {hasBar && (
            <div className={styles.bar} inert={isBarHidden}>
              <ActionBar headMarket={provider.headMarket}>
                <SportLabel tab={tabs.find(({ sportId }) => sportId === chosenId)} />
              </ActionBar>
            </div>
          )}
        </div>
      )}
      <GamesList provider={provider} skeletonCount={skeletonCount} isBlock={isBlock}>
        <Games provider={provider} />
      </GamesList>
    </div>
  );
}

/** Another sport is shown from its first game on, however far the player was in the last one. */
function useListTop(sportId: number | undefined) {
  const view = useRef<HTMLDivElement>(null);
  const last = useRef(sportId);
  useLayoutEffect(() => {
    const hasChanged = last.current !== undefined && last.current !== sportId;
    last.current = sportId;
    const scroller = view.current && hasChanged ? scrollParent(view.current) : null;
    if (!view.current || !scroller) return;
    const distance = view.current.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    if (distance < 0) scroller.scrollTop += distance;
  }, [sportId]);
  return view;
}
