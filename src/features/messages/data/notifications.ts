import {
  CMSDeepLinkModel,
  type CMSHrefTypeEnum,
  isSwitchedOff,
  readHrefType,
} from '@/core/cms/cms_deep_link';
import { CMSUrls, whereShown } from '@/core/cms/cms_urls';
import { asInt, asText } from '@/core/json';
import { getValue, readEach } from '@/core/map_parsing';
import { asHtml, asWords } from '@/core/words';

/** A notice that tells players once of something new in the client. */
export interface CMSNotificationModel {
  id: number;
  title: string;
  /** HTML; empty where the notice only leads somewhere. */
  content: string;
  href: string;
  hrefType: CMSHrefTypeEnum;
  deepLinks: CMSDeepLinkModel | null;
}

/** The notices, without those that lead to a product which the edition doesn't have. */
export const readNotifications = (data: unknown): CMSNotificationModel[] =>
  readEach('notifications', data, (map) => ({
    id: asInt(map.id),
    title: asWords(map.title),
    content: asHtml(map.content),
    href: asText(map.href),
    hrefType: readHrefType(getValue(map, 'href_type', 'hrefType')),
    deepLinks: CMSDeepLinkModel.orNull(getValue(map, 'deepLinks', 'deep_links')),
  })).filter(
    ({ title, content, deepLinks }) => (title || content) && !isSwitchedOff(deepLinks?.href.type ?? ''),
  );

export const getWhatsNewNotificationUrl = (): string =>
  `${CMSUrls.whatsNewNotificationUrl}?use_deep_links=1&${whereShown()}`;
