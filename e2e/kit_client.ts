import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { build } from 'vite';
import { serveFile } from '../sandbox/core/http';
import { Sandbox } from '../sandbox/core/sandbox';

/** How a player gets to pages that need to know more than their name. `open` shows one that doesn't. */
export type Ways = Record<string, (page: Page, open: (name: string) => Promise<void>) => Promise<void>>;

/** Has the sandbox do something, and starts the client anew, without the documents that it has kept. */
export async function control(page: Page, operation: string, data: object = {}): Promise<void> {
  await page.request.post(`/control/${operation}`, { data });
  await page.goto('/control');
  await page.evaluate(async () => {
    for (const { name } of await indexedDB.databases()) if (name) indexedDB.deleteDatabase(name);
  });
  await page.goto('/');
}

/** Changes a document of the partner's. */
export const offer = (page: Page, name: 'edition' | 'settings', part: object): Promise<void> =>
  control(page, 'changeDocument', { name, ...part });

/** A sandbox with a client that has the kit, which players don't get. */
export async function startWithKit(): Promise<Sandbox> {
  const folder = mkdtempSync(join(tmpdir(), 'kit-'));
  await build({ mode: 'kit', logLevel: 'warn', build: { outDir: folder, emptyOutDir: true } });
  const sandbox = await Sandbox.start(0, {
    client: (request, response) => serveFile(folder, request.url ?? '/', response),
  });
  sandbox.server.once('close', () => rmSync(folder, { recursive: true }));
  return sandbox;
}
