/*
 * Fills the place of a list with ten grey rows, 40 high like those of the leaderboard, while its
 * data loads.
 */
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './tournament_details_page.module.css';

export const RowsSkeleton = () => (
  <SkeletonArea className={styles.prizes}>
    {Array.from({ length: 10 }, (_, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: all alike
      <SkeletonBlock key={i} height={40} radius={8} />
    ))}
  </SkeletonArea>
);
