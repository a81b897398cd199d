/*
 * Leads a browser test to each of the feature's two pages: one by its address, the other by
 * tapping through a menu entry made for the purpose.
 */
import { control, type Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async ChampionshipPage(page) {
    await page.goto('/sport/competition/1855');
    await page.locator('iframe').waitFor();
  },
  async ProductPage(page) {
    const params = { name: 'Winter wheel', productUrl: 'https://wheel.example/' };
    const entry = { title: 'Winter wheel', deep_links: { href: { type: 'integration', params } } };
    await control(page, 'setMenu', { slug: 'header_menu', entries: [entry] });
    // Set up before the taps, so that the product's address is answered from here.
    await page.route(params.productUrl, (route) =>
      route.fulfill({ contentType: 'text/html', body: '<h1>Spin</h1>' }),
    );
    await page.getByRole('button', { name: 'Menu', exact: true }).tap();
    await page.getByRole('button', { name: 'Winter wheel' }).tap();
  },
};

export const rare = ['ProductPage'];
