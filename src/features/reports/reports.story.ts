/*
 * Plays two stories in a browser against the sandbox: a player fetches the statement of a year,
 * and another narrows down a long list of logins. Both set up their data after logging in and
 * before opening the page that shows it.
 */
import { readFile } from 'node:fs/promises';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

test('players look back at a year, and take its statement along', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 50 });
  sandbox.accounts.move(player, -10);
  // The two moves come to -10 + 1025.5 = 1015.5, which the table has to show as 1.015,50.
  sandbox.accounts.move(player, 1025.5);
  await page.goto('/profile/user-reports');
  await page.getByRole('button', { name: 'Select a year' }).tap();
  const year = String(new Date().getFullYear());
  await page.getByRole('button', { name: year }).tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await page.getByRole('button', { name: 'Show' }).tap();
  // The report has to be there after a reload too, without another tap on the button.
  await page.reload();
  await expect(page.getByRole('cell', { name: '1.015,50' }).first()).toBeVisible();

  // Starts listening before the tap, since a download that began earlier would be missed. It isn't
  // awaited here, or the tap would never come.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).tap();
  const file = await download;
  expect(file.suggestedFilename()).toMatch(new RegExp(`^Annual_Betting_Report_${year}_\\d+\\.pdf$`));
  // A PDF begins with these five characters, so this tells a real document from an error page
  // saved under the same name.
  expect((await readFile(await file.path())).subarray(0, 5).toString()).toBe('%PDF-');
});

test('a long history of logins can be narrowed down, and an empty period left again', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  sandbox.control.get('addLogins')?.({ username: 'anna', count: 5_000, hours: 0.1 });
  await page.goto('/profile/session-history');
  const logins = page.getByRole('article').filter({ hasText: 'Logged in' });
  await expect(logins.first()).toBeVisible();
  // Only picks the period in the filter; the list changes after Apply.
  const choose = async (period: string) => {
    await page.getByRole('button', { name: 'Filters' }).tap();
    await page.getByRole('button', { name: period }).tap();
  };
  await choose('Choose dates');
  // The first day of last month is picked for both fields, which makes a period of one day. Only
  // From goes back a month, because the picker for To starts out from the day chosen as From.
  for (const field of ['From', 'To']) {
    await page.getByRole('button', { name: field, exact: true }).tap();
    if (field === 'From') await page.getByRole('button', { name: 'Previous month' }).tap();
    // The comma and the spaces around the 1 keep out days such as 11 and 21.
    await page.getByRole('button', { name: /, 1 \w+ \d{4}$/ }).tap();
    await page.getByRole('button', { name: 'Done' }).tap();
  }
  await page.getByRole('button', { name: 'Apply' }).tap();
  await expect(page.getByText('No logins in this period')).toBeVisible();
  // Leaves the empty period by a preset, which drops the two dates.
  await choose('Last 30 days');
  await page.getByRole('button', { name: 'Apply' }).tap();
  await expect(logins.first()).toBeVisible();
});
