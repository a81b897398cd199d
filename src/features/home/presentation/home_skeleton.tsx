import { useEffect } from 'react';
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { GamesSkeleton } from '@/features/sportsbook/shared/games_list/games_skeleton';
import { openLive } from '@/features/sportsbook/shared/open_sport';
import { SportTabsSkeleton } from '@/features/sportsbook/shared/sport_tabs/sport_tabs_skeleton';
import { BannersSkeleton } from '@/navigation/banners/banners_skeleton';
import { firstBlocks } from '../first_blocks';
import { StoriesSkeleton } from '../stories/stories_skeleton';
import styles from './home_page.module.css';

/** Stands in for the home page until it is known: most partners begin with these blocks. */
export function HomeSkeleton() {
  const tr = useTr();
  // The code of these blocks comes side by side with the document that names them.
  useEffect(() => {
    void Promise.allSettled([firstBlocks.StoryWidget?.(), firstBlocks.Slider?.()]);
  }, []);
  return (
    <div className={styles.waiting}>
      <StoriesSkeleton />
      <BannersSkeleton />
      {Config.isSportEnabled && (
        <section>
          <div className={styles.title}>
            <SeeAllWidget title={tr('LIVE_GAMES')} onTap={() => openLive()} />
          </div>
          <SportTabsSkeleton />
          <GamesSkeleton count={2} />
        </section>
      )}
    </div>
  );
}
