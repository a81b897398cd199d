/*
 * Tells an end-to-end run how to reach MyTeamsSheet: through the 'Edit teams' button.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async MyTeamsSheet(page, open) {
    await open('FavoriteTeamsGamesPage');
    await page.getByRole('button', { name: 'Edit teams' }).tap();
  },
};
