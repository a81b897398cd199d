/*
 * Plays out what becomes of a login, a bet or a payment when tabs compete, sessions end or the
 * back-end drops its connections. Small helpers do a player's part on the page, while the stories
 * steer the sandbox directly and check what the page shows, in places the account's balance too.
 * Tabs of one context share their storage, so a login in one can reach the other. Faults, delays
 * and lost answers have to be set up before the step that is to meet them.
 */
import type { Page } from '@playwright/test';
import type { Player } from '../sandbox/core/accounts';
import { expect, odds, test } from './fixture';
import { logIn } from './log_in';
import { loseBetAnswer } from './lose_bet_answer';

/**
 * An amount can stand in several places, and an assertion on more than one match fails, so the
 * first is taken.
 */
const balance = (page: Page, euros: string) => page.getByRole('img', { name: `${euros} €` }).first();
const dialog = (page: Page) => page.getByRole('dialog', { name: 'Bet slip' });

const openLogin = (page: Page) => page.getByRole('button', { name: 'Log in' }).tap();

async function fillIn(page: Page, username: string): Promise<void> {
  await page.getByLabel('Email or username').fill(username);
  await page.getByLabel(/^Password/).fill('sandbox');
}

/** A bet on the first price of the live page, up to the button. */
async function stakeTen(page: Page): Promise<void> {
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).tap();
  await odds(page).first().click();
  // The name carries the count, so this waits until the price is on the slip; `exact` keeps out a
  // count such as 10.
  await page.getByRole('button', { name: 'Bet slip, 1', exact: true }).click();
  await dialog(page).getByRole('textbox', { name: 'Stake' }).fill('10');
}
const placeBet = (page: Page) => dialog(page).getByRole('button', { name: 'Place bet', exact: true }).click();

test('of two players in two tabs the one who is shown pays', async ({ page, context, sandbox }) => {
  sandbox.world.freeze(true);
  const security = { values: { passcode: { enabled: false } } };
  sandbox.control.get('changeDocument')?.({
    name: 'edition',
    options: { user_profile_settings: { security } },
  });
  const players = [
    sandbox.accounts.create({ username: 'anna', balance: 300 }),
    sandbox.accounts.create({ username: 'berta', balance: 700 }),
  ] as const;
  const other = await context.newPage();
  // Both forms are open before either is sent, since a login in one tab could reach the other
  // before its form is filled.
  for (const tab of [page, other]) {
    await tab.goto('/');
    await openLogin(tab);
  }
  await fillIn(page, 'anna');
  await fillIn(other, 'berta');
  sandbox.control.get('answerLate')?.({ command: 'login', ms: 2_500 });
  await page.getByLabel(/^Password/).press('Enter');
  // An empty list shows that Anna's login has taken up the delay. Only then is Berta's sent, so
  // the two cross and Anna's answer, held back by 2.5 seconds, has the last word.
  await expect.poll(() => sandbox.orbel.delays.get('login')).toEqual([]);
  await other.getByLabel(/^Password/).press('Enter');

  // Anna's answer comes last.
  for (const tab of [page, other]) await expect(balance(tab, '300.00')).toBeVisible({ timeout: 15_000 });
  // Berta's name was typed in this tab, but it shows Anna's balance by now, so the 10 must come
  // off Anna's 300 and leave Berta's 700 alone.
  await stakeTen(other);
  await placeBet(other);
  await expect(other.getByText('Your bet is placed')).toBeVisible();
  expect(players.map(({ profile }) => profile.balance)).toEqual([290, 700]);
  for (const tab of [page, other]) await expect(balance(tab, '290.00')).toBeVisible();
});

test('a back-end that comes back busy after a restart logs nobody out', async ({
  page,
  context,
  sandbox,
}) => {
  const player: Player = await logIn(page, sandbox, { balance: 50 });
  const other = await context.newPage();
  for (const tab of [page, other]) {
    await tab.goto('/');
    await expect(balance(tab, '50.00')).toBeVisible();
  }
  // Queued before the connections drop, so that the attempts to restore the login run into them.
  // The poll below ends once the list has run empty.
  sandbox.orbel.faults.set('restore_login', [3, 99, 3, 3]);
  sandbox.orbel.dropAll();
  await expect.poll(() => sandbox.orbel.faults.get('restore_login'), { timeout: 20_000 }).toEqual([]);
  await other.reload();
  // A balance merely left on the screen would still read 50.00; 50 + 5 = 55 shows that both tabs
  // follow the account again.
  sandbox.accounts.move(player, 5);
  for (const tab of [page, other]) await expect(balance(tab, '55.00')).toBeVisible({ timeout: 15_000 });
});

test('who closes the browser in place of logging out leaves neither lock nor settings behind', async ({
  page,
  context,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'anna' });
  await page.goto('/');
  await openLogin(page);
  await fillIn(page, 'anna');
  await page.getByText('Remember me').tap();
  await page.getByLabel(/^Password/).press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Continue' }).tap();
  for (const digit of '12341234') await page.getByRole('button', { name: digit, exact: true }).tap();
  await expect(page.getByText('Passcode is on')).toBeVisible();
  // The new tab shares localStorage with the old one but has a sessionStorage of its own. It loads
  // the client only once the old tab is closed, so that one can't hand over its login.
  const next = await context.newPage();
  await page.close();

  await next.goto('/');
  await expect(next.getByRole('button', { name: 'Log in' })).toBeVisible();
  // This also passes on a page that has not rendered yet, hence the wait for the login button
  // first.
  await expect(next.getByRole('heading', { name: 'Enter your passcode' })).toBeHidden();
  const left = () =>
    next.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('player.')));
  await expect.poll(left).toEqual([]);
});

test('a session that ends over the slip takes neither the selections nor the way back', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/');
  await stakeTen(page);
  sandbox.accounts.endSessions(player);
  await placeBet(page);
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await fillIn(page, 'anna');
  await page.getByLabel(/^Password/).press('Enter');
  await expect(dialog(page).getByTestId('selection')).toHaveCount(1);
  await expect(dialog(page).getByRole('textbox', { name: 'Stake' })).toHaveValue('');
});

test('who comes back after their login has ended finds their page again behind the next one', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox);
  await page.goto('/#/MyProfilePages?page=deposit-limits');
  const limit = page.getByLabel(/^Daily deposit limit/);
  await expect(limit).toBeVisible();
  sandbox.accounts.endSessions(player);
  sandbox.orbel.dropAll();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  // Without this check, the last one could pass on the page still standing from before the logout.
  await expect(limit).toBeHidden();
  await fillIn(page, 'anna');
  await page.getByLabel(/^Password/).press('Enter');
  await expect(limit).toBeVisible();
});

test('who was logged out over a bet without an answer hears of it after the next login', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/');
  await stakeTen(page);
  loseBetAnswer(sandbox);
  await placeBet(page);
  // The sandbox has taken the stake, 50 - 10 = 40, though the page has no answer yet. At the end,
  // 30 would mean that the bet was charged twice.
  await expect.poll(() => player.profile.balance).toBe(40);
  sandbox.accounts.endSessions(player);
  sandbox.orbel.accepting = true;
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await fillIn(page, 'anna');
  await page.getByLabel(/^Password/).press('Enter');
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  expect(player.profile.balance).toBe(40);
});

test('a payment under way outlives the end of the session, out of sight of others', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 20 });
  sandbox.accounts.create({ username: 'berta', balance: 70 });
  await page.goto('/#/WalletsPage');
  await page.getByRole('button', { name: 'Larkpay', exact: true }).click();
  await page.getByLabel('Amount').fill('25');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await expect(page.frameLocator('iframe').getByText('25.00 EUR')).toBeVisible();

  const card = page.getByRole('status').filter({ hasText: '25.00 €' });
  const throwOut = async (username: string) => {
    await sandbox.control.get('throwOut')?.({ username });
    await page.getByRole('alertdialog', { name: 'You’ve been logged out' }).getByRole('button').tap();
  };
  await throwOut('anna');
  // Berta comes first and must not see Anna's card. She is thrown out again to bring back the
  // login button for Anna, who stays logged in for the payment.
  for (const [username, count] of [
    ['berta', 0],
    ['anna', 1],
  ] as const) {
    await openLogin(page);
    await fillIn(page, username);
    await page.getByLabel(/^Password/).press('Enter');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).tap();
    await page.getByRole('button', { name: 'Deposit', exact: true }).first().tap();
    // A count of 0 is met at once on a page that is still loading, so the payment methods have to
    // be there first.
    await expect(page.getByRole('button', { name: 'Larkpay', exact: true })).toBeVisible();
    await expect(card).toHaveCount(count);
    if (!count) await throwOut(username);
  }
  // The payment has stayed open through all these logins and arrives only now: 20 + 25 = 45.
  sandbox.control.get('payOpenDeposits')?.({});
  await expect(card).toContainText('Your deposit has arrived');
  expect(player.profile.balance).toBe(45);
});
