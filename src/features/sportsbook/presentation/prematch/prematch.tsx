/*
 * Shows the time filters and, below them, either the highlights or the menu, depending on the
 * selected filter. The menu takes its tabs, sports and status from PrematchLeagueProvider. One
 * chosen sport id drives both the strip of tabs and the view beneath, so a tap and a swipe end in
 * the same call. A tapped competition opens the league page with the time chosen here.
 */
import { useEffect } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { useProvider } from '@/components/use_provider';
import { useLanguage, useTr } from '@/components/use_tr';
import type { CompetitionModel, PrematchSportModel } from '@/line/prematch_menu';
import { MainNavigator } from '@/navigation/main_navigator';
import { getSeconds, isHighlights } from '../../domain/prematch_filter_time';
import { EmptyGameList } from '../../shared/games_list/empty_game_list';
import { SportError } from '../../shared/games_list/sport_error';
import { sportName } from '../../shared/sport_tabs/sport_name';
import { SportTabStrip } from '../../shared/sport_tabs/sport_tab_strip';
import { useChosenSport } from '../../shared/sport_tabs/use_chosen_sport';
import { PrematchLeagueProvider } from '../prematch_league_provider';
import { leagueOf } from './league_of';
import { PreMatchFilterWidget } from './pre_match_filter_widget';
import styles from './prematch.module.css';
import { PrematchHighlights } from './prematch_highlights';
import { PrematchSkeleton } from './prematch_skeleton';
import { RegionList } from './region_list';

/** The coming games: highlights, or a menu of sports, regions and competitions. */
export function Prematch() {
  const leagues = useProvider(PrematchLeagueProvider);
  // Loaded ahead, so that a competition opens as soon as it is tapped.
  useEffect(() => void import('../league_page'), []);
  return (
    <div className={styles.view}>
      <PreMatchFilterWidget />
      {isHighlights(leagues.selectedFilterTime) ? <PrematchHighlights /> : <PrematchMenu />}
    </div>
  );
}

/**
 * The hooks stand above the early returns, since React needs them in the same order on each
 * render.
 */
function PrematchMenu() {
  useLanguage();
  const leagues = useProvider(PrematchLeagueProvider);
  const { items, tabs, pinned, status, isChanging, sportType, place } = leagues;
  // Pinned sports come first. The strip and the view must both use this list: the view works with
  // positions, and another order would show the games of the wrong sport.
  const shown = pinned.first(tabs, ({ sportId }) => sportId);
  const [chosenId, choose] = useChosenSport(place, tabs, shown);

  // Error and emptiness are checked before the missing tabs. They too can come without tabs, and
  // the skeleton would then stay for good.
  if (status === 'error') return <SportError onRetry={leagues.retry} />;
  if (status === 'gameNotFound') return <EmptyGameList />;
  // Only a menu without any tabs gives way to the skeleton. While another time loads, the old menu
  // stays in place and is marked busy.
  if (tabs.length === 0) return <PrematchSkeleton />;

  // For leaving an empty sport: goes to the first tab in the player's order, pins included.
  const chooseFirst = () => choose(shown[0]?.sportId ?? 0);
  // The seconds come from the selected filter, so the league page looks as far ahead as the menu
  // did. The value 'prematch' also tells PrematchGamesProvider which list of games to use.
  const openLeague = (competition: CompetitionModel, sport: PrematchSportModel) =>
    MainNavigator.push('LeaguePage', {
      ...leagueOf(competition, sport),
      leaguePageType: sportType,
      subGames: 'prematch',
      seconds: getSeconds(leagues.selectedFilterTime),
    });
  return (
    <div className={styles.menu} aria-busy={isChanging}>
      <SportTabStrip
        tabs={shown}
        selectedId={chosenId}
        onTap={choose}
        pinnedIds={pinned.ids}
        onPinTap={pinned.setPinSport}
      />
      <div className={styles.sports}>
        <TabBarView
          tabs={shown.map(sportName)}
          index={shown.findIndex(({ sportId }) => sportId === chosenId)}
          onChanged={(index) => shown[index] && choose(shown[index].sportId)}
        >
          {shown.map(({ sportId }) => {
            // Looked up by id, because pins can put the tabs in another order than the items. A
            // sport that was only asked for by a link has an empty list of regions, and gets a
            // button to leave it.
            const sport = items.find(({ id }) => id === sportId);
            if (!sport?.regionsList.length) return <NoneOfSport key={sportId} onLeave={chooseFirst} />;
            return <RegionList key={sportId} sport={sport} onTap={openLeague} />;
          })}
        </TabBarView>
      </div>
    </div>
  );
}

/** A link has led to a sport that has no coming games. */
const NoneOfSport = ({ onLeave }: { onLeave: () => void }) => (
  <EmptyGameList>
    <NorvoButton text={useTr()('SPORT.EMPTY_LIST_GAME.BUTTON')} onTap={onLeave} />
  </EmptyGameList>
);
