import type { BlockEntries } from './blocks';
import { firstBlocks } from './first_blocks';

const features = import.meta.glob<BlockEntries>('../../*/blocks.ts', { eager: true, import: 'blocks' });

/** Every block that there is. The table grows with each feature, so it has a file of its own. */
export const blocks: BlockEntries = Object.assign({}, firstBlocks, ...Object.values(features));
