/*
 * Reaches the session filter page through the login history in the profile, and picks own dates so
 * that both date fields show.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async SessionFilterPage(page, open) {
    await open('MyProfilePages');
    await page.getByRole('tab', { name: 'Login history' }).tap();
    await page
      .getByRole('tabpanel', { name: 'Login history' })
      .getByRole('button', { name: 'Filters' })
      .tap();
    await page.getByRole('button', { name: 'Choose dates' }).tap();
  },
};
