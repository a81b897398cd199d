/*
 * Turns the content service's JSON into promotions and their categories. `readPromotion` reads one
 * entry and accepts two spellings for some keys, so that the rest of the code meets a single
 * shape. `readPromotions` runs it over a list and drops entries that have neither a title nor a
 * `src`, while a caller of `readPromotion` itself has to judge an empty result on its own.
 */
import { type Audience, readAudience } from '@/core/cms/audience';
import { CMSDeepLinkModel } from '@/core/cms/cms_deep_link';
import { Config } from '@/core/config/config';
import { asId, asInt, asMap, asText, type JsonMap } from '@/core/json';
import { getValue, readEach } from '@/core/map_parsing';
import { asHtml, asWords } from '@/core/words';

export interface CmsPromotionModel extends Audience {
  id: number;
  title: string;
  /** Foreign HTML. */
  content: string;
  /**
   * A full address, or empty: the media address is put in front only where there is something to
   * follow it, as the filter in `readPromotions` relies on.
   */
  src: string;
  /** The code to opt in with; empty where nothing is needed. */
  optIn: string;
  /**
   * By the md5 digest of a link in `content`; `findWay` looks them up.
   */
  deepLinks: Readonly<Record<string, CMSDeepLinkModel>>;
}

export function readPromotion(map: JsonMap): CmsPromotionModel {
  const src = asText(map.src);
  const links = Object.entries(asMap(getValue(map, 'deep_links', 'deepLinks')));
  return {
    ...readAudience(map),
    id: asInt(map.id),
    title: asWords(map.title),
    content: asHtml(map.content),
    src: src && Config.cmsMediaUrl + src,
    optIn: asId(getValue(map, 'optIn', 'opt_in')),
    deepLinks: Object.fromEntries(links.map(([name, link]) => [name, CMSDeepLinkModel.fromMap(asMap(link))])),
  };
}

export const readPromotions = (data: unknown): CmsPromotionModel[] =>
  readEach('promotions', data, readPromotion).filter(({ title, src }) => title || src);

export interface CMSPromotionCategoryModel {
  title: string;
  slug: string;
}

export const readPromotionCategories = (data: unknown): CMSPromotionCategoryModel[] =>
  readEach('promotions', data, ({ title, slug }) =>
    asWords(title) ? { title: asWords(title), slug: asText(slug) } : null,
  );
