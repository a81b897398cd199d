/*
 * Drives the lock in a browser. The first test accepts the passcode offer after a login, reloads
 * into the lock and uses up the tries; the second opens the lock through a virtual authenticator.
 * Both tap digits with `enter` and tell from the heading found by `lock` whether the cover is up.
 * Their steps build on each other, since the passcode and the count of wrong tries have to outlive
 * the reloads.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

const enter = async (page: Page, code: string) => {
  // Playwright matches names by substring unless told otherwise: without `exact`, "1" would fit
  // every button with a 1 in its name.
  for (const digit of code) await page.getByRole('button', { name: digit, exact: true }).tap();
};
const lock = (page: Page) => page.getByRole('heading', { name: 'Enter your passcode' });

test('a passcode that is set after the login covers the account, and three wrong ones end it', async ({
  page,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'lena' });
  await page.goto('/');
  await page.getByRole('button', { name: 'Log in' }).tap();
  await page.getByLabel('Email or username').fill('lena');
  await page.getByLabel(/^Password/).fill('sandbox');
  await page.getByLabel(/^Password/).press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Continue' }).tap();
  await enter(page, '1234');
  await expect(page.getByRole('heading', { name: 'Enter it once more' })).toBeVisible();
  await enter(page, '1234');
  await expect(page.getByText('Passcode is on')).toBeVisible();

  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  // The page has to be in the history before the reload, or `goBack` would have no entry of the
  // app to return to.
  await page.waitForFunction(() => history.state.depth === 1);
  await page.reload();
  await expect(lock(page)).toBeVisible();
  // Going back must not uncover the account.
  await page.goBack();
  await expect(lock(page)).toBeVisible();
  await enter(page, '1234');
  await expect(lock(page)).toBeHidden();
  await expect(page.getByRole('button', { name: 'My profile' }).first()).toBeVisible();

  await page.reload();
  for (const code of ['0000', '1111']) {
    await enter(page, code);
    // Digits typed while four still stand are dropped, so the next code has to wait until the dots
    // are empty.
    await expect(page.getByRole('img', { name: '0 of 4 digits' })).toBeVisible();
  }
  // Two wrong codes before the reload and one after it make three: the count must not start anew.
  await page.reload();
  await enter(page, '2222');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
});

test('a finger opens the lock', async ({ page, sandbox }) => {
  const session = await page.context().newCDPSession(page);
  await session.send('WebAuthn.enable');
  const { authenticatorId } = await session.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
    },
  });
  await logIn(page, sandbox);
  await page.goto('/');
  await expect(page.getByRole('img', { name: '€' }).first()).toBeVisible();
  await page.evaluate(() => {
    location.hash = '#/PasscodePage?isSetupWithBiometric=1';
  });
  // One round chooses the code and one confirms it; the words themselves are not used.
  for (const _ of ['first', 'again']) await enter(page, '4321');
  await expect(page.getByText('Fingerprint or face unlock is on')).toBeVisible();

  const isThere = (enabled: boolean) =>
    session.send('WebAuthn.setAutomaticPresenceSimulation', { authenticatorId, enabled });
  // Without simulated presence, the prompt that the lock opens by itself cannot succeed, so the
  // lock stays up long enough to be seen.
  await isThere(false);
  await page.goto('/');
  await expect(lock(page)).toBeVisible();
  await isThere(true);
  // The lock has asked for a finger by itself. That prompt may still take it, or has given up.
  const key = page.getByRole('button', { name: 'Fingerprint or face' });
  // The key can vanish between the check and the tap. The short timeouts let such a round fail
  // quickly, and `toPass` starts another.
  await expect(async () => {
    if (await key.isVisible()) await key.tap({ timeout: 500 });
    await expect(lock(page)).toBeHidden({ timeout: 1_000 });
  }).toPass();
});
