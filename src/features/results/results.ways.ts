/*
 * Holds the taps that lead to each of these pages from the results page. Longer ways build on
 * shorter ones: the picker is reached through the filter, and a match through its competition.
 */
import type { Page } from '@playwright/test';
import type { Ways } from '../../../e2e/kit_client';

type Open = (name: string) => Promise<void>;

/**
 * Takes the first visible match, since Playwright refuses to tap when a locator fits several
 * elements.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

const openFilter = async (page: Page, open: Open) => {
  await open('ResultsMatchesPage');
  await button(page, 'Filters').tap();
};

const openCompetition = async (page: Page, open: Open) => {
  await open('ResultsMatchesPage');
  // Skips the panel of the inactive tab, which is inert.
  const region = page.locator('[role=tabpanel]:not([inert]) [aria-expanded]').first();
  // It stays open from one visit to the next.
  if ((await region.getAttribute('aria-expanded')) === 'false') await region.tap();
  // Rows are siblings in one flat list, so the first competition directly follows its region,
  // provided that region is open.
  await region.locator('xpath=../following-sibling::*[1]').tap();
};

export const ways: Ways = {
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
};
