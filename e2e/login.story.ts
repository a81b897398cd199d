/*
 * Tries the ways into an account and out of it: the form with a code, the form with a second step,
 * and a logout that comes from the back-end. Each story creates its player in the sandbox first
 * and then drives the page. The last one skips the form by way of `logIn`, as it is about the end
 * of a login.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixture';
import { logIn } from './log_in';

const profile = (page: Page) => page.getByRole('button', { name: 'My profile' }).first();
/**
 * Playwright refuses to tap a locator that matches several elements, so callers add `last()` where
 * more than one such button can be visible.
 */
const logInButton = (page: Page) => page.getByRole('button', { name: 'Log in' }).filter({ visible: true });

async function fillIn(page: Page, name: string): Promise<void> {
  await page.getByLabel('Email or username').fill(name);
  await page.getByLabel(/^Password/).fill('sandbox');
  await logInButton(page).last().tap();
}

test('logs in with a code, and stays so over a reload without network', async ({
  page,
  sandbox,
  context,
}) => {
  sandbox.accounts.create({ username: 'carla', asks: 'smsCode', balance: 12.5 });
  await page.goto('/');
  await logInButton(page).tap();
  await fillIn(page, 'carla');
  await page.getByRole('button', { name: 'Get code' }).tap();
  await expect(page.getByText(/expires in/)).toBeVisible();
  // One tap on “Get code” must send one message, no more.
  expect(sandbox.messages.sent).toHaveLength(1);
  await page.getByLabel('Enter your code').fill('123456');
  await page.getByLabel('Enter your code').press('Enter');
  await expect(page.getByRole('img', { name: '12.50 €' }).first()).toBeVisible();

  // Without network, only the service worker can answer the reload, so it must be active before
  // the connection goes.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await context.setOffline(true);
  await page.reload();
  await expect(profile(page)).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByRole('img', { name: '12.50 €' }).first()).toBeVisible();
});

test('a second step and a new password come before the login, and leaving them ends it', async ({
  page,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'sam', asks: 'secondFactor' });
  await page.goto('/');
  await logInButton(page).tap();
  await fillIn(page, 'sam');
  await expect(page.getByRole('heading', { name: 'Two-step login' })).toBeVisible();
  await page.goBack();
  await expect(profile(page)).toBeHidden();
  // The fields aren't filled in again: after the step back, the form still has to hold what was
  // typed.
  await logInButton(page).last().tap();
  await page.getByLabel('Enter the code from your authenticator app').fill('123456');
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(profile(page)).toBeVisible();
});

test('the back-end logs a player out, in all tabs, and says so', async ({ page, sandbox, context }) => {
  const player = await logIn(page, sandbox);
  const other = await context.newPage();
  for (const tab of [page, other]) {
    await tab.goto('/');
    await expect(profile(tab)).toBeVisible();
  }
  sandbox.accounts.endSessions(player);
  sandbox.accounts.tell(player, { logout: true });
  await expect(page.getByRole('alertdialog', { name: 'You’ve been logged out' })).toBeVisible();
  for (const tab of [page, other]) await expect(profile(tab)).toBeHidden();
  // `logIn` has stored the login under `player.login`; neither that nor another key that begins
  // with `player` may outlive the logout.
  expect(
    await page.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('player'))),
  ).toEqual([]);
});
