import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { EDITION, SITES } from '../sandbox/core/documents';
import { startWithClient } from '../sandbox/core/start';
import { test as base, expect } from './fixture';
import { logIn } from './log_in';

const NAME = 'orvane';
const root = fileURLToPath(new URL('..', import.meta.url));

/** The client of another partner, beside a back-end that serves that one. */
const test = base.extend<object, { client: string }>({
  client: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of what a fixture needs from here.
    async ({}, use) => {
      const folder = mkdtempSync(join(tmpdir(), 'client-'));
      execFileSync(
        'node_modules/.bin/vite',
        ['build', '--logLevel', 'warn', '--emptyOutDir', '--outDir', folder],
        {
          cwd: root,
          env: { ...process.env, VITE_EDITION: NAME },
          stdio: 'inherit',
        },
      );
      const { siteId } = EDITION;
      EDITION.siteId = SITES[NAME] ?? 0;
      await use(folder);
      EDITION.siteId = siteId;
      rmSync(folder, { recursive: true });
    },
    { scope: 'worker', timeout: 120_000 },
  ],
  sandbox: async ({ world, client }, use) => {
    const sandbox = await startWithClient(0, { world }, client);
    await use(sandbox);
    await sandbox.stop();
  },
});

test('another edition comes up with its own rules', async ({ page, sandbox }) => {
  await page.goto('/');
  // Asked at each start until it is confirmed.
  await page.getByRole('alertdialog', { name: 'Cookies' }).getByRole('button').tap();
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  // Phone numbers are written as at home.
  sandbox.accounts.create({ username: 'juma', phone: '254712345678' });
  await page.getByRole('button', { name: 'Log in' }).tap();
  await page.getByRole('button', { name: 'Forgot your password?' }).tap();
  await page.getByRole('textbox', { name: 'Phone' }).fill('0712 345678');
  await page.getByRole('button', { name: 'Send message' }).tap();
  await expect(page.getByRole('alertdialog')).toContainText('Check your');

  await logIn(page, sandbox, { balance: 100 });
  await page.goto('/wallet/deposit');
  await expect(page.getByRole('button', { name: /Bank card/ })).toBeVisible();

  // Verified players of other editions read here whether they may have bonuses.
  await page.goto('/my-profile');
  await expect(page.getByText('Verified')).toBeVisible();
  await expect(page.getByText(/^Bonuses:/)).toBeHidden();
  // The sandbox has them where this partner has.
  await page.goto('/games');
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  await expect(page.locator('img[src*="/casino/"]').first()).toBeVisible();
  await page.getByRole('button', { name: 'All providers' }).tap();
  await expect(page.getByRole('button', { name: 'Saltbox' })).toBeVisible();
});
