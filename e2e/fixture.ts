import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';

export { expect } from '@playwright/test';

/** Each story has a back-end of its own: it may stop time, cut connections and end games. */
export const test = base.extend<{ sandbox: Sandbox; baseURL: string }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of what is needed from the pattern
  sandbox: async ({}, use) => {
    const sandbox = await startWithClient(0);
    await use(sandbox);
    await sandbox.stop();
  },
  baseURL: ({ sandbox }, use) => use(sandbox.origin),
  /** What the page's own policy forbids is a fault of the client. */
  page: async ({ page }, use) => {
    const refused: string[] = [];
    page.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) refused.push(message.text());
    });
    await use(page);
    expect(refused).toEqual([]);
  },
});

/** The prices on the page that is open; the `data-id` of each is the selection. */
export const odds = (page: Page | Locator) =>
  page.getByRole('article').getByRole('button', { name: /\d+\.\d\d/ });
