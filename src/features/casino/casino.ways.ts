/*
 * Leads a browser to casino pages and a dialog that need an argument or some taps first. `open`
 * takes a page's name with its arguments; further steps use `page`.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  GameDetailsPage: (_, open) => open('GameDetailsPage?gameId=400007'),
  // The page's arguments are texts, which no address of a page carries.
  async CasinoGamesPage(page) {
    await page.goto('/casino?provider=TALLFO');
    // Without this, the way would end before the games of the provider are drawn.
    await page.getByRole('heading', { name: 'Tallfox' }).waitFor();
  },
  async CasinoFramePage(page, open) {
    await open('GameDetailsPage?gameId=400007');
    await page.getByRole('button', { name: 'Play', exact: true }).tap();
  },
  async CasinoProvidersPage(page, open) {
    await open('CasinoPage');
    await page.getByRole('button', { name: 'All providers' }).tap();
  },
  async PlayRandomCasinoGameModal(page, open) {
    await open('CasinoPage');
    await page.getByRole('button', { name: 'Surprise me' }).tap();
  },
};
