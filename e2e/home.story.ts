/*
 * Goes through the home page as the sandbox first has it, then changes banners and layout through
 * `sandbox.control` and starts the client again to see the new ones.
 */
import { expect, test } from './fixture';

test('the home page follows what the partner writes: its order, its stories and its offers', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  const offers = page.getByRole('region', { name: 'Offers' });
  await expect(offers.getByText('1/3')).toBeVisible();

  await page.getByRole('button', { name: 'Cup night' }).tap();
  await page.getByRole('button', { name: 'Next story' }).tap();
  await page.getByRole('button', { name: 'Previous story' }).tap();
  await page.getByRole('button', { name: 'Show more' }).tap();
  await expect(page.getByRole('button', { name: 'Live', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );

  const banner = { id: 9, title: 'A new offer', src: 'logo.svg', show_to: 2 };
  // Two banners go in and `1/1` is expected below: they differ in `id` and `show_to` only, and
  // nobody has logged in here.
  sandbox.control.get('setBanners')?.({ banners: [banner, { ...banner, id: 10, show_to: 1 }] });
  // The unknown name must not keep the slider from showing, and no stories are listed, so "Cup
  // night" has to go.
  const layout = [{ name: 'Slider', settings: { contentId: 'home_banners' } }, { name: 'Unknown' }];
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout });
  await page.getByRole('button', { name: 'Home', exact: true }).tap();
  await page.reload();
  await expect(offers.getByText('1/1')).toBeVisible();
  await expect(page.getByRole('button', { name: 'A new offer' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cup night' })).toBeHidden();
});
