import type { ViteDevServer } from 'vite';
import { startWithClient } from './core/start';

const port = Number(process.env.PORT || 4173);
/** Serves the client from its sources, anew at every change of them. */
const isDev = process.argv.includes('--dev');
let vite: ViteDevServer | undefined;

const sandbox = await startWithClient(
  port,
  isDev ? { client: (request, response) => vite?.middlewares(request, response) } : {},
).catch((error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${port} is taken. Name another one: PORT=4200 npm start` : error);
  process.exit(1);
});

if (isDev) {
  const { createServer } = await import('vite');
  vite = await createServer({ server: { middlewareMode: { server: sandbox.server } } });
}

console.log(`\n  The client is at ${sandbox.origin}\n`);
