/*
 * Plays through the sportsbook in a browser against a sandbox whose prices and connection the
 * tests control. The first two tests follow a selection to the slip, through reloads, price
 * changes and a lost connection. The third is about choices that have to last, and the fourth
 * about keyboard focus. Each freezes the world before it opens a page, then sets by itself what is
 * to change.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, odds, test } from '../../../e2e/fixture';

/**
 * Looks inside the navigation and for the exact name, as the same word may be on a button
 * elsewhere.
 */
const tab = (page: Page, name: string) =>
  page.getByRole('navigation').getByRole('button', { name, exact: true }).click();
/**
 * Ties a button to the sandbox: setPrice takes this number.
 */
const idOf = async (price: Locator) => Number(await price.getAttribute('data-id'));
/**
 * Knows the label in both languages, because one test switches to German. The end of the pattern
 * matters: without it, a count of 1 would also match 12.
 */
const slip = (page: Page, count: number) =>
  page.getByRole('button', { name: new RegExp(`^(Bet slip|Wettschein), ${count}$`) });

test('from the menu to a competition, and a price from there to the slip and off it again', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  await tab(page, 'Prematch');
  await page.getByRole('button', { name: 'All', exact: true }).click();
  await page.getByRole('button', { name: /^England/ }).click();
  // The winner of the division is a game of its own, and may be in a list behind.
  const competition = page.getByRole('button', { name: /^Premier Division(?! Winner)/ });
  await competition.click();
  await expect(page.getByRole('heading', { name: 'England' })).toBeVisible();
  await page.goBack();
  // Opened a second time after going back, so that the reload meets a history that has been walked
  // in both directions.
  await competition.click();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Premier Division' })).toBeVisible();

  const price = odds(page).first();
  // Read before the tap, to be compared with what is marked as pressed afterwards.
  const id = await idOf(price);
  await price.click();
  const chosen = odds(page)
    .and(page.getByRole('button', { pressed: true }))
    .filter({ visible: true });
  // Advice on the match can show the same price once more.
  const chosenIds = () => chosen.evaluateAll((all) => [...new Set(all.map((one) => one.dataset.id))]);
  // Polled, since the button may be marked only some time after the click. The set of ids makes
  // two buttons for the same price count as one.
  await expect.poll(chosenIds).toEqual([String(id)]);
  await slip(page, 1).click();
  const selection = page.getByTestId('selection');
  // A screen reader that brings something into view doesn't move the slip away.
  await page.getByRole('dialog').evaluate((sheet) => sheet.parentElement?.scrollTo(0, -9999));
  // The slip is open by now, so the new price has to arrive in a selection that is already drawn.
  sandbox.world.setPrice(id, 7.77);
  await expect(selection).toContainText('7.77');
  await selection.getByRole('button', { name: /^Delete/ }).click();
  await expect(selection).toBeHidden();

  // Taken off in the slip, the selection must also lose its mark on the page behind.
  await expect(chosen).toHaveCount(0);
  // The page where the player was before the reload.
  await page.goBack();
  await expect(page.getByRole('button', { name: /^England/ })).toBeVisible();
});

test('the slip outlasts another language, another theme and a lost connection', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  await tab(page, 'Live');
  const price = odds(page).first();
  const id = await idOf(price);
  await price.click();
  await expect(slip(page, 1)).toBeVisible();

  await page.evaluate(() => {
    // The values are JSON, hence the quotes within the quotes. They take effect with the reload
    // below.
    localStorage.setItem('lang_code', '"de_DE"');
    localStorage.setItem('theme_code', '"light"');
  });
  await page.reload();
  await expect(slip(page, 1)).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de-DE');
  await expect(page.locator('html')).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  // The locator is looked up anew, so this is the first price of the reloaded page, which must be
  // marked again from the stored slip.
  await expect(price).toHaveAttribute('aria-pressed', 'true');

  sandbox.orbel.dropAll();
  // Nothing disappears while the client waits for the connection.
  await expect(price).toBeVisible();
  // Set after the connections were dropped: the page can show 8.88 only once it has one again.
  sandbox.world.setPrice(id, 8.88);
  await expect(price).toContainText('8.88');
  await expect(price).toHaveAttribute('aria-pressed', 'true');
});

test('from a live sport on the home page to all its games, with the market and the order of sports that one likes', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  await page.getByRole('button', { name: 'Tennis', exact: true }).first().click();
  await page.getByRole('button', { name: 'More: Live matches' }).click();
  await expect(page.getByRole('heading', { name: /^Tennis/ })).toBeVisible();

  const sports = page.getByRole('list', { name: 'Sports' }).getByRole('listitem');
  // Moves the sport to the front of the list without opening it; the heading must still say Tennis
  // after that.
  await sports.filter({ hasText: 'Basketball' }).getByRole('button', { name: /front/ }).click();
  await expect(sports.first()).toContainText('Basketball');
  await expect(page.getByRole('heading', { name: /^Tennis/ })).toBeVisible();

  await sports.first().getByRole('button', { name: 'Basketball', exact: true }).click();
  await expect(page.getByRole('heading', { name: /^Basketball/ })).toBeVisible();
  // The button's label is made of the sheet's title and the current market, so the pattern looks
  // at its end.
  await page.getByRole('button', { name: /Winner$/ }).click();
  await page.getByRole('radio', { name: 'Total' }).click();
  // The first price now belongs to a total. The same check after the reload shows that sport and
  // market were both kept.
  await expect(odds(page).first()).toHaveAccessibleName(/^Over/);
  await page.reload();
  await expect(page.getByRole('heading', { name: /^Basketball/ })).toBeVisible();
  await expect(odds(page).first()).toHaveAccessibleName(/^Over/);
});

test('the keyboard goes back through a long list without getting lost under its bars', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  await tab(page, 'Live');
  // Starts at the far end, so that Shift+Tab has to scroll the list backwards, where a bar at the
  // top could cover what gets the focus.
  await odds(page).last().focus();
  for (let steps = 0; steps < 20; steps++) {
    await page.keyboard.press('Shift+Tab');
    const isInSight = await page.locator(':focus').evaluate((element) => {
      const { left, top, width } = element.getBoundingClientRect();
      // Asks what is really on top at a point in the middle and 10 pixels down: with left 20,
      // width 60 and top 100, that is 50, 110.
      const seen = document.elementFromPoint(left + width / 2, top + 10);
      // Anything of the same card or heading will do, since a cover may lie over it. Focus outside
      // of both gives undefined, which fails the check too.
      return element.closest('article, h2')?.contains(seen);
    });
    expect(isInSight).toBe(true);
  }
});
