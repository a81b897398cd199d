import { SeeAllWidget } from '@/components/common/see_all_widget';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useTr } from '@/components/use_tr';
import { GamesSkeleton } from '@/features/sportsbook/shared/games_list/games_skeleton';
import { openLive } from '@/features/sportsbook/shared/open_sport';
import { SportTabsSkeleton } from '@/features/sportsbook/shared/sport_tabs/sport_tabs_skeleton';
import { StoriesSkeleton } from '../stories/stories_skeleton';
import styles from './home_page.module.css';

/** What most partners begin with, until the page is known. */
export const HomeSkeleton = () => (
  <div className={styles.waiting}>
    <StoriesSkeleton />
    <SkeletonArea className={styles.banner}>
      <SkeletonBlock height={236} radius={16} />
    </SkeletonArea>
    <section>
      <div className={styles.title}>
        <SeeAllWidget title={useTr()('LIVE_GAMES')} onTap={() => openLive()} />
      </div>
      <SportTabsSkeleton />
      <GamesSkeleton count={2} />
    </section>
  </div>
);
