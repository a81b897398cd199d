/*
 * Draws grey shapes in place of a game page, or of its markets alone, while they load. Both
 * skeletons share one list of market shapes, made when the module loads; the one for the page puts
 * a board and a row of tabs above it.
 */
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './game_skeleton.module.css';

/**
 * The name is a width that also serves as the React key, so no two may be equal. At most three
 * columns can be drawn: 2 takes 'a' and 'b' from the letters below.
 */
const MARKETS = [
  { name: 96, columns: 3 },
  { name: 80, columns: 2 },
  { name: 110, columns: 3 },
  { name: 88, columns: 2 },
  { name: 120, columns: 3 },
];

const MARKET_SHAPES = MARKETS.map(({ name, columns }) => (
  <div key={name} className={styles.market}>
    <div className={styles.head}>
      <SkeletonBlock width={name} height={12} />
    </div>
    <div className={styles.row}>
      {['a', 'b', 'c'].slice(0, columns).map((column) => (
        <span key={column} className={styles.cell}>
          <SkeletonBlock width={64} height={10} />
          <SkeletonBlock width={36} height={12} />
        </span>
      ))}
    </div>
  </div>
));

/** Below the markets that a list knew, while all others are on their way. */
export const MarketsSkeleton = () => <SkeletonArea>{MARKET_SHAPES}</SkeletonArea>;

/** The page's own grid in grey, at its final heights. */
export const GameSkeleton = () => (
  <SkeletonArea className={styles.area}>
    <div className={styles.board}>
      <div className={styles.side}>
        <SkeletonBlock width={40} height={40} radius={20} />
        <SkeletonBlock width={88} height={12} />
      </div>
      <div className={styles.side}>
        <SkeletonBlock width={64} height={24} />
        <SkeletonBlock width={80} height={12} />
      </div>
      <div className={styles.side}>
        <SkeletonBlock width={40} height={40} radius={20} />
        <SkeletonBlock width={88} height={12} />
      </div>
    </div>
    <div className={styles.tabs}>
      {[22, 70, 84, 44, 50].map((width) => (
        <SkeletonBlock key={width} width={width} height={14} />
      ))}
    </div>
    {MARKET_SHAPES}
  </SkeletonArea>
);
