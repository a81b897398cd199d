/*
 * Four browser tests drive the limits a player can set against a sandbox back-end: deposit limits,
 * the reminder of time played, a time-out and weekly hours off. Each logs in through `logIn`,
 * opens a profile tab with `openTab` and acts on the locator this returns. Results are read from
 * the page, mostly from the alert dialog, and in some places straight from the sandbox's own
 * state. The steps within a test build on each other, so a changed amount or time early on alters
 * what later lines must expect.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

const MINUTE_MS = 60_000;

const alert = (page: Page) => page.getByRole('alertdialog');
/**
 * The name has to match exactly, and the tap waits until the dialog has such a button. A dialog
 * left open would be found by the next `alert(page)`, so the tests answer one before they go on to
 * the next.
 */
const answer = (page: Page, word: string) =>
  alert(page).getByRole('button', { name: word, exact: true }).tap();

/** A page of the player's profile. */
async function openTab(page: Page, name: string) {
  await page.goto('/#/MyProfilePages');
  await page.getByRole('tab', { name, exact: true }).tap();
  return page.getByRole('tabpanel', { name, exact: true });
}

test('a limit stops a deposit at once, and a higher one has to wait', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 20 });
  // `limits` and `day` are locators, which look up their element anew at each use. That is why
  // they still work after the reload and after the trip to the wallet.
  const limits = await openTab(page, 'Deposit limits');
  const day = limits.getByLabel('Daily deposit limit');
  const setDay = async (limit: string) => {
    await day.fill(limit);
    await limits.getByRole('button', { name: 'Save limits' }).tap();
  };
  // These two are typed but not saved before the reload. The page has to bring them back by
  // itself, as `setDay` fills in nothing but the daily limit.
  await limits.getByLabel('Weekly deposit limit').fill('100');
  await limits.getByLabel('Monthly deposit limit').fill('100');
  // Phones end a page that is out of sight: what was typed isn't lost.
  await page.reload();
  await setDay('30');
  await expect(alert(page)).toContainText('Your limits are saved');
  await answer(page, 'OK');

  await page.goto('/');
  await page.goto('/#/WalletsPage');
  await page.getByRole('button', { name: 'Larkpay', exact: true }).tap();
  const deposit = async (amount: string) => {
    await page.getByLabel('Amount').fill(amount);
    await page.getByRole('button', { name: 'Deposit', exact: true }).tap();
  };
  // One cent above the daily limit of 30. The refusal has to come before any money moves, so the
  // balance is still the 20 of the login.
  await deposit('30.01');
  await expect(alert(page)).toContainText('That’s more than your limits allow');
  await answer(page, 'OK');
  expect(player.profile.balance).toBe(20);
  // 25 fits into the limit of 30 and leaves 30 - 25 = 5.00, the sum looked for once the tab is
  // open again.
  await deposit('25');
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'Your deposit has arrived' })).toBeVisible();

  await openTab(page, 'Deposit limits');
  await expect(limits.getByText('5.00 €').first()).toBeVisible();
  // 50 is higher than the 30 in force, so it is accepted only for later, and the field has to go
  // back to 30.
  await setDay('50');
  await expect(alert(page)).toContainText('your present limit stays');
  await answer(page, 'OK');
  await expect(day).toHaveValue('30');

  await page.getByRole('tab', { name: 'Self-exclusion', exact: true }).tap();
  const exclusion = page.getByRole('tabpanel', { name: 'Self-exclusion', exact: true });
  await exclusion.getByRole('radio').last().tap();
  await exclusion
    .getByLabel(/password/i)
    .first()
    .fill('sandbox');
  await exclusion.getByRole('button', { name: 'Continue' }).tap();
  await answer(page, 'Exclude me');
  // Polled, because the tap returns before the sandbox has necessarily dealt with the request.
  await expect.poll(() => sandbox.accounts.isExcluded(player)).toBe(true);
});

test('a reminder of the time lies over a game, and neither a reload nor a wrong clock puts it off', async ({
  page,
  sandbox,
}) => {
  /** How far the host's clock is ahead. */
  let minutesLater = 0;
  // Only HEAD requests are answered here, with a date the test controls. Everything else falls
  // back to the handlers registered before or to the network.
  await page.route('**', async (route, request) => {
    if (request.method() !== 'HEAD') return route.fallback();
    // This `Date.now()` runs in the test's process, so the page's clock, which is set wrong below,
    // has no influence on it.
    const time = new Date(Date.now() + minutesLater * MINUTE_MS);
    return route.fulfill({ headers: { date: time.toUTCString() } });
  });
  await logIn(page, sandbox, { casino_balance: 10, active_time_in_casino: 600 });
  // The page's clock starts an hour behind the host's. A reminder that relied on the device's time
  // alone would be misled by the jump between the two.
  await page.clock.install({ time: Date.now() - 60 * MINUTE_MS });
  await page.goto('/');
  const noted = () => page.evaluate(() => localStorage.getItem('player.clock_reality_check'));
  // The first note has to exist before it is read into `before`. Otherwise the later comparison
  // would pass as soon as any note was written.
  await expect.poll(noted).not.toBeNull();
  const before = await noted();
  minutesLater = 7;
  await page.reload();
  // The client notes that the player is there again, and hasn't had a break.
  await expect.poll(noted).not.toBe(before);

  await page.getByRole('button', { name: 'Casino', exact: true }).last().tap();
  await page.getByRole('button', { name: 'Frostfang' }).tap();
  await page.getByRole('button', { name: 'Play', exact: true }).tap();
  const play = page.frameLocator('iframe').getByRole('button', { name: 'Play', exact: true });
  // The round is made a loss, so that the balance goes from 10.00 to 9.00 and the reminder can be
  // expected to say -1.00.
  sandbox.control.get('decideRound')?.({ isWon: false });
  await play.tap();
  await expect(page.getByRole('img', { name: '9.00 €' })).toBeVisible();
  // Seven minutes have passed by the host's clock, which is too early for the reminder.
  await expect(alert(page)).toHaveCount(0);
  // The host's clock and the page's timers go forward together: 7 minutes before the reload and 3
  // after it make the 10 that the reminder names. Had the reload begun the count again, there
  // would be no alert yet.
  minutesLater = 10;
  await page.clock.fastForward('03:00');
  await expect(alert(page)).toContainText('10 minutes');
  await expect(alert(page)).toContainText('-1.00 €');
  await answer(page, 'Stop and see my history');
  await expect(page.getByRole('tab', { name: 'History', selected: true })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a time-out holds in every tab at once, and nobody logs in before its end', async ({
  page,
  context,
  sandbox,
}) => {
  await logIn(page, sandbox, { balance: 20 });
  // A second page of the same browser context shares its storage and cookies, so it shows the
  // player's balance without a login of its own.
  const other = await context.newPage();
  await other.goto('/');
  await expect(other.getByRole('img', { name: '20.00 €' }).first()).toBeVisible();
  const pause = await openTab(page, 'Time-out');
  await pause.getByText('1 week').tap();
  const begin = async (password: string, word: string) => {
    await pause.getByLabel('Current password').fill(password);
    await pause.getByRole('button', { name: 'Continue' }).tap();
    // The warning comes before the password is judged: `begin` expects it with the wrong password
    // too.
    await expect(alert(page)).toContainText('You can’t withdraw your 20.00 €');
    await answer(page, word);
  };
  await begin('sandbox', 'Cancel');
  await expect(alert(page)).toHaveCount(0);
  await begin('wrong', 'Start time-out');
  await expect(pause.getByText('password isn’t right')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
  await begin('sandbox', 'Start time-out');
  // The time-out was begun in the first tab only; the other has to hear of it without being
  // touched.
  for (const tab of [page, other]) await expect(alert(tab)).toContainText('Your time-out has begun');

  await answer(other, 'OK');
  await other.getByRole('button', { name: 'Log in' }).first().tap();
  await other.getByLabel('Email or username').fill('anna');
  await other.getByLabel(/^Password/).fill('sandbox');
  await other.getByRole('button', { name: 'Log in', exact: true }).last().tap();
  await expect(alert(other)).toContainText('This account is closed to you');

  // The first tab still shows that the player has a time-out, until they log in on the other tab.
  await sandbox.control.get('passDays')?.({ username: 'anna', days: 7 });
  await answer(other, 'OK');
  await other.getByRole('button', { name: 'Log in', exact: true }).last().tap();
  await expect(alert(page).filter({ hasText: 'time-out' })).toHaveCount(0);
});

test('hours off in each week take a password, and keep bets away', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 20 });
  const week = await openTab(page, 'Weekly time off');
  // The weekday is written in English because it has to match the text of a section on the page.
  const today = new Date().toLocaleDateString('en', { weekday: 'long' });
  const day = week.locator('section').filter({ hasText: today });
  await day.getByRole('button', { name: 'Edit' }).tap();
  // From 00:00 to 23:59 the time off covers the present moment at practically whatever hour the
  // test runs, so it takes effect as soon as it is saved.
  await page.getByLabel('From', { exact: true }).fill('00:00');
  await page.getByLabel('To', { exact: true }).fill('23:59');
  // There are two steps of saving: this button closes the picker's entry, and the one in the tab
  // sends the week and asks for the password.
  await page.getByRole('button', { name: 'Save' }).last().tap();
  await week.getByRole('button', { name: 'Save' }).tap();
  await alert(page).getByLabel('Your password').fill('sandbox');
  await answer(page, 'Save');
  await expect(page.getByRole('alertdialog', { name: 'Your times are saved' })).toBeVisible();
  await answer(page, 'OK');
  await expect(day.getByRole('button', { name: 'Delete' })).toBeVisible();
  expect(sandbox.accounts.isExcluded(player, 'bets')).toBe(true);

  // Time off that runs now can't be ended early.
  await day.getByRole('button', { name: 'Delete' }).tap();
  await week.getByRole('button', { name: 'Save' }).tap();
  await alert(page).getByLabel('Your password').fill('sandbox');
  await alert(page).getByLabel('Your password').press('Enter');
  const saved = page.getByRole('alertdialog', { name: 'Your times are saved' });
  await expect(saved).toContainText('Time off that runs now may last until 23:59');
  await answer(page, 'OK');
  // Deleting the entry was saved, yet the ban on bets that is already running stays.
  expect(sandbox.accounts.isExcluded(player, 'bets')).toBe(true);
});
