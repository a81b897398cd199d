import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './banner.module.css';

/** As high as a banner with the prices of its match. */
export const BannersSkeleton = () => (
  <div className={styles.waiting}>
    <SkeletonArea>
      <SkeletonBlock height="calc(var(--banner) * 180 / 366 + 56px)" radius={16} />
    </SkeletonArea>
  </div>
);
