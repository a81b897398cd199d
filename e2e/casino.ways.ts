/*
 * Tells how to reach three casino screens: one by its address, two by a tap on the casino page.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  GameDetailsPage: (_, open) => open('GameDetailsPage?gameId=400007'),
  async CasinoProvidersPage(page, open) {
    await open('CasinoPage');
    await page.getByRole('button', { name: 'All providers' }).tap();
  },
  async PlayRandomCasinoGameModal(page, open) {
    await open('CasinoPage');
    await page.getByRole('button', { name: 'Surprise me' }).tap();
  },
};
