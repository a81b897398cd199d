/*
 * Starts the sandbox with a fallback that serves files from a folder; `options` are spread last,
 * so a `client` given there replaces it.
 */
import { fileURLToPath } from 'node:url';
import { serveFile } from './http';
import { Sandbox, type SandboxOptions } from './sandbox';

const dist = fileURLToPath(new URL('../../dist', import.meta.url));

/** The back-end with the built client beside it. */
export const startWithClient = (port: number, options?: SandboxOptions, folder = dist): Promise<Sandbox> =>
  Sandbox.start(port, {
    client: (request, response) => serveFile(folder, request.url ?? '/', response),
    ...options,
  });
