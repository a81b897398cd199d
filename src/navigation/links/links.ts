import type { CmsDeepLinkTypeEnum } from '@/core/cms/cms_deep_link';
import type { JsonMap } from '@/core/json';

export interface LinkOrigin {
  /** The partner's word for the menu entry above the one that was tapped: "results" under "live" is a tab there. */
  parent?: string;
  /** Anyone can have written the link, not only the partner. */
  isForeign?: boolean;
  /**
   * The link is the address with which the client was started. The home page stands there already. An address that
   * names no page isn't opened outside: the host would answer with the client again.
   */
  isStart?: boolean;
}

/**
 * Where links of the content service lead, by their type. A feature enters its own in its `links.ts`:
 * `export const links: LinkOpeners = { live: ({ sport }) => openLive(…) }`. A link opens a page; it never acts: no
 * bet, deposit, login or logout without a tap in the client. If an opener gives false, the player is told that the
 * link leads nowhere.
 */
export type LinkOpeners = Partial<
  Record<CmsDeepLinkTypeEnum, (params: JsonMap, origin: LinkOrigin) => unknown>
>;

/**
 * Where addresses lead, by their path:
 * `export const addresses: AddressOpeners = { 'sport/game/:id': ({ id }) => … }`. What stands at ":id", and what
 * follows a "?", is handed on as it was written.
 */
export type AddressOpeners = Record<
  string,
  (pieces: Readonly<Record<string, string>>, origin: LinkOrigin) => unknown
>;
