import { Store } from '../storage/store';

declare global {
  /** The page opens this socket where the last start found the back-end, before the client's code is there. */
  var earlySocket: { url: string; socket: WebSocket } | undefined;
}

const kept = Store.get('backEnd', '');
/** The address that connections begin with, and where the latest one leads. */
export const backEnd = { first: kept, latest: kept };

/** Begins with the address of the last session: networks and countries can hold back the others. */
export const lastFirst = (urls: string[]): string[] =>
  urls.includes(backEnd.first) ? [backEnd.first, ...urls.filter((url) => url !== backEnd.first)] : urls;

/** Has the next start begin with this back-end. Call it only in a session: some addresses open, and never answer. */
export const keepBackEnd = (): void => Store.set('backEnd', backEnd.latest);

/** Takes the socket that the page has opened, if it leads to the same place. */
export function openBackEnd(url: string): WebSocket {
  backEnd.latest = url;
  const early = globalThis.earlySocket;
  globalThis.earlySocket = undefined;
  if (early?.url === url && early.socket.readyState <= WebSocket.OPEN) return early.socket;
  early?.socket.close();
  return new WebSocket(url);
}
