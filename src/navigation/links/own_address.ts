import { CMSConfig } from '@/core/config/cms_config';
import { parseUrl } from '@/platform/open_link';
import { meantAddress } from '@/values/meant_address';

/** What the client's own addresses begin with in push messages and older texts. */
const APP = /^(bet|tavix):\/\/app\/+/i;

export interface OwnAddress {
  /** Without slashes at its ends. */
  path: string;
  query: Readonly<Record<string, string>>;
  /** "#/LeaguePage?id=12": a page by its name. */
  hash: string;
  /** Whether the address is surely this client's: the partner's own hosts have other pages, too. */
  isSure: boolean;
  /** A file, like the terms as a PDF. */
  isDocument: boolean;
}

/** Whether an address is on the partner's website, and not on another of their hosts: see `isOfPartner`. */
const isOnPartnersSite = ({ protocol, hostname }: URL): boolean => {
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
  const given = parseUrl(
    APP.test(text) || isBare ? new URL(text.replace(APP, '/'), location.origin).href : text,
  );
  if (!given) return null;
  const url = meantAddress(given);
  const isOwn = url.origin === location.origin;
  const isDocument = /\.\w+$/.test(url.pathname);
  if (!isOwn && !isOnPartnersSite(url)) return null;
  return {
    path: url.pathname.replace(/^\/+|\/+$/g, ''),
    query: Object.fromEntries(url.searchParams),
    hash: /^#\/\w/.test(url.hash) ? url.hash : '',
    isSure: isOwn && !isDocument,
    isDocument,
  };
}
