/*
 * Placeholder bars for lines still loading. Each width is also the React key, so no two may be
 * equal.
 */
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './results_pages.module.css';

export const LinesSkeleton = () => (
  <SkeletonArea>
    {[96, 84, 128, 110, 72, 140, 90, 118, 104, 80].map((width) => (
      <div key={width} className={styles.ghost}>
        <SkeletonBlock width={width} height={14} />
      </div>
    ))}
  </SkeletonArea>
);
