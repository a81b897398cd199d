import type { AddressOpeners } from './links';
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

/** What opens an address of the client's own, also one that was written when the client had other addresses. */
export function findOpener(addresses: AddressOpeners, own: OwnAddress): (() => unknown) | undefined {
  // "/?page=deposit": the path alone would lead home.
  const isInQuery = own.path === '' && Object.keys(own.query).length > 0;
  const opener = isInQuery ? undefined : findToday(addresses, own);
  if (opener || own.isDocument) return opener;
  const newer = findNewerAddress(own.path, own.query);
  const address = newer === null ? null : readOwnAddress(`/${newer}`);
  return findToday(addresses, address ?? own);
}
