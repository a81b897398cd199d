/*
 * Leads browser tests to screens that can't be opened by name alone. A way gets the browser page
 * and an `open` for named pages; it opens the nearest page where it needs one, then taps on by
 * role and visible name. Each step is awaited before the next, since a button exists only once its
 * screen is there. The names are English texts, so a changed text breaks its way.
 */
import type { Page } from '@playwright/test';
import type { Ways } from '../../../e2e/kit_client';

/** The pages of a tab bar lie side by side, and those out of sight have buttons of the same name. */
const tap = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name })
    .and(page.locator(':not([inert] *)'))
    .filter({ visible: true })
    .first()
    .tap();

/**
 * Leaves the wallet on the given tab, so that the caller can go on tapping there.
 */
async function openWallet(page: Page, open: (name: string) => Promise<void>, tab: string): Promise<void> {
  await open('WalletsPage');
  await page.getByRole('tab', { name: tab }).filter({ visible: true }).tap();
}

export const ways: Ways = {
  MenuPage: (page) => tap(page, 'Menu'),
  async BetHistoryFilter(page, open) {
    await open('BetHistoryPage');
    await tap(page, 'Filters');
  },
  async CashOutSheet(page, open) {
    await open('BetHistoryPage');
    await tap(page, /^Cash out/);
  },
  async AutoCashoutScreen(page, open) {
    await open('BetHistoryPage');
    await tap(page, /^Cash out/);
    await tap(page, 'Auto cash-out');
  },
  async BalanceHistoryFilter(page, open) {
    await openWallet(page, open, 'History');
    await tap(page, 'Filters');
  },
  async DepositMakeMethod(page, open) {
    await open('WalletsPage');
    await tap(page, 'Larkpay');
  },
  async WithdrawalMakeMethod(page, open) {
    await openWallet(page, open, 'Withdraw');
    await tap(page, 'Larkpay');
  },
  PromotionDetailsPage: async (page, open) => {
    await open('Promotions');
    await tap(page, 'See details');
  },
};
