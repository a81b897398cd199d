import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { EDITION } from '../sandbox/core/documents';
import type { Json } from '../sandbox/core/orbel';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';
import { findFlavor } from '../src/core/config/flavor';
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
        // Other stories may be building the client meanwhile, each into a folder of its own.
        ['build', '--bypass-lock', '--logLevel', 'warn', '--emptyOutDir', '--outDir', folder],
        {
          cwd: root,
          env: { ...process.env, VITE_EDITION: NAME },
          stdio: 'inherit',
        },
      );
      const { siteId } = EDITION;
      EDITION.siteId = findFlavor({ VITE_EDITION: NAME }).siteId;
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

// One worker, which builds the client once.
test.describe.configure({ mode: 'default' });

/** Logs in a player who has confirmed the notice on cookies. */
const goIn = async (page: Page, sandbox: Sandbox, record: Json) => {
  await page.addInitScript(() => localStorage.setItem('COOKIE_ALERT_WAS_SHOWN', 'true'));
  return logIn(page, sandbox, record);
};

test('another edition comes up with its own rules', async ({ page, sandbox }) => {
  await page.goto('/');
  // This edition tells of cookies at each start, until the player has confirmed it.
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
  // This partner's catalogue has games of skill in another place, and so has its sandbox.
  await page.goto('/games');
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  await expect(page.locator('img[src*="/casino/"]').first()).toBeVisible();
  await page.getByRole('button', { name: 'All providers' }).tap();
  await expect(page.getByRole('button', { name: 'Saltbox' })).toBeVisible();
});

test('a payment is for the balance that the player has chosen, and what is kept of it is known before', async ({
  page,
  sandbox,
}) => {
  const player = await goIn(page, sandbox, { balance: 100, casino_balance: 50 });
  const inFront = page.locator(':not([inert] *)');
  const casino = page.getByRole('radio', { name: 'Casino' }).and(inFront);
  const alert = page.getByRole('alertdialog');
  await page.goto('/');
  await page.getByRole('button', { name: 'Deposit', exact: true }).tap();
  await expect(page.getByRole('tab')).toHaveText(['Deposit', 'Transfer']);
  await casino.tap();
  // In betting shops, only money for sports bets is paid in.
  await expect(page.getByRole('button', { name: 'Betting shop' })).toBeHidden();
  await page.reload();
  await expect(casino).toBeChecked();
  await page.getByRole('button', { name: 'veltoro' }).tap();
  await page.getByRole('button', { name: '25', exact: true }).tap();
  await page.getByRole('textbox', { name: 'Voucher code' }).fill('1234');
  await page.getByRole('button', { name: 'Deposit', exact: true }).tap();
  await alert.getByRole('button', { name: 'OK' }).tap();
  expect(player.profile).toMatchObject({ balance: 100, casino_balance: 75 });

  await page.goto('/#/WalletsPage');
  await expect(page.getByRole('tab', { name: 'Withdraw' })).toBeVisible();
  await casino.tap();
  await page.getByRole('tab', { name: 'Withdraw' }).tap();
  await expect(casino).not.toBeChecked();
  await casino.tap();
  // A look at earlier withdrawals doesn't change the choice.
  await page.getByRole('tab', { name: 'Status' }).tap();
  await page.getByRole('tab', { name: 'New withdrawal' }).tap();
  await expect(casino).toBeChecked();
  await page.getByRole('button', { name: 'Larkpay' }).and(inFront).tap();
  await expect(page.getByText('Fee on unplayed amount')).toBeVisible();
  await page.getByRole('textbox', { name: 'Amount' }).fill('75');
  const withdraw = page.getByRole('button', { name: 'Withdraw', exact: true }).and(inFront);
  await withdraw.tap();
  await expect(alert).toContainText('you’ll receive 73.75 €');
  await alert.getByRole('button', { name: 'Cancel' }).tap();
  await expect(alert).toBeHidden();
  expect(player.profile.casino_balance).toBe(75);
  await withdraw.tap();
  await alert.getByRole('button', { name: 'Withdraw' }).tap();
  await expect(page.getByRole('alertdialog', { name: 'Withdrawal requested' })).toBeVisible();
  expect(player.profile).toMatchObject({ balance: 100, casino_balance: 0 });
});

test('who lives abroad has one way to pay, and nobody else has it', async ({ page, sandbox }) => {
  const player = await goIn(page, sandbox, { balance: 100 });
  await page.goto('/wallet/deposit');
  const [usual, abroad] = [
    page.getByRole('button', { name: 'Larkpay' }),
    page.getByRole('button', { name: 'Overbridge' }),
  ] as const;
  await expect(usual).toBeVisible();
  await expect(abroad).toBeHidden();
  sandbox.accounts.change(player, { is_resident: false });
  await expect(abroad).toBeVisible();
  await expect(usual).toBeHidden();
});
