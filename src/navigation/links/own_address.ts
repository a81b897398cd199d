import { CMSConfig } from '@/core/config/cms_config';
import { parseUrl } from '@/platform/open_link';
import type { AddressOpeners } from './links';

/** As push messages and older texts write it. */
const APP = 'bet://app/';

export interface OwnAddress {
  /** Without slashes at its ends. */
  path: string;
  query: Readonly<Record<string, string>>;
  /** "#/LeaguePage?id=12": a page by its name. */
  hash: string;
  /** On a host of the partner there is more than this client. */
  isSure: boolean;
}

const isPartners = ({ protocol, hostname }: URL): boolean => {
  const { partnerHost } = CMSConfig;
  return (
    partnerHost !== '' &&
    protocol.startsWith('http') &&
    [partnerHost, `www.${partnerHost}`, `m.${partnerHost}`].includes(hostname)
  );
};

/** What an address says to this client; null for one that leads outside. */
export function readOwnAddress(address: string): OwnAddress | null {
  const text = address.trim();
  const isBare = text !== '' && !/^[a-z][a-z+.-]*:|^\/\//i.test(text);
  const url = parseUrl(
    text.startsWith(APP) || isBare ? new URL(text.replace(APP, '/'), location.origin).href : text,
  );
  if (!url) return null;
  const isOwn = url.origin === location.origin;
  if (!isOwn && !isPartners(url)) return null;
  return {
    path: url.pathname.replace(/^\/+|\/+$/g, ''),
    query: Object.fromEntries(url.searchParams),
    hash: /^#\/\w/.test(url.hash) ? url.hash : '',
    // A document has an ending.
    isSure: isOwn && !/\.\w+$/.test(url.pathname),
  };
}

/** A piece that is badly written stands for itself. */
function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}

/** Finds who opens `path`, and hands on its pieces. */
export function findOpener(
  addresses: AddressOpeners,
  { path, query }: OwnAddress,
): (() => unknown) | undefined {
  const pieces = path.split('/').map(decode);
  for (const [pattern, open] of Object.entries(addresses)) {
    const names = pattern.split('/');
    const fits =
      names.length === pieces.length && names.every((name, i) => name[0] === ':' || name === pieces[i]);
    if (!fits) continue;
    const named = names.flatMap((name, i) => (name[0] === ':' ? [[name.slice(1), pieces[i] ?? '']] : []));
    return () => open({ ...query, ...Object.fromEntries(named) });
  }
  return undefined;
}
