import type { CmsDeepLinkTypeEnum } from '@/core/cms/cms_deep_link';
import type { JsonMap } from '@/core/json';

export interface LinkOrigin {
  /** The partner's word for the menu entry above the one that was tapped: "results" under "live" is a tab there. */
  parent?: string;
  /** Anyone can have written it, not only the partner. */
  isForeign?: boolean;
  /**
   * The client's own address, as it was started: the home page stands there already, and whatever else the host has answered
   * with the client would only start the next one outside.
   */
  isStart?: boolean;
}

/**
 * Where links of the content service lead, by their type. A feature enters its own in its `links.ts`:
 * `export const links: LinkOpeners = { live: ({ sport }) => openLive(…) }`. A link opens a page; it never acts: no bet,
 * deposit, login or logout without a tap in the client. False: it leads nowhere, and the player is told.
 */
export type LinkOpeners = Partial<
  Record<CmsDeepLinkTypeEnum, (params: JsonMap, origin: LinkOrigin) => unknown>
>;

/**
 * The same by the path of an address: `export const addresses: AddressOpeners = { 'sport/game/:id': ({ id }) => … }`. What
 * stands at ":id", and what follows a "?", is handed on as it was written.
 */
export type AddressOpeners = Record<
  string,
  (pieces: Readonly<Record<string, string>>, origin: LinkOrigin) => unknown
>;
