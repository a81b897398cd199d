/*
 * Reaches a league as a player does, through the first visible heading on the live page.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  async LeaguePage(page, open) {
    await open('LivePage');
    await page.locator('h2 button').filter({ visible: true }).first().tap();
  },
};
