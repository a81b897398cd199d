/*
 * Draws five blank cards out of skeleton blocks, using the class names of the real movement card
 * so that both follow the same layout rules. It takes no props and keeps no state.
 */
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import styles from './movement_card.module.css';

/** The widths of the titles, as different as those of the texts that come. */
const WIDTHS = [96, 72, 60, 110, 84];

/**
 * Widths serve as React keys too, so no two in a list may be equal. Each fact's two blocks add up
 * to 180: a name of 64 leaves 116 for its value.
 */
export const MovementsSkeleton = () => (
  <SkeletonArea>
    {WIDTHS.map((width) => (
      <div key={width} className={styles.item}>
        <div className={styles.head}>
          <SkeletonBlock width={width} height={16} />
          <div className={styles.sum}>
            <SkeletonBlock width={72} height={16} />
            <SkeletonBlock width={104} height={10} />
          </div>
        </div>
        <div className={styles.facts}>
          {[64, 72, 84].map((name) => (
            <div key={name} className={styles.fact}>
              <SkeletonBlock width={name} height={10} />
              <SkeletonBlock width={180 - name} height={10} />
            </div>
          ))}
        </div>
      </div>
    ))}
  </SkeletonArea>
);
