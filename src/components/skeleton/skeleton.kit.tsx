export {
  AttributeValueValueSkeleton,
  SkeletonLoaderBalance,
  SkeletonMainAppBarAuth,
  TopPartnersSectionSkeleton,
} from './skeleton_pieces';
export { SkeletonLeague, SkeletonSport } from './skeleton_sport';

import { SkeletonCarousel, SkeletonCasinoGameLabel } from './skeleton_pieces';

/**
 * Only the height is fixed: the slide takes the width that there is.
 */
export const CardOfACarousel = () => <SkeletonCarousel height={196} />;
/**
 * Giving a height keeps the square shape off, so 120 by 90 holds.
 */
export const Game = () => <SkeletonCasinoGameLabel width={120} height={90} radius={10} />;
