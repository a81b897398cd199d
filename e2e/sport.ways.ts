import type { Ways } from './kit_client';

export const ways: Ways = {
  async LeaguePage(page, open) {
    await open('LivePage');
    await page.locator('h2 button').filter({ visible: true }).first().tap();
  },
  async ExpandedCouponPage(page, open) {
    await open('LivePage');
    const prices = page.locator('article [data-id]').filter({ visible: true });
    for (const index of [0, 4]) await prices.nth(index).tap();
    await page.getByTestId('slip_button').filter({ visible: true }).tap();
  },
};
