import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { isCategoryEnabled } from '@/core/cms/menus';
import { isMap } from '@/core/json';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import {
  type CMSPromotionCategoryModel,
  type CmsPromotionModel,
  readPromotion,
  readPromotionCategories,
  readPromotions,
} from '../data/promotions';

/** The categories of promotions, as the partner orders them. */
export class CMSPromotionProvider extends KeptContent<CMSPromotionCategoryModel[]> {}

locator.register(
  CMSPromotionProvider,
  () =>
    new CMSPromotionProvider(
      OrbelSocket,
      CMSUrls.promotionCategories,
      (data) => readPromotionCategories(data).filter(({ slug }) => isCategoryEnabled(slug)),
      // Without a name for their tab, nobody would find promotions that are written in the player's language.
      { isWritten: hasEntries },
    ),
  'client',
);

/** The promotions of one category. A view that makes an instance also ends it. */
export class CategoryPromotions extends KeptContent<CmsPromotionModel[]> {
  constructor(category: string) {
    super(OrbelSocket, () => CMSUrls.promotions({ category }), readPromotions);
  }
}

/** One promotion. The service may answer with an empty one in the place of one that has ended. */
export class SinglePromotion extends KeptContent<CmsPromotionModel | 'gone'> {
  constructor(id: number) {
    super(
      OrbelSocket,
      () => CMSUrls.promotions({ id }),
      (data) => (isMap(data) && data.id ? readPromotion(data) : 'gone'),
      // Friends and mails link to it whatever the player's language is.
      { isWritten: (one) => one !== 'gone' && one.title + one.content !== '' },
    );
    void this.load();
  }

  get promotion(): CmsPromotionModel | null {
    return this.data === 'gone' ? null : this.data;
  }

  /** The promotion has ended, or there has never been one. What the player has read of it may still be there. */
  get isGone(): boolean {
    return this.data === 'gone' || this.isMissing;
  }
}
