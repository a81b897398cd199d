import { type BlockEntries, high } from './shared/blocks';

export const blocks: BlockEntries = {
  TextWidget: high(180, () => import('./presentation/text_block')),
  PromotedProductsWidget: high(120, () => import('./banners/promoted_products_block')),
};
