import type { BlockEntries } from './shared/blocks';

export const blocks: BlockEntries = {
  StoryWidget: () => import('./stories/stories_block'),
  Slider: () => import('./banners/slider_block'),
};
