import { parseUrl } from '@/platform/open_link';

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
