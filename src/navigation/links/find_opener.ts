import { entryForCode } from '@/core/language/locale_resolver';
import type { AddressOpeners, LinkOrigin } from './links';
import { findNewerAddress } from './older_addresses';
import { type OwnAddress, readOwnAddress } from './own_address';

/** A piece that is badly written stands for itself. */
function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}

type Place = Pick<OwnAddress, 'path' | 'query'>;
type Opener = (origin: LinkOrigin) => unknown;

/** Finds who opens `path`, and hands on its pieces. */
function findToday(addresses: AddressOpeners, { path, query }: Place): Opener | undefined {
  const pieces = path.split('/').map(decode);
  for (const [pattern, open] of Object.entries(addresses)) {
    const names = pattern.split('/');
    const fits =
      names.length === pieces.length && names.every((name, i) => name[0] === ':' || name === pieces[i]);
    if (!fits) continue;
    const named = names.flatMap((name, i) => (name[0] === ':' ? [[name.slice(1), pieces[i] ?? '']] : []));
    return (origin) => open({ ...query, ...Object.fromEntries(named) }, origin);
  }
  return undefined;
}

/** Lists of today, which in older texts lead to what their query names. */
const LISTS = ['sport', 'games', 'tv-games', 'promotions'];
const NAMED = ['game', 'openGames', 'news', 'action', 'account', 'page'];

/** "/?page=deposit": the path alone would lead home. */
const isInQuery = ({ path, query }: Place): boolean =>
  path === '' ? Object.keys(query).length > 0 : LISTS.includes(path) && NAMED.some((name) => name in query);

/** "en/sport/live": as the partner's site writes it. */
function withoutLanguage(path: string): string {
  const [first = '', ...rest] = path.split('/');
  return entryForCode(first) ? rest.join('/') : path;
}

/** What opens an address of the client's own, also one that was written when the client had other addresses. */
export function findOpener(addresses: AddressOpeners, own: OwnAddress): Opener | undefined {
  const place = { path: withoutLanguage(own.path), query: own.query };
  const opener = isInQuery(place) ? undefined : findToday(addresses, place);
  if (opener || own.isDocument) return opener;
  const newer = findNewerAddress(place.path, place.query);
  const address = newer === null ? null : readOwnAddress(`/${newer}`);
  return findToday(addresses, address ?? place);
}
