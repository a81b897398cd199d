/*
 * Starts the sandbox with its client on a free port and sends it, in turn, a path that climbs out
 * of the folder, a malformed WebSocket frame and a proper command. The last step opens a new
 * connection, which shows that the server has survived the broken one.
 */
import { once } from 'node:events';
import { request } from 'node:http';
import { connect } from 'node:net';
import { expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { startWithClient } from './start';

const open = async (origin: string) => {
  const socket = new WebSocket(`${origin.replace('http', 'ws')}/orbel`);
  await once(socket, 'open');
  return socket;
};

it('keeps to its own files and outlives clients that send nonsense', async () => {
  const sandbox = await startWithClient(0);
  const { port } = new URL(sandbox.origin);
  try {
    // A whole address, as a proxy is asked for: its path isn't tidied on the way.
    const asked = request({ port, path: 'http://a/../../../package.json' }).end();
    const [answer] = await once(asked, 'response');
    expect(answer.statusCode).toBe(404);
    answer.resume();

    const broken = connect(Number(port));
    broken.write(
      'GET /orbel HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n' +
        'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n\r\n',
    );
    // The answer to the upgrade has to arrive first, so that the next bytes are read as a frame
    // and not as part of the HTTP request.
    await once(broken, 'data');
    // A frame with reserved bits set.
    broken.on('error', () => {}).write(Buffer.from([0xff, 0xff, 0xff, 0xff]));
    await once(broken.resume(), 'close');

    const socket = await open(sandbox.origin);
    socket.send('{"command":"request_session","params":null,"rid":"a"}');
    const [text] = await once(socket, 'message');
    expect(JSON.parse(String(text))).toMatchObject({ rid: 'a', code: 0 });
    socket.close();
  } finally {
    // Runs after a failed expectation too, or the server would stay open.
    await sandbox.stop();
  }
});
