import { expect, test } from './fixture';

test('a price moves on screen as the back-end moves it', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  const price = page.getByTestId('odds').first();
  await expect(price).toHaveText(/^\d+\.\d\d$/);
  const selection = Number(await price.getAttribute('data-id'));
  sandbox.world.setPrice(selection, 7.77);
  await expect(price).toHaveText('7.77');
});
