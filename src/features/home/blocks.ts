/*
 * Joins the first blocks with two more, whose code is imported only when they are needed.
 */
import { type BlockEntries, high } from '@/navigation/blocks/blocks';
import { firstBlocks } from './first_blocks';

export const blocks: BlockEntries = {
  ...firstBlocks,
  TextWidget: high(180, () => import('./presentation/text_block')),
  PromotedProductsWidget: high(120, () => import('./banners/promoted_products_block')),
};
