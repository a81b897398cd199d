/*
 * Sets the page's clock or time zone apart from the real one and checks bets, prices and kick-off
 * times. The sandbox keeps its own time, so only the page is misled. A clock that should be wrong
 * from the start is installed before the page opens; a jump comes later, once the page has loaded.
 * The two tests that bet share one helper, which picks a price and places the stake.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/core/sandbox';
import { expect, odds, test } from './fixture';
import { logIn } from './log_in';
import { loseBetAnswer } from './lose_bet_answer';

const HOUR_MS = 3_600_000;
const dialog = (page: Page) => page.getByRole('dialog', { name: 'Bet slip' });

/** The client asks its host for the time once the first price stands. */
const timeIsKnown = (page: Page) =>
  page.waitForResponse((response) => response.request().method() === 'HEAD' && response.ok());

async function bet(page: Page, sandbox: Sandbox, stake: string): Promise<void> {
  sandbox.world.freeze(true);
  const slip = page.getByRole('button', { name: 'Bet slip, 1', exact: true });
  // After a jump of the clock prices take no taps until the client hears from the back-end.
  await expect(async () => {
    // The price is tapped again only while the slip is missing, so a tap that has worked is not
    // followed by a second one.
    if (!(await slip.isVisible())) await odds(page).first().click();
    await expect(slip).toBeVisible({ timeout: 2000 });
  }).toPass();
  await slip.click();
  await dialog(page).getByRole('textbox', { name: 'Stake' }).fill(stake);
  await dialog(page).getByRole('button', { name: 'Place bet', exact: true }).click();
}

test('a bet stands in the history at once, however slow the clock is', async ({ page, sandbox }) => {
  await logIn(page, sandbox, { balance: 100 });
  // The page runs three seconds behind the sandbox, so by its own clock the bet is placed in the
  // future.
  await page.clock.install({ time: Date.now() - 3_000 });
  await page.goto('/');
  await bet(page, sandbox, '5');
  await page.getByText('Your bet is placed').waitFor();
  await page.getByRole('button', { name: 'My bets' }).first().click();
  await expect(page.locator('[data-bet]')).toContainText('5.00 €');
});

test('a lost answer is found after the clock has jumped', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 100 });
  await page.clock.install();
  // The wait begins before the page opens, or the answer could come and go unnoticed.
  const known = timeIsKnown(page);
  await page.goto('/');
  await known;
  // The jump comes after the client has learned the time, so what it has learned is an hour off.
  await page.clock.setSystemTime(Date.now() + HOUR_MS);
  loseBetAnswer(sandbox);
  await bet(page, sandbox, '5');
  await expect(dialog(page).getByText('Checking on your bet')).toBeVisible();
  sandbox.orbel.accepting = true;
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // 100 less 5: the stake was taken once, though the answer was lost.
  expect(player.profile.balance).toBe(95);
});

test('no price from before a sleep can be tapped', async ({ page, sandbox }) => {
  await page.clock.install();
  await page.goto('/');
  await expect(odds(page).first()).toBeEnabled();
  // The line is cut before the price changes, so the page still shows the old one when the clock
  // leaps six hours.
  sandbox.orbel.cutOffAll();
  const id = Number(await odds(page).first().getAttribute('data-id'));
  sandbox.world.setPrice(id, 8.88);
  await page.clock.fastForward('06:00:00');
  const price = page.locator(`[data-id="${id}"]`).first();
  // This reads the attribute once, without waiting: the price has to be locked right after the
  // leap. The checks below do wait, for the new price and its release.
  expect(await price.getAttribute('aria-disabled')).toBe('true');
  await expect(price).toContainText('8.88');
  await expect(price).not.toHaveAttribute('aria-disabled', 'true');
});

const comingMatch = ({ world }: Sandbox) =>
  [...world.games.values()].find(({ data, markets }) => data.type === 0 && markets[0]?.kind.type === 'P1XP2');

test('who has set the clock in place of the time zone reads kick-offs by it', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const game = comingMatch(sandbox);
  // The back-end counts in seconds, JavaScript dates in milliseconds.
  const start = Number(game?.data.start_ts) * 1_000;
  await page.clock.install({ time: Date.now() + 2 * HOUR_MS });
  await page.goto(`/#/Game?gameId=${game?.data.id}`);
  // A kick-off at 18:00 has to read 20:00 on a clock that is two hours ahead. The first five
  // characters are the hours and minutes.
  const time = new Date(start + 2 * HOUR_MS).toTimeString().slice(0, 5);
  await expect(page.getByText(time).first()).toBeVisible();
});

test('who lands in another time zone reads kick-offs by it', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const game = comingMatch(sandbox);
  const known = timeIsKnown(page);
  await page.goto(`/#/Game?gameId=${game?.data.id}`);
  await known;
  const devTools = await page.context().newCDPSession(page);
  // The two zones lie on either side of UTC, one of them off by a quarter of an hour: 18:00 UTC
  // reads 23:45 in Kathmandu and 13:00 in Lima.
  for (const timezoneId of ['Asia/Kathmandu', 'America/Lima']) {
    await devTools.send('Emulation.setTimezoneOverride', { timezoneId });
    // The event stands for the player's return to the page, which stays visible all the while.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    const start = new Date(Number(game?.data.start_ts) * 1_000);
    const time = start.toLocaleTimeString('en-GB', { timeZone: timezoneId, timeStyle: 'short' });
    await expect(page.getByText(time).first()).toBeVisible();
  }
});
