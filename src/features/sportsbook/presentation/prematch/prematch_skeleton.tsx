/*
 * Placeholders for the menu while it loads. The bars differ in width so that they look like names,
 * by a formula that gives the same widths on each render: row 0 has 120, row 1 has 157 and row 2
 * has 134, as 74 % 60 is 14.
 */
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { SportTabsSkeleton } from '../../shared/sport_tabs/sport_tabs_skeleton';
import styles from './prematch_skeleton.module.css';

/** Regions, each as high as those that come. */
export const RegionsSkeleton = () => (
  <SkeletonArea>
    {Array.from({ length: 12 }, (_, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: all alike
      <div key={i} className={styles.row}>
        <SkeletonBlock width={20} height={20} radius={10} />
        <SkeletonBlock width={120 + ((i * 37) % 60)} height={14} />
      </div>
    ))}
  </SkeletonArea>
);

/**
 * Adds the strip of sports, which the page of a single sport does without.
 */
export const PrematchSkeleton = () => (
  <>
    <SportTabsSkeleton />
    <RegionsSkeleton />
  </>
);
