import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './bet_history.module.css';

/** Three folded cards, as high as those that come. */
export const BetsSkeleton = () => (
  <SkeletonArea className={styles.skeleton}>
    {['first', 'second', 'third'].map((card) => (
      <div key={card} className={styles.skeletonCard}>
        <SkeletonBlock width="60%" height={36} radius={10} />
        <SkeletonBlock height={12} />
        <SkeletonBlock height={12} />
        <SkeletonBlock height={20} />
      </div>
    ))}
  </SkeletonArea>
);
