import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async Game(page, open) {
    await open('LivePage');
    await page.locator('article > button').filter({ visible: true }).first().tap();
  },
};
