import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './sport_tab_strip.module.css';

/** As high as the strip that it stands in for. */
export const SportTabsSkeleton = () => (
  <SkeletonArea className={styles.strip}>
    {Array.from({ length: 8 }, (_, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: all alike
      <SkeletonBlock key={i} width="4.75rem" height="calc(47px + 1.5rem)" radius={6} />
    ))}
  </SkeletonArea>
);
