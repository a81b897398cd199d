/*
 * Checks that two tabs of one browser keep in step without a reload. Both belong to one context,
 * so they share what the browser stores. One tab makes a change, and the other is watched until it
 * shows it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixture';

const sports = (page: Page) => page.getByRole('list', { name: 'Sports' }).getByRole('listitem');

test('what is pinned in one tab is not lost to the other', async ({ page, context, sandbox }) => {
  sandbox.world.freeze(true);
  const other = await context.newPage();
  for (const tab of [page, other]) {
    await tab.goto('/');
    await tab.getByRole('button', { name: 'Live', exact: true }).click();
    await expect(sports(tab).first()).toBeVisible();
  }
  const pin = (tab: Page, sport: string) =>
    tab.getByRole('button', { name: `Keep ${sport} in front` }).click();
  await pin(page, 'Basketball');
  // The second pin waits until this tab knows of the first, and must then add to it rather than
  // replace it.
  await expect(sports(other).first()).toContainText('Basketball');
  await pin(other, 'Tennis');
  for (const tab of [page, other]) {
    await expect(sports(tab).getByRole('button', { name: /front$/, pressed: true })).toHaveCount(2);
  }
});

test('a language, a theme and a clock that are chosen in one tab hold in all', async ({ page, context }) => {
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Prematch', exact: true }).click();
  // The time has to end the text, so this matches "18:30" but not "6:30 PM".
  await expect(page.getByText(/^\D*\d\d:\d\d$/).first()).toBeVisible();
  const ground = () =>
    page.evaluate(() => getComputedStyle(document.documentElement).getPropertyValue('--background'));
  const before = await ground();
  const other = await context.newPage();
  // Browsers report a change of localStorage only to other documents of the same origin, so it is
  // written in a second tab. The values are JSON, hence the quotes within the texts.
  await other.goto('/control');
  await other.evaluate(() => {
    localStorage.setItem('time_format_store_key', '0');
    localStorage.setItem('lang_code', '"de_DE"');
    localStorage.setItem('theme_code', '"light"');
  });
  await expect(page.getByRole('navigation').getByRole('button', { name: 'Wetten' })).toBeVisible();
  await expect(page.getByText(/\d\d:\d\d (AM|PM)$/).first()).toBeVisible();
  expect(await ground()).not.toBe(before);
});

test('who logs in in one tab needs no account in the other', async ({ page, context, sandbox }) => {
  sandbox.accounts.create({ username: 'ben', balance: 250 });
  const other = await context.newPage();
  await page.goto('/');
  await page.getByRole('button', { name: 'Join', exact: true }).click();
  // The form for a new account stands open in the first tab, and has to close once the second has
  // logged in.
  const title = page.getByRole('heading', { name: 'Create account' });
  await expect(title).toBeVisible();
  await other.goto('/');
  await other.getByRole('button', { name: 'Log in' }).first().click();
  await other.getByLabel('Email or username').fill('ben');
  await other.getByLabel(/^Password/).fill('sandbox');
  await other.getByLabel(/^Password/).press('Enter');
  await expect(title).toBeHidden();
  await expect(page.getByRole('img', { name: '250.00 €' }).first()).toBeVisible();
});
