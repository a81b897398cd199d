/*
 * Gives the steps that lead to two pages which are opened from a tab of the profile: each entry
 * opens the profile, picks the tab and taps the button there.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async DayTimePickerPage(page, open) {
    await open('MyProfilePages');
    await page.getByRole('tab', { name: 'Weekly time off' }).tap();
    await page
      .getByRole('tabpanel', { name: 'Weekly time off' })
      .getByRole('button', { name: 'Edit' })
      .first()
      .tap();
  },
  async LimitsHistoryFilterPage(page, open) {
    await open('MyProfilePages');
    await page.getByRole('tab', { name: 'Limits history' }).tap();
    await page
      .getByRole('tabpanel', { name: 'Limits history' })
      .getByRole('button', { name: 'Filters' })
      .tap();
  },
};
