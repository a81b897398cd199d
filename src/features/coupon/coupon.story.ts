/*
 * Plays through the bet slip in a browser, against a sandbox whose games, prices and connection
 * the tests change themselves. Each test freezes the world before it opens the page, then acts on
 * the page or on the world and waits for the slip to follow. Elements are mostly found by role and
 * spoken name, so a changed label breaks these tests even where the slip still works.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, odds, test } from '../../../e2e/fixture';

/** The odds that are on the slip. */
const chosen = (page: Page) => odds(page).and(page.getByRole('button', { pressed: true }));
/**
 * Without `exact`, "Bet slip, 1" would also match "Bet slip, 10".
 */
const slip = (page: Page, count: number) =>
  page.getByRole('button', { name: `Bet slip, ${count}`, exact: true });
const takeOff = (selection: Locator) => selection.getByRole('button', { name: /^Delete: / });
const openLive = async (page: Page) => {
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).click();
};

test('a selection says what happens to it, and is still known after a reload', async ({ page, sandbox }) => {
  const { world } = sandbox;
  world.freeze(true);
  await openLive(page);
  const price = odds(page).first();
  const id = Number(await price.getAttribute('data-id'));
  // Read before the price changes, because the slip shows the old price right before the new one:
  // 1.85 turns into "1.857.77".
  const was = (await price.textContent())?.match(/\d+\.\d\d/)?.[0] ?? '';
  // The page gives only the id of the outcome; suspending and ending need those of its game and
  // market.
  const found = [...world.games.values()]
    .flatMap((game) => game.markets.map((market) => ({ game, market })))
    .find(({ market }) => market.events.some((event) => event.id === id));
  if (!found) throw new Error('The price on screen is in no game');
  const { id: gameId } = found.game.data;
  const { id: marketId } = found.market.data;

  await price.click();
  await slip(page, 1).click();
  const selection = page.getByTestId('selection');
  world.setPrice(id, 7.77);
  await expect(selection).toContainText(`${was}7.77`);

  const [paused, gone] = [selection.getByText('Betting is paused'), selection.getByText('Not available')];
  // A suspended game reads as paused, a suspended market as not available. Each state is lifted,
  // and its message awaited gone, before the next begins, so that a leftover message can't pass
  // for a new one.
  world.suspendGame(gameId, true);
  await expect(paused).toBeVisible();
  world.suspendGame(gameId, false);
  await expect(paused).toBeHidden();
  world.suspendMarket(marketId, true);
  await expect(gone).toBeVisible();
  world.suspendMarket(marketId, false);
  await expect(gone).toBeHidden();
  world.endGame(gameId);
  await expect(gone).toBeVisible();

  // The label is taken before the reload and looked for after it: the selection must keep its name
  // although its game has ended. Removing this last selection also closes the slip.
  const name = await takeOff(selection).getAttribute('aria-label');
  await page.reload();
  await slip(page, 1).click();
  await expect(gone).toBeVisible();
  await selection.getByRole('button', { name: name ?? '', exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Bet slip' })).toBeHidden();
});

test('prices that exclude each other are marked, and the slip is cleared only when that is meant', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await openLive(page);
  // The test counts on the first two prices of the page excluding each other.
  await odds(page).nth(0).click();
  await odds(page).nth(1).click();
  await expect(chosen(page)).toHaveCount(2);
  await slip(page, 2).click();
  await expect(page.getByRole('status').filter({ hasText: 'can’t be combined' })).toBeVisible();

  const selections = page.getByTestId('selection');
  // The price changes after the connections are dropped, so the slip must recover by itself to
  // show 8.88.
  sandbox.orbel.dropAll();
  sandbox.world.setPrice(Number(await selections.first().getAttribute('data-id')), 8.88);
  await expect(selections.first()).toContainText('8.88');

  const clear = page.getByRole('dialog', { name: 'Bet slip' }).getByRole('button', { name: 'Remove all' });
  const question = page.getByRole('alertdialog');
  await clear.click();
  await question.getByRole('button', { name: 'Keep them' }).click();
  await expect(question).toBeHidden();
  await expect(selections).toHaveCount(2);
  await clear.click();
  await question.getByRole('button', { name: 'Remove all' }).click();
  await expect(page.getByRole('dialog', { name: 'Bet slip' })).toBeHidden();
  await expect(chosen(page)).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^Bet slip/ })).toBeHidden();
});

test('a full slip takes no more, and all of it can be seen', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  // One outcome from each of the last hundred open markets, so no two of them share a market.
  const full = [...sandbox.world.games.values()]
    .flatMap(({ data, markets }) => markets.filter(({ open }) => open).map((market) => ({ data, market })))
    .slice(-100)
    .map(({ data, market }) => ({
      eventId: market.events[0]?.id,
      eventTypeEnum: 'regular',
      gameId: data.id,
      marketId: market.data.id,
    }));
  // An init script runs before the scripts of the page, so the selections are already stored when
  // the slip first looks for them.
  await page.addInitScript(
    (kept) => sessionStorage.setItem('coupon', kept),
    JSON.stringify({ selections: full }),
  );
  await openLive(page);
  // The button's name tells the exact count, while its visible text stops at 99+.
  await expect(slip(page, 100)).toHaveText('99+');
  await odds(page).first().click();
  await expect(page.getByText('Your bet slip is full')).toBeVisible();
  await slip(page, 100).click();
  const last = page.getByTestId('selection').last();
  await last.scrollIntoViewIfNeeded();
  // A tap right after the list has scrolled isn't taken.
  await expect(async () => {
    // The block is repeated until it passes. The count is checked first, so that a tap which took
    // effect late isn't followed by a second one that removes another selection.
    if ((await page.getByTestId('selection').count()) === 100) await takeOff(last).click();
    await expect(page.getByTestId('selection')).toHaveCount(99, { timeout: 2_000 });
  }).toPass();
});
