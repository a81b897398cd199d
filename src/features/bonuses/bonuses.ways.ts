/*
 * Reaches three pages from BonusesPage, which every way opens first with the given open function.
 * The tab and button names must match what is shown there.
 */
import type { Page } from '@playwright/test';
import type { Ways } from '../../../e2e/kit_client';

/**
 * Hidden matches are dropped before the first is taken.
 */
const tap = (page: Page, role: 'button' | 'tab', name: string | RegExp) =>
  page.getByRole(role, { name }).filter({ visible: true }).first().tap();

export const ways: Ways = {
  async BonusPage(page, open) {
    await open('BonusesPage');
    await tap(page, 'button', 'Clay week free bet');
  },
  async FreeSpinPage(page, open) {
    await open('BonusesPage');
    await tap(page, 'tab', 'Free spins');
    await tap(page, 'button', 'Harbour lights');
  },
  async BonusesFilterPage(page, open) {
    await open('BonusesPage');
    await tap(page, 'tab', 'History');
    await tap(page, 'button', 'Filters');
  },
};
