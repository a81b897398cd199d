import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { pipeline } from 'node:stream';
import type { Page } from '@playwright/test';
import { startWithClient } from '../sandbox/core/start';
import { expect, odds, test } from './fixture';

const price = (page: Page) => odds(page).first();
const notice = (page: Page) => page.getByRole('alert');
/** A price that may be old. Others are locked because their market is paused. */
const old = (page: Page) => page.locator('[data-id][data-old]').first();

/**
 * From here on time passes by `runFor` alone. On a busy machine it would run on during a tap, and a page that was late
 * by seconds takes that for a sleep, and looks after its connection.
 */
async function stopTime(page: Page): Promise<void> {
  // Where the page's clock has passed this moment already, the first try fails, but stops the clock.
  await expect(async () => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 100)).toPass();
  await expect(old(page)).toBeHidden();
}

test('a short loss locks the prices and takes nothing away, a long one says so', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.clock.install();
  await page.goto('/');
  const id = Number(await price(page).getAttribute('data-id'));
  await stopTime(page);
  sandbox.orbel.accepting = false;
  sandbox.orbel.dropAll();
  await expect(old(page)).toBeVisible();
  await expect(notice(page)).toBeHidden();
  await page.clock.runFor(4_000);
  await expect(notice(page)).toContainText('Reconnecting');
  sandbox.world.setPrice(id, 8.88);
  sandbox.orbel.accepting = true;
  await page.clock.resume();
  await expect(notice(page)).toBeHidden();
  await expect(price(page)).toContainText('8.88');
  await expect(old(page)).toBeHidden();
});

test('a line that has died without a word is said to be slow, and given up within 20 seconds', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.clock.install();
  await page.goto('/');
  const id = Number(await price(page).getAttribute('data-id'));
  await stopTime(page);
  sandbox.orbel.cutOffAll();
  sandbox.world.setPrice(id, 8.88);
  await price(page).tap();
  await page.clock.runFor(5_000);
  await expect(page.getByText('connection is slow')).toBeVisible();
  await page.clock.runFor(15_000);
  await page.clock.resume();
  await expect(price(page)).toContainText('8.88');
});

test('a back-end that has moved is found', async ({ page, sandbox }) => {
  await page.goto('/');
  await expect(price(page)).toBeVisible();
  const other = await startWithClient(0);
  try {
    other.world.freeze(true);
    sandbox.documents.edition.orbel = { urls: [`${other.origin.replace('http', 'ws')}/orbel`] };
    sandbox.orbel.accepting = false;
    await page.reload();
    await expect(price(page)).toBeVisible();
    expect(other.orbel.clients.size).toBe(1);
  } finally {
    await other.stop();
  }
});

test('an address that a network holds back costs a start a few seconds, not its patience', async ({
  page,
  sandbox,
}) => {
  // It takes the connection, and says nothing.
  const silent = createServer().listen(0);
  await once(silent, 'listening');
  const { port } = silent.address() as AddressInfo;
  // Another one refuses at once, and one is badly written.
  const urls = ['ws://127.0.0.1:1', `ws://127.0.0.1:${port}`, 'wss://', '/orbel'];
  sandbox.documents.edition.orbel = { urls };
  await page.goto('/');
  await expect(price(page)).toBeVisible({ timeout: 9_000 });
  silent.close();
});

test('who comes into a network that holds back the address in use has prices again after a few seconds', async ({
  page,
  sandbox,
}) => {
  let isHeldBack = false;
  const lines = new Set<Socket>();
  const first = createServer((line) => {
    lines.add(line.on('error', () => {}));
    if (!isHeldBack) pipeline(line, connect(Number(new URL(sandbox.origin).port)), line, () => {});
  }).listen(0);
  await once(first, 'listening');
  const { port } = first.address() as AddressInfo;
  sandbox.documents.edition.orbel = { urls: [`ws://127.0.0.1:${port}/orbel`, '/orbel'] };
  await page.goto('/');
  await expect(price(page)).toBeVisible();
  // An address that ends its sessions at once is left for another reason.
  await page.waitForFunction(() => performance.now() > 5_000);
  isHeldBack = true;
  for (const line of lines) line.destroy();
  await expect(old(page)).toBeVisible();
  await expect(old(page)).toBeHidden({ timeout: 9_000 });
  first.close();
  for (const line of lines) line.destroy();
});

test('a client that the back-end refuses is told why', async ({ page, sandbox }) => {
  // A passing trouble is no refusal.
  sandbox.orbel.faults.set('validate_recaptcha', [3]);
  await page.goto('/');
  await expect(price(page)).toBeVisible();
  await expect.poll(() => sandbox.orbel.faults.get('validate_recaptcha')).toEqual([]);
  await expect(notice(page)).toBeHidden();

  sandbox.orbel.faults.set('validate_recaptcha', Array(99).fill(29));
  await page.reload();
  await expect(notice(page).getByRole('button')).toBeVisible();

  sandbox.orbel.faults.clear();
  sandbox.orbel.faults.set('request_session', Array(99).fill(30));
  await page.reload();
  await expect(notice(page)).toContainText('location');
  // The player has left the place, or the back-end has changed its mind.
  sandbox.orbel.faults.clear();
  await expect(notice(page)).toBeHidden();
  await expect(price(page)).toBeVisible();
});
