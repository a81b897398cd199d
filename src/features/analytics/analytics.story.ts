/*
 * Plays through the question about usage data in a browser and compares the answer with the
 * reports that reached the sandbox. Each test begins with addresses for both services, lets
 * `beAsked` bring up the question, and reads the reports through `sent`.
 */
import type { Page } from '@playwright/test';
import { expect, odds, test } from '../../../e2e/fixture';
import type { Sandbox } from '../../../sandbox/core/sandbox';

type Sent = { service: string; name: string; parameters?: object; values?: object };

const sent = (sandbox: Sandbox) => sandbox.control.get('reports')?.({}) as Sent[];
const question = 'Help us get better?';

// A service without an address drops its reports, and an empty list would then prove nothing.
test.beforeEach(({ sandbox }) => {
  sandbox.control.get('changeDocument')?.({
    name: 'edition',
    analitics: {
      firebase: { url: '/analytics/firebase' },
      appsflyer: { key: 'key', url: '/analytics/appsflyer' },
    },
  });
});

/** The question comes with a change of page, some seconds after the start. */
async function beAsked(page: Page) {
  const dialog = page.getByRole('alertdialog', { name: question });
  // A round that fails is tried again, and looks for the dialog before it taps. The short time
  // limits keep a failed round from using up the test's time.
  await expect(async () => {
    if (await dialog.isVisible()) return;
    for (const name of ['Live', 'Home']) {
      await page.getByRole('button', { name, exact: true }).tap({ timeout: 1_000 });
    }
    await expect(dialog).toBeVisible({ timeout: 1_000 });
  }).toPass();
  return dialog;
}

test('nothing is counted before the player allows it, nor once they have taken that back', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await odds(page).first().tap();
  const dialog = await beAsked(page);
  expect(sent(sandbox)).toEqual([]);
  await dialog.getByRole('button', { name: 'Yes, that’s fine' }).tap();
  // The odds were tapped before the "yes", so this report has waited for the answer.
  await expect.poll(() => sent(sandbox).map(({ name }) => name)).toContain('add_to_coupon');

  // The question may have come up on the way to another page.
  await page.getByRole('button', { name: 'Home', exact: true }).tap();
  await page.waitForFunction(() => history.state.depth === 0);
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).tap();
  await expect.poll(() => sent(sandbox).map(({ name }) => name)).toContain('login_header_button');
  // The "yes" has outlived the reload, so nobody is asked again.
  await expect(dialog).toBeHidden();

  await page.goto('/#/SettingsPage');
  await page.getByRole('button', { name: 'Usage data' }).tap();
  await dialog.getByRole('button', { name: 'No, thanks' }).tap();
  await expect(page.getByRole('button', { name: 'Usage data Not counted' })).toBeVisible();
  // Reports from before the "no" remain in the list, so only their number can be compared.
  const before = sent(sandbox).length;
  await page.goBack();
  await page.getByRole('button', { name: 'Log in' }).tap();
  // Shows that the tap has worked. The same button was reported above, while the "yes" still held.
  await expect(page.getByRole('button', { name: 'Log in' }).last()).toBeVisible();
  expect(sent(sandbox)).toHaveLength(before);
});

test('who says no is left alone', async ({ page, sandbox }) => {
  await page.goto('/');
  const dialog = await beAsked(page);
  await dialog.getByRole('button', { name: 'No, thanks' }).tap();
  await odds(page).first().tap();
  // Without this, the empty list could also come from a tap that missed.
  await expect(page.getByRole('button', { name: 'Bet slip, 1', exact: true })).toBeVisible();
  expect(sent(sandbox)).toEqual([]);
});
