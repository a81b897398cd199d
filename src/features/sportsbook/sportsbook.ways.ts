/*
 * Tells how to bring up certain pages: by an address where that is enough, otherwise by taps from
 * a page that leads there.
 */
import type { Page } from '@playwright/test';
import type { Ways } from '../../../e2e/kit_client';

/**
 * Takes the first visible match, as a page behind may hold a button of the same name.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

export const ways: Ways = {
  RecommendedGamesPage: (_, open) => open('RecommendedGamesPage?limit=8'),
  async LeaguePage(page, open) {
    await open('LivePage');
    // Outside prematch, a competition's heading is a button that opens its league page.
    await page.locator('h2 button').filter({ visible: true }).first().tap();
  },
  async RegionsCompetitionsListPage(page, open) {
    await open('PopularMatchesGamesListPage');
    await page.locator('h2 button').filter({ visible: true }).first().tap();
    await button(page, 'Competitions').tap();
  },
  async NationalEventsPage(page, open) {
    await open('PrematchPage');
    const group = page.getByRole('region', { name: 'England: Next matches' });
    await group.getByRole('button', { name: 'View all' }).tap();
  },
};
