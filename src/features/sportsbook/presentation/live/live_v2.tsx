import type { ComponentType } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import {
  NavigationValueNotifier,
  type NavigationValueNotifierType,
} from '@/navigation/navigation_value_notifier';
import { EmptyGameList } from '../../shared/games_list/empty_game_list';
import { GamesOfSports, type GamesOfSportsProps } from '../../shared/games_list/games_of_sports';
import type { GamesProvider } from '../../shared/games_provider';
import { openPrematch } from '../../shared/open_sport';
import { useSharedSport } from '../../shared/sport_tabs/use_shared_sport';
import { LiveGamesProvider } from '../live_games_provider';
import styles from './live_v2.module.css';

export interface LiveV2Props extends Pick<GamesOfSportsProps, 'ActionBar' | 'isBlock' | 'skeletonCount'> {
  /** Shows the games. Given by the page, so that one with a few games loads nothing that only long lists need. */
  Games: ComponentType<{ provider: GamesProvider }>;
  /** Where the chosen sport is kept, and where other screens choose it. */
  navigationType: NavigationValueNotifierType;
}

/** The sports that are played now over the live games of one of them. Needs a `LiveGamesProvider` around it. */
export function LiveV2({ navigationType, Games, ActionBar, ...list }: LiveV2Props) {
  const provider = useProviderItself(LiveGamesProvider);
  const choose = useSharedSport(provider, navigationType);
  const tr = useTr();
  const { sportType } = provider;
  const openComing = () => {
    const { selectedSportId: id } = provider;
    if (sportType === 'sport') return openPrematch('All', id);
    NavigationValueNotifier.setValue('ePrematchIndex', { id });
    NavigationValueNotifier.setValue('eSportIndex', { index: 1 });
  };
  return (
    <div className={styles.live}>
      <GamesOfSports
        {...list}
        provider={provider}
        onSport={choose}
        ActionBar={sportType === 'sport' ? ActionBar : undefined}
        empty={
          list.isBlock ? undefined : (
            <EmptyGameList>
              <NorvoButton text={tr('SPORT.EMPTY_LIST_GAME.BUTTON')} onTap={openComing} />
            </EmptyGameList>
          )
        }
      >
        <Games provider={provider} />
      </GamesOfSports>
    </div>
  );
}
