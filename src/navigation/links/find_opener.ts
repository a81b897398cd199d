import { entryForCode } from '@/core/language/locale_resolver';
import { decode } from '@/values/text';
import type { AddressOpeners, LinkOrigin } from './links';
import { findAccountPage, findNewerAddress } from './older_addresses';
import { type OwnAddress, readOwnAddress } from './own_address';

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

/** Names in the query by which an older address means another page than the list at its path. */
const MEANT = new Map([
  ['sport', ['game', 'competition']],
  ['sport/live', ['game', 'competition']],
  ['sport/prematch', ['game', 'competition']],
  ['esports', ['type']],
  ['games', ['game', 'openGames', 'provider']],
  ['tv-games', ['openGames']],
  ['virtual-sports', ['openGames']],
  ['promotions', ['news']],
]);

/** Whether the query says which page is meant, as in "/?page=deposit": the path alone would lead home. */
const isInQuery = ({ path, query }: Place): boolean =>
  path === '' ? Object.keys(query).length > 0 : Boolean(MEANT.get(path)?.some((name) => name in query));

/** The names that say which campaign has brought the player. They say nothing of where the link leads. */
const TAG =
  /^([um]tm[_-]|pk_|af_|aff|ref|source|mc_|mkt_|hsa_|_|deep_link_|click_?id|sub_?id)|campaign|^([bs]tag|[cp]id|c|cmp|cmpid|trk|media_source|\w*clid)$/i;
const withoutTags = (query: Place['query']): Place['query'] =>
  Object.fromEntries(Object.entries(query).filter(([name]) => !TAG.test(name)));

/** The partner's site begins its addresses with the language: "en/sport/live". */
function withoutLanguage(path: string): string {
  const [first = '', ...rest] = path.split('/');
  return entryForCode(first) ? rest.join('/') : path;
}

/** People write "/Promotions", "/SPORT/LIVE" and "/sport//live". What isn't a word of our addresses stays as it is. */
function tidy(path: string, addresses: AddressOpeners): string {
  const words = new Set(Object.keys(addresses).flatMap((pattern) => pattern.split('/')));
  const pieces = path.split('/').filter(Boolean);
  return pieces.map((piece) => (words.has(piece.toLowerCase()) ? piece.toLowerCase() : piece)).join('/');
}

/** What opens an address of the client's own, also one that was written when the client had other addresses. */
export function findOpener(addresses: AddressOpeners, own: OwnAddress): Opener | undefined {
  const place = { path: tidy(withoutLanguage(own.path), addresses), query: own.query };
  const older = { path: place.path, query: withoutTags(own.query) };
  const today = findToday(addresses, place);
  if (own.isDocument) return today;
  const find = (path: string) => findNewerAddress(path, older.query);
  const newer = today && !isInQuery(older) ? null : (find(older.path) ?? find(older.path.toLowerCase()));
  const opener = newer === null ? today : findToday(addresses, readOwnAddress(`/${newer}`) ?? place);
  const account = opener && findAccountPage(older.query);
  return account ? findToday(addresses, { path: account, query: {} }) : opener;
}
