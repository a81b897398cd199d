import { type BlockEntries, high } from './shared/blocks';

export const blocks: BlockEntries = {
  StoryWidget: high(96, () => import('./stories/stories_block')),
  Slider: high(236, () => import('./banners/slider_block')),
  TextWidget: high(180, () => import('./presentation/text_block')),
  PromotedProductsWidget: high(120, () => import('./banners/promoted_products_block')),
};
