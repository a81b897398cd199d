/*
 * Tries the client as it runs from a phone's home screen: the room left for swipes, films that
 * turn, and what is kept when the phone ends the client. `install` has to be added before a page
 * is opened, since it changes what the client learns of its display mode. Closing a page and
 * opening another in the same context plays the part of the phone, while the sandbox goes on with
 * the same player.
 */
import type { Page } from '@playwright/test';
import { expect, odds, test } from './fixture';
import { logIn } from './log_in';

/** What iPhones keep below a client on the home screen, for swipes that leave it. */
const SWIPES = 34;

/** Runs in each page before the client does. */
function install(): void {
  // Taken out before it is replaced, or the new function would call itself.
  const { matchMedia } = globalThis;
  // `(display-mode: browser)` becomes `(not all)`, which never matches. Queries without these
  // words go through unchanged.
  globalThis.matchMedia = (query) => matchMedia(query.replace('display-mode: browser', 'not all'));
}

test('on the home screen, nothing that can be tapped lies where the phone takes swipes', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: SWIPES } });
  // With a viewport 800 pixels high, `end` is 766: the frame of the chat must end there, and the
  // bet slip 16 pixels higher, at 750.
  const end = (page.viewportSize()?.height ?? 0) - SWIPES;
  const endOf = (selector: string) =>
    page
      .locator(selector)
      .last()
      .evaluate((element) => element.getBoundingClientRect().bottom);

  await page.goto('/');
  await odds(page).first().tap();
  await page.goto('/#/LiveCalendarPage');
  await expect.poll(() => endOf('[aria-label^="Bet slip"]')).toBe(end - 16);
  await page.goto('/#/ChatPage');
  await page.locator('iframe').waitFor();
  await expect.poll(() => endOf('iframe')).toBe(end);
});

test('on the home screen, where the client stands upright, a film that fills the screen can be turned', async ({
  page,
  sandbox,
}) => {
  await page.addInitScript(install);
  // Replaces the browser's own `lock` and leaves the direction asked for on the root element,
  // where the test can read it.
  await page.addInitScript(() => {
    Object.assign(ScreenOrientation.prototype, {
      lock: async (to: string) => document.documentElement.setAttribute('data-turns', to),
    });
  });
  await logIn(page, sandbox);
  await page.goto('/#/Statistic');
  await page.locator('iframe').evaluate((film) => film.requestFullscreen());
  await expect(page.locator('html[data-turns=any]')).toHaveCount(1);
});

test('on the home screen, the slip outlives a client that the phone ends, but no bet that was on its way', async ({
  context,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  // Added to the context and not to one page, so that all four pages opened below get it.
  await context.addInitScript(install);
  const open = async () => {
    const page = await context.newPage();
    await page.goto('/');
    return { page, slip: page.getByRole('button', { name: /^Bet slip, \d/ }) };
  };
  const first = await context.newPage();
  const player = await logIn(first, sandbox, { balance: 100 });
  await first.goto('/');
  await odds(first).first().tap();
  await expect(first.getByRole('button', { name: 'Bet slip, 1', exact: true })).toBeVisible();
  await first.close();

  const second = await open();
  await second.slip.tap();
  await second.page.getByRole('textbox', { name: 'Stake' }).fill('5');
  // Set before the tap, so that the bet is still on its way when the page closes. The balance
  // shows that the back-end has taken it: 100 − 5 = 95.
  sandbox.orbel.delays.set('create_bets', [30_000]);
  await second.page.getByRole('button', { name: 'Place bet', exact: true }).tap();
  await expect.poll(() => player.profile.balance).toBe(95);
  await second.page.close();

  const third = await open();
  await expect(third.page.getByText('Your bet is placed')).toBeVisible();
  await expect(third.slip).toBeHidden();

  // Others may use the phone after the player.
  await odds(third.page).first().tap();
  await expect(third.slip).toBeVisible();
  await third.page.goto('/my-profile');
  await third.page.getByRole('button', { name: 'Log out' }).tap();
  await third.page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
  await expect(third.page.getByRole('button', { name: 'Log in' }).first()).toBeVisible();
  await third.page.close();
  const fourth = await open();
  await expect(odds(fourth.page).first()).toBeEnabled();
  // `toBeHidden` passes at once on a page that is still empty. The prices and a quiet network give
  // a slip that was wrongly kept the time to show.
  await fourth.page.waitForLoadState('networkidle');
  await expect(fourth.slip).toBeHidden();
});

test('on the home screen, who confirms a payment in their bank’s app finds its page again, also where the phone has ended the client', async ({
  context,
  sandbox,
}) => {
  await context.addInitScript(install);
  const page = await context.newPage();
  await logIn(page, sandbox, { balance: 20 });
  await page.goto('/#/WalletsPage');
  await page.getByRole('button', { name: 'Larkpay', exact: true }).tap();
  await page.getByLabel('Amount').fill('25');
  await page.getByRole('button', { name: 'Deposit', exact: true }).tap();
  const amount = (own: Page) => own.frameLocator('iframe').getByText('25.00 EUR');
  await expect(amount(page)).toBeVisible();
  await page.close();

  // Shares local storage and databases with the closed page, but not its session storage, which
  // ends with the page.
  const next = await context.newPage();
  await next.goto('/#/WalletsPage');
  await next.getByRole('button', { name: 'Open the payment page' }).tap();
  await expect(amount(next)).toBeVisible();
});
