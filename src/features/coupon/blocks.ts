import { type BlockEntries, high } from '@/features/home/shared/blocks';

export const blocks: BlockEntries = {
  ExpressOfTheDay: high(390, () => import('./multiples/express_of_the_day_block')),
};
