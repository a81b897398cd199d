/*
 * Tells the test kit how to open a dialog or panel from the home page: by tapping the first
 * visible button with a given name.
 */
import type { Page } from '@playwright/test';
import type { Ways } from '../../../e2e/kit_client';

const tap = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first().tap();

export const ways: Ways = {
  StoryDialog: (page) => tap(page, 'Cup night'),
  BalancePanel: (page) => tap(page, /balance /i),
  SmartPanel: (page) => tap(page, /^More/),
};
