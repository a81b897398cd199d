/*
 * Opens the search page and types enough letters to start a search.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async SearchPage(page, open) {
    await open('SearchPage');
    await page.getByRole('textbox').fill('ash');
  },
};
