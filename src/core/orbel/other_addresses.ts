import { Config } from '../config/config';
import { afterFirstPrice } from '../first_price';
import { backEnd } from './early_socket';
import { OrbelSocket } from './orbel_socket';

const PATIENCE_MS = 2_500;

/** An address doesn't open: the request for a session waits for that. */
const isStuck = (): boolean => !OrbelSocket.inSession && OrbelSocket.unsent > 0;

/** Undefined for a malformed address, or an insecure one on a secure page. */
function connect(url: string): WebSocket | undefined {
  try {
    return new WebSocket(url);
  } catch {
    return undefined;
  }
}

function tryOthers(): void {
  if (!isStuck()) return;
  const others = Config.orbelUrls.filter((url) => url !== backEnd.latest);
  const sockets = others.flatMap((url) => {
    const socket = connect(url);
    if (!socket) return [];
    socket.onopen = () => {
      for (const other of sockets) if (other !== socket) other.close();
      if (!isStuck()) return socket.close();
      backEnd.first = url;
      globalThis.earlySocket = { url, socket };
      OrbelSocket.beginAnew();
    };
    return socket;
  });
}

/**
 * Networks and countries hold back some addresses without a word. While one doesn't open, at the start or after a loss,
 * the others are tried beside it, and the first that opens takes its place. On a line that is only slow, each may still
 * win. Call it once in a start.
 */
export function tryOtherAddresses(): void {
  // With a player, this runs before the first request has been written.
  if (isStuck()) tryOthers();
  else void afterFirstPrice().then(tryOthers);
  OrbelSocket.socketEnable.addListener(() => {
    if (!OrbelSocket.socketEnable.value) setTimeout(tryOthers, PATIENCE_MS);
  });
}
