import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './stories_block.module.css';

/** Rings, with as much room as the strip will take. */
export const StoriesSkeleton = (view: object) => (
  <SkeletonArea className={styles.strip} {...view}>
    {[0, 1, 2, 3, 4].map((i) => (
      <span key={i} className={styles.story}>
        <SkeletonBlock width={70} height={70} radius={35} />
        <SkeletonBlock width={56} height={10} />
      </span>
    ))}
  </SkeletonArea>
);
