export interface SocketHandlers {
  onData(message: unknown): void;
  /** The connection has closed, for whatever reason. Called once. `isRestarting`: the host goes down, and says so. */
  onDone(isRestarting?: boolean): void;
}

/** One connection. It never throws: where it can't be opened, `onDone` is called. */
export interface MobileWebSocket {
  send(text: string): void;
  close(): void;
  /** How much of what was sent hasn't left yet, in bytes. */
  unsent?(): number;
}

/** "Going away", "service restart" and "try again later". */
const RESTARTS = [1001, 1012, 1013];

export function connectWebSocket(
  url: string,
  handlers: SocketHandlers,
  open = (address: string) => new WebSocket(address),
): MobileWebSocket {
  let done = false;
  const finish = (isRestarting = false) => {
    if (done) return;
    done = true;
    handlers.onDone(isRestarting);
  };

  let socket: WebSocket;
  try {
    socket = open(url);
  } catch {
    // A malformed address, or an insecure one on a secure page.
    queueMicrotask(() => finish());
    return { send: () => {}, close: () => finish() };
  }

  const waiting: string[] = [];
  socket.onopen = () => {
    for (const text of waiting.splice(0)) socket.send(text);
  };
  socket.onmessage = (event) => {
    if (!done) handlers.onData(event.data);
  };
  socket.onclose = ({ code }) => finish(RESTARTS.includes(code));

  return {
    send(text) {
      if (socket.readyState === WebSocket.CONNECTING) waiting.push(text);
      else if (socket.readyState === WebSocket.OPEN) socket.send(text);
    },
    close() {
      socket.close();
      // A dead network can hold back the close event for minutes.
      finish();
    },
    unsent: () => waiting.join('').length + socket.bufferedAmount,
  };
}
