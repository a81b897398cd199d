/*
 * Checks the menu twice: as the sandbox brings it, then with entries of the story's own after a
 * reload.
 */
import { expect, test } from './fixture';

test('the menu is the one that the partner has written, and leads where it says', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await menu.getByRole('button', { name: 'Sport' }).and(page.locator('[aria-expanded]')).tap();
  await menu.getByRole('button', { name: 'Live', exact: true }).tap();
  await expect(page.getByRole('article').first()).toBeVisible();

  const entry = {
    title: 'House rules',
    type: 'content',
    deep_links: { href: { type: 'content', params: { id: 1 } } },
  };
  // The second entry is not for this visitor, who isn't logged in, and the third is a text where
  // an object belongs. Neither may keep “House rules” from showing.
  sandbox.control.get('setMenu')?.({
    slug: 'header_menu',
    entries: [entry, { ...entry, title: 'For players', show_to: 1 }, 'nonsense'],
  });
  // Opened before the reload and not after it: the menu has to come back open.
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  await page.reload();
  await expect(menu.getByText('For players')).toBeHidden();
  await menu.getByRole('button', { name: 'House rules' }).tap();
  await expect(page.getByRole('heading', { name: 'General terms and conditions' }).first()).toBeVisible();
});
