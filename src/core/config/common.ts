import { getRegion } from './get_region';

export const Common = {
  /** Where the skill games stand in the casino's catalogue. */
  gamesCategory: getRegion('36'),
};
