import { meantAddress } from '@/values/meant_address';

/**
 * What outside pages hand over in the address: a registration to go on with, `/?flowUri=…`, the login that it ends with,
 * `/?AuthToken=…&UserId=7&flowProof=…`, a slip, `/?bookingId=7`, or who has sent the player, `/?btag=…`.
 */
const NAMES = [
  ...(['AuthToken', 'UserId', 'flowUri', 'flowProof', 'bookingId'] as const),
  ...(['af_sub1', 'deep_link_sub1', 'btag'] as const),
  'action' as const,
];

/** What the menu of the app's icon offers, in `app.webmanifest`. Other actions are links, and stay until followed. */
const INCOGNITO = 'action_incognito';

const taken = new Map<string, string>();

/**
 * Takes these values out of the address. This comes before all else: the address is copied into the browser's
 * history with every page, and into links that players share.
 */
export function clearAddress(): void {
  const url = meantAddress(new URL(location.href));
  // Some mails join the address to "//sport/live", which would lead to the host "sport".
  url.pathname = url.pathname.replace(/^\/+/, '/');
  // Campaigns put their names behind whatever address they are given.
  const [page, query] = url.hash.split('?');
  const behind = new URLSearchParams(query);
  for (const name of NAMES) {
    const value = url.searchParams.get(name) ?? behind.get(name);
    if (name === 'action' && value !== INCOGNITO) continue;
    if (value) taken.set(name, value);
    url.searchParams.delete(name);
    if (!behind.has(name)) continue;
    behind.delete(name);
    url.hash = [page, `${behind}`].filter(Boolean).join('?');
  }
  if (url.href !== location.href) history.replaceState(history.state, '', url);
}

/** What the address has brought. Only the first one to ask gets it. */
export function takeFromAddress(name: (typeof NAMES)[number]): string | undefined {
  const value = taken.get(name);
  taken.delete(name);
  return value;
}
