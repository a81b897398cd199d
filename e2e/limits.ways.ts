/*
 * Opens the filter of the limits history: first the tab, then the button in that tab's panel.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  async LimitsHistoryFilterPage(page, open) {
    await open('MyProfilePages');
    await page.getByRole('tab', { name: 'Limits history' }).tap();
    await page
      .getByRole('tabpanel', { name: 'Limits history' })
      .getByRole('button', { name: 'Filters' })
      .tap();
  },
};
