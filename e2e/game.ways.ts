/*
 * Reaches a game by tapping the first visible one on the live page.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  async Game(page, open) {
    await open('LivePage');
    await page.locator('article > button').filter({ visible: true }).first().tap();
  },
};
