import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './games_skeleton.module.css';

const Card = () => (
  <div className={styles.card}>
    <SkeletonBlock width={96} height={12} />
    <SkeletonBlock width={180} height={14} />
    <SkeletonBlock width={148} height={14} />
    <div className={styles.odds}>
      <SkeletonBlock height={40} radius={5} />
      <SkeletonBlock height={40} radius={5} />
      <SkeletonBlock height={40} radius={5} />
    </div>
  </div>
);

/** A section of games: header and cards have the heights of those that come. */
export const GamesSkeleton = ({ count = 6 }: { count?: number }) => (
  <SkeletonArea>
    <div className={styles.header}>
      <SkeletonBlock width={160} height={14} />
    </div>
    {Array.from({ length: count }, (_, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: all alike
      <Card key={i} />
    ))}
  </SkeletonArea>
);
