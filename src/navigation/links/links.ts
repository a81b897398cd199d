import type { CmsDeepLinkTypeEnum } from '@/core/cms/cms_deep_link';
import type { JsonMap } from '@/core/json';

/**
 * Where links of the content service lead, by their type. A feature enters its own in its `links.ts`:
 * `export const links: LinkOpeners = { live: ({ sport }) => openLive(…) }`. A link opens a page; it never acts: no bet,
 * deposit, login or logout without a tap in the client.
 */
export type LinkOpeners = Partial<Record<CmsDeepLinkTypeEnum, (params: JsonMap) => unknown>>;
