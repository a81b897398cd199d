import { Config } from '@/core/config/config';
import { type BlockEntries, high } from '@/navigation/blocks/blocks';

/** Each block below wraps this in a function of its own, since `high` writes the block's height into the function. */
const load = () => import('./presentation/jackpots_block');

export const blocks: BlockEntries = {
  JackpotWidget: high(104, () => load()),
  CasinoJackpot: high(104, () => load(), { isOffered: () => Config.isCasinoEnabled }),
  TessalyJackpotWidget: high(69, () => import('./presentation/tessaly_jackpot_banner')),
};
