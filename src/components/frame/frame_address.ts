import { parseUrl } from '@/platform/open_link';

/** What pages of others may do, like handing out a slip to pay with. */
export const FRAME_RIGHTS =
  'allow-scripts allow-forms allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-downloads ' +
  // Safari keeps a page of others from its cookies until the page has asked for them after a tap.
  'allow-storage-access-by-user-activation';

/**
 * One tap in the page may replace the whole client by another page. That is for games, and for the partner's own pages:
 * they are made for frames of the partner's site, which they lead out, to a deposit or to a promotion.
 */
export const LEADS_WINDOW = 'allow-top-navigation-by-user-activation';

/**
 * The address of a page of others, or null for one that may not be shown: the client's own host would give it the
 * player's storage, and other schemes could run something here.
 */
export function frameAddress(address: string): URL | null {
  const url = parseUrl(address);
  if (!url || url.origin === location.origin) return null;
  const isSafe = url.protocol === 'https:' || (url.protocol === 'http:' && location.protocol === 'http:');
  return isSafe ? url : null;
}

/** Where a page of others is to end. `onReturn` of its frame gets what it adds to the address. */
export const returnAddress = (query: Record<string, string>): string =>
  `${location.origin}/return.html?${new URLSearchParams(query)}`;
