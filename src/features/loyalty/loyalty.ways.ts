import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  // The question about the wallet would else stand over all that comes after it.
  async StakeAndEarnPage(page, open) {
    await open('StakeAndEarnPage');
    await page.getByRole('button', { name: 'Not now' }).tap();
  },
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
