/*
 * Playwright paths to screens that take more than opening a page. Each function opens a page by
 * name, then taps on from there; the steps run strictly in turn, since every tap needs what the
 * one before it brought up.
 */
import { control, type Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async Game(page, open) {
    await open('LivePage');
    await page.locator('article > button').filter({ visible: true }).first().tap();
  },
  // The builder of a service, which some partners have in place of the client's own.
  async BetBuilderFramePage(page, open) {
    await control(page, 'offerEveryRule');
    await open('PopularMatchesGamesListPage');
    await page.locator('article > button').filter({ visible: true }).first().tap();
    await page.getByRole('button', { name: 'Bet builder' }).tap();
  },
  async RacingForecastQuickBetSheet(page, open) {
    await open('RacingPage');
    await page.locator('article > button').filter({ visible: true }).first().tap();
    await page.getByRole('tab', { name: 'Forecast' }).tap();
    await page
      .getByRole('button', { name: /, 1st$/ })
      .first()
      .tap();
    // `nth(1)` counts from zero, so this is the second match: where each row has one button per
    // place, the two taps land on different rows.
    await page
      .getByRole('button', { name: /, 2nd$/ })
      .nth(1)
      .tap();
    await page.getByRole('button', { name: 'Place bet' }).tap();
  },
};

export const rare = ['BetBuilderFramePage'];
