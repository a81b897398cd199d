import type { Page } from '@playwright/test';
import type { Ways } from '../../../e2e/kit_client';

const visible = (page: Page, selector: string) => page.locator(selector).filter({ visible: true });

async function openSlip(page: Page, open: (name: string) => Promise<void>, count: number): Promise<void> {
  await open('LivePage');
  const prices = visible(page, 'article [data-id]:not([aria-pressed=true])');
  for (
    let taken = await visible(page, 'article [data-id][aria-pressed=true]').count();
    taken < count;
    taken++
  ) {
    await prices.nth(taken * 3).tap();
  }
  await page.getByTestId('slip_button').filter({ visible: true }).tap();
}

export const ways: Ways = {
  ExpandedCouponPage: (page, open) => openSlip(page, open, 2),
  async ChangeCouponTypePage(page, open) {
    await openSlip(page, open, 3);
    await page.getByRole('button', { name: 'Multiple' }).first().tap();
  },
  async QuickBetEditWidget(page, open) {
    await open('LivePage');
    await page.getByRole('switch', { name: 'Quick bet' }).filter({ visible: true }).first().tap();
  },
};
