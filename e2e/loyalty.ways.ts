/*
 * Leads to two pages that lie behind another: opens that one first, then taps through to the page
 * itself.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  async ShopOrdersFilterPage(page, open) {
    await open('ShopOrdersPage');
    await page.getByRole('button', { name: 'Filters' }).tap();
  },
  async PrizeWheelPage(page, open) {
    await open('BonusesPage');
    await page.getByRole('tab', { name: 'Loyalty programme' }).tap();
    await page.getByRole('button', { name: 'Winter wheel' }).tap();
  },
};
