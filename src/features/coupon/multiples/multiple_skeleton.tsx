import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './multiple_skeleton.module.css';

/** As high as most multiples. */
export const MultipleSkeleton = () => (
  <SkeletonArea className={styles.waiting}>
    <SkeletonBlock height={400} radius={12} />
  </SkeletonArea>
);
