import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, odds, test } from '../../../e2e/fixture';
import { merge } from '../../../sandbox/core/documents';

const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const balance = (page: Page) => page.getByRole('img', { name: '0.00 €' }).first();

async function choose(page: Page, field: RegExp, value: string): Promise<void> {
  await page.getByRole('button', { name: field }).tap();
  await page.getByPlaceholder('Search').fill(value);
  await page.getByRole('button', { name: value, exact: true }).tap();
  await button(page, 'Confirm').tap();
}

async function giveCode(page: Page): Promise<void> {
  await page.getByRole('textbox', { name: 'Enter your code' }).fill('123456');
  await page.getByRole('textbox', { name: 'Enter your code' }).press('Enter');
}

/** How opaque the background of a picture is. In an album, light letters on a transparent one can't be read. */
async function opacityOf(picture: string): Promise<number | undefined> {
  const bytes = Uint8Array.from(atob(picture), (letter) => letter.charCodeAt(0));
  const context = document.createElement('canvas').getContext('2d');
  context?.drawImage(await createImageBitmap(new Blob([bytes])), 0, 0);
  return context?.getImageData(0, 0, 1, 1).data[3];
}

test('a visitor joins in three steps, and nothing typed gets lost on the way', async ({ page, sandbox }) => {
  sandbox.accounts.create({ username: 'taken', email: 'taken@example.com' });
  await page.goto('/');
  await button(page, 'Join').tap();

  await button(page, 'Next').tap();
  await expect(page.getByLabel(/^Email/)).toBeFocused();
  await page.getByLabel(/^Email/).fill('taken@example.com');
  // A phone number as it is written at home.
  await page.getByLabel(/^Phone/).fill('0151 2345678');
  await page.getByLabel(/^Password/).fill('quietriver7');
  await page.getByLabel(/^Repeat password/).fill('quietriver8');
  await button(page, 'Next').tap();
  await expect(page.getByText('The passwords don’t match')).toBeVisible();
  await page.getByLabel(/^Repeat password/).fill('quietriver7');
  // Enter does what the button does.
  await page.getByLabel(/^Repeat password/).press('Enter');

  await page.getByLabel(/^First name/).fill('Maren');
  await page.getByLabel(/^Last name/).fill('Oakes');
  await page.getByLabel('Female').check();
  await page.getByRole('button', { name: /^Date of birth/ }).tap();
  await page.getByLabel('Year').selectOption('1994');
  await page.getByLabel('Month', { exact: true }).selectOption('August');
  await page.getByRole('button', { name: 'Sunday, 14 August 1994' }).tap();
  await button(page, 'Select 14.08.1994').tap();
  await choose(page, /^City/, 'Hamburg');
  await page.getByLabel(/^Postcode/).fill('20095');
  await page.goBack();
  await expect(page.getByLabel(/^Email/)).toHaveValue('taken@example.com');
  // The next session wants a code with every new account.
  sandbox.documents.session.partner_config.sms_restrictions = [1];
  // A phone may end the page while its player looks something up. Only passwords are typed again.
  expect(await page.evaluate(() => JSON.stringify({ ...sessionStorage }))).not.toContain('quietriver');
  await page.reload();
  await expect(page.getByLabel(/^Email/)).toHaveValue('taken@example.com');
  await page.getByLabel(/^Password/).fill('quietriver7');
  await page.getByLabel(/^Repeat password/).fill('quietriver7');
  await button(page, 'Next').tap();
  await expect(page.getByLabel(/^First name/)).toHaveValue('Maren');
  await button(page, 'Next').tap();

  await page.getByLabel(/^I’m 18 or older/).check();
  await button(page, 'Create account').tap();
  await button(page, 'Get code').tap();
  await giveCode(page);
  await button(page, 'Start again').tap();
  // The address that is taken stands on the first step, and is marked there until it changes.
  await button(page, 'Next').tap();
  await expect(page.getByLabel(/^Email/)).toHaveAttribute('aria-invalid', 'true');
  await expect(page.getByLabel(/^Email/)).toBeFocused();
  await page.getByLabel(/^Email/).fill('maren@example.com');
  for (const _ of [1, 2]) await button(page, 'Next').tap();
  await button(page, 'Create account').tap();
  await giveCode(page);
  await expect(balance(page)).toBeVisible();
  expect(sandbox.accounts.find('maren@example.com')?.profile).toMatchObject({
    first_name: 'Maren',
    birth_date: '1994-08-14',
    city: 'Hamburg',
    phone: '491512345678',
  });
});

test('an account in one click shows its password, also when the login fails', async ({ page, sandbox }) => {
  sandbox.documents.settings.userAuthentication = { oneClickRegistration: { enabled: true } };
  // A link opens the page on a slow line: the form is there long before the back-end has said a word.
  sandbox.orbel.roundTrip = 1_000;
  await page.goto('/registration');
  await page.getByRole('tab', { name: 'In one click' }).tap();
  await expect(page.getByRole('button', { name: /^Currency/ })).toContainText('Euro');
  sandbox.orbel.roundTrip = 0;
  // There is no box to tick, and the back-end is told that the player has accepted the terms.
  await expect(page.getByText('By creating an account you agree to:')).toBeVisible();
  const name = await page.getByLabel(/^Username/).inputValue();
  sandbox.control.get('failNext')?.({ command: 'login', code: 3 });
  await button(page, 'Create account').tap();
  const credentials = page.getByRole('dialog', { name: 'Your account is ready' });
  const password = await credentials.getByRole('definition').last().textContent();
  expect(sandbox.accounts.find(name)?.password).toBe(password);
  const download = page.waitForEvent('download');
  await credentials.getByRole('button', { name: 'Save as a picture' }).tap();
  const picture = await readFile(await (await download).path(), 'base64');
  expect(await page.evaluate(opacityOf, picture)).toBe(255);
  await credentials.getByRole('button', { name: 'Continue' }).tap();
  await expect(page.getByRole('heading', { name: 'Log in' })).toBeVisible();
});

test('who joins from the slip finds it again, and the bonus of their promo code', async ({
  page,
  sandbox,
}) => {
  sandbox.documents.settings.userAuthentication = { oneClickRegistration: { enabled: true } };
  // With this setting, the first price opens the slip.
  merge(sandbox.documents.edition, {
    betting_options: { betting_modes: { expanded_single_enabled: { enabled: true } } },
  });
  await page.goto('/');
  await odds(page).first().tap();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await slip.getByRole('button', { name: /log in/i }).tap();
  await page.getByTestId('LoginPage_Text_JOIN').tap();
  await page.getByRole('tab', { name: 'In one click' }).tap();
  const username = await page.getByLabel(/^Username/).inputValue();
  const promoCode = page.getByLabel('Promo code').filter({ visible: true });
  await promoCode.fill('NOTHING');
  await button(page, 'Create account').tap();
  await expect(promoCode).toBeFocused();
  await promoCode.fill('goal10');
  await button(page, 'Create account').tap();
  await button(page, 'Continue').tap();
  // No other question comes up.
  await expect(slip.getByRole('button', { name: 'Deposit now' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toBeHidden();
  expect(sandbox.bonuses.of(sandbox.accounts.named(username))).toHaveLength(1);

  // A player who comes back from the wallet finds the slip again, too, with the bonus that they were given meanwhile.
  await slip.getByRole('button', { name: 'Deposit now' }).tap();
  await expect(page.getByRole('heading', { name: 'Wallet' })).toBeVisible();
  sandbox.control.get('changePlayer')?.({ username, is_verified: true });
  sandbox.control.get('giveBonus')?.({ username, amount: 5 });
  await page.goBack();
  await expect(slip.getByRole('switch', { name: 'Use a free bet' })).toBeVisible();
});

test('a partner’s own page registers in place of ours, and ends at the login', async ({ page, sandbox }) => {
  const outside = sandbox.framesOrigin;
  Object.assign(sandbox.documents.settings.app as object, {
    registrationFormCustomLink: `${outside}/outside-registration`,
  });
  await page.goto('/');
  await button(page, 'Join').tap();
  await page.frameLocator('iframe').getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByRole('heading', { name: 'Log in' })).toBeVisible();
});

test('a forgotten password is replaced by way of an e-mail', async ({ page, sandbox, context }) => {
  sandbox.accounts.create({ username: 'olga', email: 'olga@example.com', balance: 0 });
  await page.goto('/');
  await button(page, 'Log in').tap();
  await page.getByRole('button', { name: 'Forgot your password?' }).tap();
  await expect(page.getByRole('tab', { name: 'By email' })).toBeVisible();
  // Only the back-end says by which ways a password can be replaced. After a reload its answer comes later than the
  // page.
  sandbox.orbel.roundTrip = 1_000;
  await page.reload();
  await page.getByRole('tab', { name: 'By email' }).tap();
  sandbox.orbel.roundTrip = 0;
  await page
    .getByRole('textbox', { name: /^Email/ })
    .last()
    .fill('olga@example.com');
  await button(page, 'Send link').tap();
  const sent = page.getByRole('alertdialog', { name: 'Check your inbox' });
  // Who has mistyped the address can still see it.
  await expect(sent).toContainText('olga@example.com');
  await sent.getByRole('button').tap();

  const inbox = await context.newPage();
  await inbox.goto('/messages');
  await inbox.getByRole('link').tap();
  await inbox.getByLabel('New password').fill('quietriver7');
  await inbox.getByRole('button', { name: 'Save' }).tap();
  await expect(inbox.getByText('Log in with your new password.')).toBeVisible();
  await inbox.close();

  await page.goBack();
  await page.getByLabel('Email or username').fill('olga');
  await page.getByLabel(/^Password/).fill('quietriver7');
  await button(page, 'Log in').tap();
  await expect(balance(page)).toBeVisible();
});
