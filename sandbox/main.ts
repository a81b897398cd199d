import type { IncomingMessage, ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import { serveFile } from './core/http';
import { Sandbox } from './core/sandbox';

const port = Number(process.env.PORT || 4173);
const dist = fileURLToPath(new URL('../dist', import.meta.url));

let client = (request: IncomingMessage, response: ServerResponse): unknown =>
  serveFile(dist, request.url ?? '/', response);

const sandbox = await Sandbox.start(port, { client: (request, response) => client(request, response) }).catch(
  (error: NodeJS.ErrnoException) => {
    console.error(
      error.code === 'EADDRINUSE' ? `Port ${port} is taken. Name another one: PORT=4200 npm start` : error,
    );
    process.exit(1);
  },
);

if (process.argv.includes('--dev')) {
  const { createServer } = await import('vite');
  const vite = await createServer({ server: { middlewareMode: { server: sandbox.server } }, appType: 'spa' });
  client = (request, response) => vite.middlewares(request, response);
}

console.log(`\n  The client is at ${sandbox.origin}\n`);
