import type { BlockEntries } from './blocks';

const features = import.meta.glob<BlockEntries>('../../features/*/blocks.ts', {
  eager: true,
  import: 'blocks',
});

/** Every block that there is. The table grows with each feature, so it has a file of its own. */
export const blocks: BlockEntries = Object.assign({}, ...Object.values(features));
