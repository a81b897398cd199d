/*
 * Shows the promoted games under tabs of sports, a few for each sport. The outer component creates
 * the provider with that limit; the inner one reads tabs and status from it, and hands the same
 * provider to the tabs and to the list, so that a chosen sport reaches both.
 */
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { GameSections } from '../../shared/games_list/game_sections';
import { GamesOfSports } from '../../shared/games_list/games_of_sports';
import { useReloadedSport } from '../../shared/sport_tabs/use_reloaded_sport';
import styles from '../blocks/blocks.module.css';
import { newPopularMatches, PopularMatchesProvider } from './popular_matches_provider';

interface PopularMatchesWidgetProps {
  /** How many games of each sport are shown. */
  limit: number;
  /**
   * Also decides what happens without games: with the header the whole section goes away, without
   * it the list stays and can say that it is empty.
   */
  showHeader?: boolean;
}

/** A few of the games that the partner promotes, sport by sport. */
export const PopularMatchesWidget = ({ limit, showHeader = true }: PopularMatchesWidgetProps) => (
  <Provide type={PopularMatchesProvider} create={() => newPopularMatches(limit)}>
    <PopularMatches showHeader={showHeader} />
  </Provide>
);

function PopularMatches({ showHeader }: { showHeader: boolean }) {
  const tr = useTr();
  const provider = useProviderItself(PopularMatchesProvider);
  const tabs = useProvider(PopularMatchesProvider, (popular) => popular.tabs);
  const choose = useReloadedSport(provider, 'popular');
  // Having no tabs is not enough to hide the section, as there may be none before the games have
  // come; hiding it then would also take away the grey places.
  const isLoaded = useProvider(PopularMatchesProvider, ({ status }) => status === 'loaded');
  // Under a tab that the player has chosen, the list says that it is empty.
  if (showHeader && isLoaded && tabs.length === 0) return null;
  // The tap handler reads `selectedSportId` when it is tapped, so the full page opens on the sport
  // chosen at that moment.
  return (
    <section>
      {showHeader && (
        <div className={styles.title}>
          <SeeAllWidget
            title={tr('SPORT.PRE_MATCH.HIGHLIGHTS.POPULAR_MATCHES.TITLE')}
            onTap={() =>
              MainNavigator.push('PopularMatchesGamesListPage', { sportId: provider.selectedSportId })
            }
          />
        </div>
      )}
      <GamesOfSports provider={provider} onSport={choose} skeletonCount={3} isBlock>
        <GameSections provider={provider} />
      </GamesOfSports>
    </section>
  );
}
