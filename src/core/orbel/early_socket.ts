import { Store } from '../storage/store';

declare global {
  /** The page opens this socket where the last start found the back-end, before the client's code is there. */
  var earlySocket: { url: string; socket: WebSocket } | undefined;
}

/** Takes the socket that the page has opened, if it leads to the same place. The next start begins with `url`. */
export function openBackEnd(url: string): WebSocket {
  const early = globalThis.earlySocket;
  globalThis.earlySocket = undefined;
  if (early?.url === url && early.socket.readyState <= WebSocket.OPEN) return early.socket;
  early?.socket.close();
  const socket = new WebSocket(url);
  socket.addEventListener('open', () => Store.set('backEnd', url));
  return socket;
}
