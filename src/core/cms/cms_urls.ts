/*
 * Puts together the addresses of the content service from the partner, the platform, the language
 * and the country. Everything here is a getter or a function, so each read sees the values of that
 * moment: an address kept in a constant would stay in the old language.
 */
import { Config } from '../config/config';
import { currentFlavor } from '../config/flavor';
import { GeoApiConfig } from '../config/geo_api_config';
import { LanguageSystem } from '../language/language_system';

/**
 * The language stands right after the version: `KeptContent` finds it there to swap it for "eng".
 * An undefined `language`, as `landingPage` may pass, also gets the default, worked out anew at
 * each call.
 */
export const service = (version = 1, language = LanguageSystem.getLangCode('long')) =>
  `${Config.cmsUrl}/api/public/v${version}/${language}`;
export const partner = () => `partners/${Config.partnerId}`;
const platform = () => `&platform=${currentFlavor().platform}`;
/** The parameters of documents that differ by country. */
export const whereShown = () =>
  `platform=${currentFlavor().platform}&country=${GeoApiConfig.countryCode ?? ''}`;

/** Addresses of the content service, in the language of the moment. */
export const CMSUrls = {
  get baseMultiLang(): string {
    return `${service()}/${partner()}`;
  },
  get settings(): string {
    return `${CMSUrls.baseMultiLang}/settings`;
  },
  get logoUrl(): string {
    return `${CMSUrls.baseMultiLang}/logos`;
  },
  /** The address of the home page's blocks, or of a lobby's. */
  landingPage: (page: string, language?: string) =>
    `${service(1, language)}/${partner()}/platforms/1/layouts/${page}`,
  payments: () => `${CMSUrls.baseMultiLang}/payments`,
  popups: () => `${CMSUrls.baseMultiLang}/popups?use_webp=1${platform()}`,
  // `promotions({ id: 7 })` ends in "/promotions/7?use_webp=1", then the platform and
  // "&use_deep_links=1".
  promotions({ category, id }: { category?: string; id?: number } = {}): string {
    const ofCategory = category === undefined ? '' : `&category=${encodeURIComponent(category)}`;
    const links = id === undefined ? '' : '&use_deep_links=1';
    return `${CMSUrls.baseMultiLang}/promotions/${id ?? ''}?use_webp=1${platform()}${ofCategory}${links}`;
  },
  promotionCategories: () => `${CMSUrls.baseMultiLang}/categories/promotion?use_webp=1${platform()}`,
  get whatsNewNotificationUrl(): string {
    return `${CMSUrls.baseMultiLang}/notifications/whats_new`;
  },
  loyaltyGroups: () => `${service(2)}/${partner()}/loyalty-program/groups`,
  cmsCrmBannerContentUrl: (id: number) => `${CMSUrls.baseMultiLang}/crm/contents/${id}?${platform()}`,
};
