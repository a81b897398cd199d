import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain',
  '.webmanifest': 'application/manifest+json',
  '.woff2': 'font/woff2',
};

const compress = promisify(gzip);

export async function send(response: ServerResponse, body: string | Buffer, headers: Record<string, string>) {
  const isText = /json|text|svg|javascript/.test(headers['content-type'] ?? '');
  // `curl` takes no gzip, unless it is told to.
  const zipped = isText && String(response.req.headers['accept-encoding']).includes('gzip');
  response.writeHead(200, { ...headers, ...(zipped && { 'content-encoding': 'gzip' }) });
  response.end(zipped ? await compress(body) : body);
}

/** An answer of a route that is no JSON. */
export class Body {
  constructor(
    readonly content: string | Buffer,
    readonly type: string,
    readonly headers: Record<string, string> = {},
  ) {}
}

export const picture = (svg: string) => new Body(svg, 'image/svg+xml');
export const webPage = (html: string) => new Body(html, 'text/html; charset=utf-8');

/** Any text, as it may stand in HTML and SVG. */
export const inMarkup = (text: unknown): string =>
  String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

export const sendAnswer = (response: ServerResponse, answer: unknown) =>
  answer instanceof Body
    ? send(response, answer.content, {
        'content-type': answer.type,
        'cache-control': answer.type.startsWith('image') ? 'max-age=3600' : 'no-store',
        ...answer.headers,
      })
    : sendJson(response, answer);

const sendJson = (response: ServerResponse, value: unknown) =>
  send(response, JSON.stringify(value), { 'content-type': 'application/json', 'cache-control': 'no-store' });

export function notFound(response: ServerResponse): void {
  response.writeHead(404).end();
}

export function refuse(response: ServerResponse, error: Error): void {
  if (!response.headersSent) response.writeHead(400, { 'content-type': 'text/plain' });
  response.end(`${error.message}\n`);
}

export async function readJson(request: IncomingMessage): Promise<Record<string, unknown>> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const text = Buffer.concat(chunks).toString();
  return text ? JSON.parse(text) : {};
}

const ONE_OWN = new Set(['127.0.0.1', '::1', '::ffff:127.0.0.1']);

/** For what only the developer may do or see: a page of another site, or another device, is refused. */
export function requireOwn(request: IncomingMessage): void {
  // Behind a proxy everybody seems to be this machine.
  if ((process.env.ORIGIN || isForeign(request)) && process.env.CONTROL !== 'open') {
    throw new Error('Only this machine may do that, and nobody behind a proxy. CONTROL=open lets all do it.');
  }
}

/** Browsers say whether another site asks. `curl` doesn't: on this machine, only the developer runs it. */
function isForeign({ headers, socket }: IncomingMessage): boolean {
  const site = headers['sec-fetch-site'];
  return (
    (site !== undefined && site !== 'same-origin' && site !== 'none') ||
    !ONE_OWN.has(socket.remoteAddress ?? '')
  );
}

/** No other site can show the client in a frame, get hold of its window, or learn which page was open. */
export const PAGE_HEADERS = {
  'content-security-policy': "frame-ancestors 'self'",
  'cross-origin-opener-policy': 'same-origin-allow-popups',
  'referrer-policy': 'strict-origin-when-cross-origin',
};

/** Payments and other foreign pages end on this one, in any frame. It shows nothing, and tells only the client. */
const IN_ANY_FRAME = '/return.html';

/** Serves the built client. Files with a hash in their name never change. */
export async function serveFile(folder: string, path: string, response: ServerResponse): Promise<void> {
  const [name = ''] = path.split('?');
  // From the root no ".." leads further up.
  const file = join('/', name === '/' ? 'index.html' : name);
  try {
    await send(response, await readFile(join(folder, file)), {
      'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
      'x-content-type-options': 'nosniff',
      'cache-control': file.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(file.endsWith('.html') && file !== IN_ANY_FRAME && PAGE_HEADERS),
    });
  } catch {
    if (/\.\w+$/.test(file)) notFound(response);
    else await serveFile(folder, '/', response);
  }
}
