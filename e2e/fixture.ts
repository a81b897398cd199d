import { fileURLToPath } from 'node:url';
import { test as base } from '@playwright/test';
import { serveFile } from '../sandbox/core/http';
import { Sandbox } from '../sandbox/core/sandbox';

export { expect } from '@playwright/test';

const dist = fileURLToPath(new URL('../dist', import.meta.url));

/** Each story has a back-end of its own: it may stop time, cut connections and end games. */
export const test = base.extend<{ sandbox: Sandbox; baseURL: string }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of what is needed from the pattern
  sandbox: async ({}, use) => {
    const sandbox = await Sandbox.start(0, {
      client: (request, response) => serveFile(dist, request.url ?? '/', response),
    });
    await use(sandbox);
    await sandbox.stop();
  },
  baseURL: ({ sandbox }, use) => use(sandbox.origin),
});
