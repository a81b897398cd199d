import { CMSConfig } from '@/core/config/cms_config';
import { parseUrl } from '@/platform/open_link';
import type { AddressOpeners } from './links';
import { findNewerAddress } from './older_addresses';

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
  /** A file, like the terms as a PDF. */
  isDocument: boolean;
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
  const isDocument = /\.\w+$/.test(url.pathname);
  if (!isOwn && !isPartners(url)) return null;
  return {
    path: url.pathname.replace(/^\/+|\/+$/g, ''),
    query: Object.fromEntries(url.searchParams),
    hash: /^#\/\w/.test(url.hash) ? url.hash : '',
    isSure: isOwn && !isDocument,
    isDocument,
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

type Place = Pick<OwnAddress, 'path' | 'query'>;

/** Finds who opens `path`, and hands on its pieces. */
function findToday(addresses: AddressOpeners, { path, query }: Place): (() => unknown) | undefined {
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

/** The same for what was written when the client had other addresses. */
export function findOpener(addresses: AddressOpeners, own: OwnAddress): (() => unknown) | undefined {
  // "/?page=deposit": the path alone would lead home.
  const isInQuery = own.path === '' && Object.keys(own.query).length > 0;
  const opener = isInQuery ? undefined : findToday(addresses, own);
  if (opener || own.isDocument) return opener;
  const newer = findNewerAddress(own.path, own.query);
  const address = newer === null ? null : readOwnAddress(`/${newer}`);
  return findToday(addresses, address ?? own);
}
