/*
 * Puts a short list of live games into a longer page, below a header that leads to the live page.
 * It creates a provider with its own limits, and `LiveV2` draws the games below it with
 * `GameSections`.
 */
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { Provide } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { LiveV2, type LiveV2Props } from '../presentation/live/live_v2';
import { LiveGamesProvider, newLiveGames } from '../presentation/live_games_provider';
import styles from './basic_live_games.module.css';
import { GameSections } from './games_list/game_sections';
import { openLive } from './open_sport';

interface BasicLiveGamesProps extends Pick<LiveV2Props, 'ActionBar'> {
  /**
   * Without a default, unlike the limit of games: left out, it reaches `newLiveGames` as
   * undefined.
   */
  sportsLimit?: number;
  /**
   * Also the number of skeletons, so 5 of them by default.
   */
  gamesLimit?: number;
  showHeader?: boolean;
}

/** A few live games as part of a longer page, with the way to all of them. */
export function BasicLiveGames({
  sportsLimit,
  gamesLimit = 5,
  ActionBar,
  showHeader = true,
}: BasicLiveGamesProps) {
  const tr = useTr();
  // The header lies outside of `Provide` and takes the sport from the shared `liveIndex` instead.
  // It is read at the tap, so the link follows the latest choice.
  return (
    <section>
      {showHeader && (
        <div className={styles.title}>
          <SeeAllWidget
            title={tr('LIVE_GAMES')}
            onTap={() => openLive(NavigationValueNotifier.liveIndex.value.id)}
          />
        </div>
      )}
      <Provide
        type={LiveGamesProvider}
        create={() => newLiveGames({ sportLimit: sportsLimit, gameLimit: gamesLimit })}
      >
        <LiveV2
          navigationType="liveIndex"
          Games={GameSections}
          skeletonCount={gamesLimit}
          ActionBar={ActionBar}
          isBlock
        />
      </Provide>
    </section>
  );
}
