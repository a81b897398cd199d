/*
 * Follows a notice that is read and hidden, and checks that it stays hidden over two reloads, the
 * first of which cannot reach the service. Of two notices one must be left: the marks are kept on
 * the device, and a failed fetch must not clear them.
 */
import { expect, test } from '../../../e2e/fixture';

test('a notice is read, thrown away, and stays away when the service fails', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'More, 2' }).tap();
  await page.getByRole('button', { name: 'What’s new 2' }).tap();
  const notices = page.getByRole('article');
  await page.getByRole('button', { name: 'New: Stories on the first page', exact: true }).tap();
  await expect(page.getByText('Short looks at what is on today.')).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Delete “Stories on the first page”' }).press('Enter');
  await expect(notices).toHaveCount(1);

  await page.route('**/notifications/**', (route) => route.abort());
  await page.reload();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await page.unroute('**/notifications/**');
  await page.reload();
  await expect(notices).toHaveCount(1);
  // The delete button lies outside the article, so this finds just the cover button. The notice
  // left over leads to a place in the client instead of a page of its own.
  await notices.getByRole('button').tap();
  await expect(page.getByRole('button', { name: 'Live', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );
});
