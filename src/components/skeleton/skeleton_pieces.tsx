import { SkeletonArea, SkeletonBlock } from './skeleton';
import styles from './skeleton_pieces.module.css';

/** A slide of a carousel. */
export const SkeletonCarousel = ({ height }: { height: number }) => (
  <SkeletonBlock height={height} radius={5} />
);

interface SkeletonCasinoGameLabelProps {
  width?: number;
  height?: number;
  radius?: number;
}

/** A picture. Without a size it is a square as wide as there is room. */
export const SkeletonCasinoGameLabel = ({ width, height, radius = 0 }: SkeletonCasinoGameLabelProps) => (
  <SkeletonBlock width={width} height={height} radius={radius} className={height ? '' : styles.square} />
);

/** The licence marks at the end of the home page. */
export const TopPartnersSectionSkeleton = () => (
  <SkeletonArea className={styles.partners}>
    <SkeletonBlock height={16} radius={2} />
    <div className={styles.logos}>
      {Array.from({ length: 6 }, (_, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all alike
        <SkeletonBlock key={i} width={48} height={48} radius={4} />
      ))}
    </div>
  </SkeletonArea>
);

/** The value in a row of attributes. */
export const AttributeValueValueSkeleton = () => <SkeletonBlock width={60} height={18} radius={2} />;

/** The balance in the page bar. */
export const SkeletonLoaderBalance = () => (
  <SkeletonArea className={styles.balance}>
    <SkeletonBlock width={80} height={16} />
    <SkeletonBlock width={20} height={16} />
  </SkeletonArea>
);

/** The page bar's buttons while a player is being logged in. */
export const SkeletonMainAppBarAuth = () => (
  <SkeletonArea className={styles.auth}>
    <SkeletonBlock width={100} height={30} radius={4} />
    <SkeletonBlock width={30} height={30} radius={4} />
  </SkeletonArea>
);
