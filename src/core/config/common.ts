import { getRegion } from './get_region';

export const Common = {
  /** Where the skill games stand in the casino's catalogue; their providers stand in "36" everywhere. */
  gamesCategory: getRegion('36', { orvane: '775' }),
};
