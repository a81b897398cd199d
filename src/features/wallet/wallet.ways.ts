/*
 * Holds, by the name of each view, the taps that lead a page to it, and waits for the view where
 * it takes time to appear.
 */
import type { Page } from '@playwright/test';
import { offer, type Ways } from '../../../e2e/kit_client';

async function deposit(page: Page, open: (name: string) => Promise<void>): Promise<void> {
  await open('WalletsPage');
  // A button of the same name may also be present but hidden, so the first visible one is taken.
  await page.getByRole('button', { name: 'Larkpay' }).filter({ visible: true }).first().tap();
  await page.getByLabel('Amount').fill('30');
  await page.getByRole('button', { name: 'Deposit', exact: true }).last().tap();
}

export const ways: Ways = {
  async BetHistoryInfo(page, open) {
    await open('WalletsPage');
    await page.getByRole('tab', { name: 'History' }).tap();
    await page.getByRole('article').getByRole('button', { name: 'Bet' }).first().tap();
  },
  async PaymentFrame(page, open) {
    await deposit(page, open);
    await page.locator('iframe').waitFor();
  },
  async DepositAvailableBonusDialog(page, open) {
    // Comes before the deposit: the same steps lead PaymentFrame to the payment page.
    await offer(page, 'settings', { app: { promotionalBonuses: { showClaimableInfoBeforeDeposit: true } } });
    await deposit(page, open);
    await page.getByRole('dialog').waitFor();
  },
};

export const rare = ['DepositAvailableBonusDialog'];
