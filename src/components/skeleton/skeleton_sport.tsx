import { SkeletonArea, SkeletonBlock } from './skeleton';
import styles from './skeleton_sport.module.css';

/** A section of games: its header and two lines. */
const GameGroup = () => (
  <div className={styles.group}>
    <SkeletonBlock height={32} radius={0} />
    <SkeletonBlock width={271} height={16} className={styles.line} />
    <SkeletonBlock width={184} height={16} className={styles.line} />
  </div>
);

/** A list of games while it is loaded. */
export const SkeletonSport = ({ showHeader = false }: { showHeader?: boolean }) => (
  <SkeletonArea>
    {showHeader && <SkeletonBlock height={72} radius={0} />}
    <div className={styles.title}>
      <SkeletonBlock width={108} height={16} />
      <div className={styles.chips}>
        <SkeletonBlock width={93} height={24} radius={5} />
        <SkeletonBlock width={81} height={24} radius={5} />
        <SkeletonBlock width={108} height={24} radius={5} />
      </div>
    </div>
    <GameGroup />
    <GameGroup />
    <GameGroup />
  </SkeletonArea>
);

/** The games of one league, or any list with headers. */
export const SkeletonLeague = () => (
  <SkeletonArea>
    <GameGroup />
    <GameGroup />
    <GameGroup />
    <GameGroup />
  </SkeletonArea>
);
