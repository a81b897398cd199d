import { type AddressInfo, connect, createServer, type Socket } from 'node:net';

export const ROUND_TRIP_MS = 400;
export const BYTES_A_SECOND = 1_600_000 / 8;
const TICK_MS = 10;
const PACKET = 1_400;

/**
 * A slow line to the sandbox, for all that the browser sends. When a browser slows down a page by itself, it leaves out
 * sockets and whatever goes by way of the service worker. Gives the address at this end.
 */
export async function openSlowLine(to: string): Promise<{ origin: string; close(): void }> {
  const { hostname, port, protocol } = new URL(to);
  /** What has still to come down, by connection. The connections take turns. */
  const waiting = new Map<Socket, Buffer>();
  /** Connections whose host has hung up. */
  const ending = new WeakSet<Socket>();
  let free = 0;
  const timer = setInterval(() => {
    free = Math.min(free, 0) + (BYTES_A_SECOND * TICK_MS) / 1000;
    while (free > 0 && waiting.size > 0) {
      for (const [phone, data] of waiting) {
        const packet = data.subarray(0, PACKET);
        free -= packet.length;
        waiting.delete(phone);
        const isLast = data.length === packet.length;
        if (!isLast) waiting.set(phone, data.subarray(PACKET));
        setTimeout(() => {
          if (phone.writable) phone.write(packet);
          if (isLast && ending.has(phone)) phone.end();
        }, ROUND_TRIP_MS / 2);
        break;
      }
    }
  }, TICK_MS);
  const server = createServer((phone) => {
    const host = connect(Number(port), hostname);
    phone.on('data', (data) => setTimeout(() => host.writable && host.write(data), ROUND_TRIP_MS / 2));
    host.on('data', (data) =>
      waiting.set(phone, Buffer.concat([waiting.get(phone) ?? Buffer.alloc(0), data])),
    );
    phone.on('error', () => {}).on('close', () => host.destroy());
    host.on('error', () => {}).on('close', () => (waiting.has(phone) ? ending.add(phone) : phone.end()));
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  return {
    origin: `${protocol}//localhost:${(server.address() as AddressInfo).port}`,
    close() {
      clearInterval(timer);
      server.close();
    },
  };
}
