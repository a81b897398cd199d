import type { UserModel } from '@/account/user_model';
import { parseUrl } from '@/platform/open_link';

const BY_ID = ['userid', 'user_id', 'id', 'uid', 'unique_id'];
/** The braces around a name, as the partner has written them, and as an address writes them. */
const BRACES = /[{}]|%7B|%7D|%20/gi;

/** The address of the partner's page for requests, with the player's details in the places that it leaves open. */
export function fillAddress(
  address: string,
  { id, username, record }: Pick<UserModel, 'id' | 'username' | 'record'>,
  currency: string,
): string {
  const url = parseUrl(address);
  if (!url) return address;
  const nameOf = (key: string) => (key === 'username' ? username : BY_ID.includes(key) ? id : '');
  const fill = (key: string, value: string) => {
    if (key === 'currency') return currency;
    if (key !== 'code') return nameOf(key) || value;
    // `code` names a field of the player's record: "{first_name}".
    const field = value.replace(BRACES, '');
    return Object.hasOwn(record, field) ? String(record[field] ?? '') : '';
  };
  const query = new URLSearchParams([...url.searchParams].map(([key, value]) => [key, fill(key, value)]));
  if (String(query) !== String(url.searchParams)) url.search = String(query);
  const path = url.pathname.split('/').map((piece) => {
    const name = nameOf(piece.replace(BRACES, ''));
    return name ? encodeURIComponent(name) : piece;
  });
  url.pathname = path.join('/');
  return url.href;
}
