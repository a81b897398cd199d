import { Config } from '../config/config';
import { getRegion } from '../config/get_region';
import { asInt, asText, type JsonMap, parseDate } from '../json';
import { getValue, readEach } from '../map_parsing';
import { asHtml, asWords } from '../words';
import { type Audience, readAudience } from './audience';
import { CMSDeepLinkModel, type CMSHrefTypeEnum, readHrefType } from './cms_deep_link';
import { CMSUrls } from './cms_urls';

/** Groups of banners that pages ask for by name. */
export const CMSBannerComponentType = {
  games: 'games_banners',
  cashbackOut: 'cash_back_out_banners',
  homepageProduct: 'homepage_product_banners',
} as const;

export interface CMSBannerModel extends Audience {
  id: number;
  title: string;
  content: string;
  /** The whole address of a picture, or the name of an icon. Empty: none. */
  src: string;
  srcType: 'image' | 'icon';
  href: string;
  hrefType: CMSHrefTypeEnum;
  deepLinks: CMSDeepLinkModel | null;
  /** The game whose prices stand below; 0 for none. */
  matchId: number;
  /** What the countdown counts to. */
  eventDate: Date | null;
}

/** Reads a time like "2027-01-31 18:30:00", by the player's clock. */
function readEventDate(value: unknown): Date | null {
  const time = parseDate(asText(value).replace(' ', 'T'));
  return Number.isNaN(time) ? null : new Date(time);
}

export function readBanner(map: JsonMap): CMSBannerModel {
  const srcType = getValue(map, 'src_type', 'srcType') === 'icon' ? 'icon' : 'image';
  const src = asText(map.src);
  return {
    ...readAudience(map),
    id: asInt(map.id),
    title: asWords(map.title),
    content: asHtml(map.content),
    src: src && srcType === 'image' ? Config.cmsMediaUrl + src : src,
    srcType,
    href: asText(map.href),
    hrefType: readHrefType(getValue(map, 'href_type', 'hrefType')),
    deepLinks: CMSDeepLinkModel.orNull(getValue(map, 'deep_links', 'deepLinks')),
    matchId: asInt(getValue(map, 'match_id', 'matchId')),
    eventDate: readEventDate(getValue(map, 'event_date', 'eventDate')),
  };
}

export const readBanners = (data: unknown): CMSBannerModel[] => readEach('banners', data, readBanner);

/** Banners are kept under the mobile site's platform, not under the client's own. */
const MOBILE_SITE = 2;

const platformOf = (slug: string): number =>
  slug === CMSBannerComponentType.games ? MOBILE_SITE : getRegion(MOBILE_SITE, { orvane: 6 });

export const getUrlForComponent = (slug: string): string =>
  `${CMSUrls.baseMultiLang}/components/${encodeURIComponent(slug)}/contents?platform=${platformOf(slug)}&use_webp=1&use_deep_links=1`;
