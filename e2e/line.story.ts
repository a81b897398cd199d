/*
 * Freezes the world, sets one price to 7.77 and waits until the open page shows it without a
 * reload.
 */
import { expect, odds, test } from './fixture';

test('a price moves on screen as the back-end moves it', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  const price = odds(page).first();
  const selection = Number(await price.getAttribute('data-id'));
  sandbox.world.setPrice(selection, 7.77);
  await expect(price).toContainText('7.77');
});
