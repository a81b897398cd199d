/*
 * Offers the express block, loaded on demand, where sport is enabled.
 */
import { Config } from '@/core/config/config';
import { type BlockEntries, high } from '@/navigation/blocks/blocks';

export const blocks: BlockEntries = {
  ExpressOfTheDay: high(390, () => import('./multiples/express_of_the_day_block'), {
    // A function, so the setting isn't read while this module loads.
    isOffered: () => Config.isSportEnabled,
  }),
};
