import { existsSync } from 'node:fs';
import type { ViteDevServer } from 'vite';
import { startWithClient } from './core/start';

const port = process.env.PORT || '4173';
const PORT_TROUBLE: Record<string, string> = {
  EADDRINUSE: 'is taken',
  EACCES: 'needs more rights',
  ERR_SOCKET_BAD_PORT: 'is no port',
};
/** Serves the client from its sources, anew at every change of them. */
const isDev = process.argv.includes('--dev');
let vite: Promise<ViteDevServer> | undefined;

const sandbox = await startWithClient(
  Number(port),
  isDev ? { client: async (request, response) => (await vite)?.middlewares(request, response) } : {},
).catch((error: NodeJS.ErrnoException) => {
  const trouble = PORT_TROUBLE[error.code ?? ''];
  console.error(trouble ? `Port ${port} ${trouble}. Name another one: PORT=4200 npm start` : error);
  process.exit(1);
});

// With these services the client asks for consent at the first visit, which most tests can do without.
sandbox.control.get('changeDocument')?.({
  name: 'edition',
  analitics: {
    firebase: { url: '/analytics/firebase' },
    appsflyer: { key: 'sandbox', url: '/analytics/appsflyer' },
  },
});

// What one edition alone has, like its currency, logo and players. Tests do without.
const own = new URL(`./editions/${process.env.VITE_EDITION || 'pelmar'}.ts`, import.meta.url);
if (existsSync(own)) (await import(own.href)).enter(sandbox);

if (isDev) {
  const { server } = sandbox;
  // Requests that come before Vite is ready wait for it.
  vite = import('vite').then(({ createServer }) =>
    createServer({ server: { middlewareMode: { server }, hmr: { server } } }),
  );
  await vite;
}

console.log(`\n  The client is at ${sandbox.origin}\n`);
