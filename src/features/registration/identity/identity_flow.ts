import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { parseUrl } from '@/platform/open_link';
import { RegistrationEdition } from '../settings';

const KEY = `${OF_PLAYER}identity_flow`;

/** The address of a service that the partner has named, and no other: a link could come from anyone. */
export function serviceAddress(flowUri: string): URL | null {
  const url = parseUrl(flowUri);
  // A client that is itself served without encryption is tried out on a developer's machine.
  const isSafe = url?.protocol === 'https:' || url?.protocol === location.protocol;
  return url && isSafe && RegistrationEdition.identityHosts.includes(url.host) ? url : null;
}

/**
 * The address to which the player goes. It names the one that they come back to, with a proof that is good once, in
 * this browser: banks' apps often lead back in a new tab.
 */
export function beginFlow(service: URL): string {
  const proof = Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('');
  Store.set(KEY, { proof, service: service.href });
  const url = new URL(service);
  url.searchParams.set('returnUrl', `${location.origin}/?flowProof=${proof}`);
  return url.href;
}

/**
 * The service where the player has been, if this client has been waiting for the login that came with `proof`, else null.
 * Without that, somebody could send players a link that logs them into a stranger's account, for them to pay into.
 */
export function endFlow(proof: string): string | null {
  const begun = Store.get(KEY, { proof: '', service: '' });
  if (!proof || begun.proof !== proof) return null;
  Store.delete(KEY);
  return begun.service;
}
