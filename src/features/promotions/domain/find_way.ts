import type { CMSDeepLinkModel } from '@/core/cms/cms_deep_link';
import { md5 } from '@/core/session/md5';
import { parseUrl } from '@/platform/open_link';
import type { CmsPromotionModel } from '../data/promotions';

/** The address at which the promotion's text is taken to stand, for its relative links. */
const BASE = 'http://localhost/';

/**
 * Where a link inside a promotion leads. The content service keeps that under a digest of the link: as it was written,
 * or as a browser reads it.
 */
export function findWay({ deepLinks }: CmsPromotionModel, address: string): CMSDeepLinkModel | undefined {
  const whole = (parseUrl(address) ?? parseUrl(BASE + address.replace(/^\//, '')))?.href ?? address;
  const known = [address, whole.replace(BASE, ''), whole].map(md5).find((key) => deepLinks[key]);
  return deepLinks[known ?? ''];
}
