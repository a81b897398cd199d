/*
 * Tap sequences that bring up a page or dialog from the page that offers it: each starts with the
 * given open call and then presses visible buttons.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async BetBuilderFilterPage(page, open) {
    await open('BetBuilderBetsPage');
    await page.getByRole('button', { name: 'Filters' }).filter({ visible: true }).tap();
  },
  async BetExplainPopup(page, open) {
    await open('BetHistoryPage');
    await page.getByRole('button', { name: 'Selections' }).filter({ visible: true }).last().tap();
    await page.getByRole('button', { name: 'Why this result?' }).filter({ visible: true }).first().tap();
  },
  async ShareLinkDialog(page, open) {
    await open('BetHistoryPage');
    await page.getByRole('button', { name: 'Share' }).filter({ visible: true }).first().tap();
    // Waits until a dialog is visible, since a tap resolves without waiting for what it opens.
    await page.getByRole('dialog').waitFor();
  },
};
