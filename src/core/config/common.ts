import { getRegion } from './get_region';

export const Common = {
  /** The category of the skill games in the casino's catalogue. Their providers stand in "36" in every edition. */
  gamesCategory: getRegion('36', { orvane: '775' }),
};
