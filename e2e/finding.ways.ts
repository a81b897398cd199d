/*
 * Leads to the search, filter, competition, result and event pages, which need text or taps before
 * they show. Each way opens a starting page by name through `open`, then goes on with taps.
 * `openFilter` and `openCompetition` are also the first part of longer ways, so a change to one of
 * them moves two pages.
 */
import type { Page } from '@playwright/test';
import type { Ways } from './kit_client';

type Open = (name: string) => Promise<void>;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

const openFilter = async (page: Page, open: Open) => {
  await open('ResultsMatchesPage');
  await button(page, 'Filters').tap();
};

const openCompetition = async (page: Page, open: Open) => {
  await open('ResultsMatchesPage');
  // An inert panel takes no taps, so its regions are left out.
  const regions = page.locator('[role=tabpanel]:not([inert]) [aria-expanded]');
  await regions.first().tap();
  // The tap above makes this match: the competitions are in the element next to the button's
  // parent.
  await page.locator('[aria-expanded=true]').locator('xpath=../following-sibling::*[1]').first().tap();
};

export const ways: Ways = {
  async SearchPage(page, open) {
    await open('SearchPage');
    await page.getByRole('textbox').fill('ash');
  },
  ResultsMatchesFilter: openFilter,
  async ResultsMatchesPicker(page, open) {
    await openFilter(page, open);
    await button(page, /^Competition/).tap();
  },
  CompetitionPage: openCompetition,
  async MatchResultsPage(page, open) {
    await openCompetition(page, open);
    await page.getByRole('article').filter({ visible: true }).first().tap();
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
