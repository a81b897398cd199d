/*
 * Reaches the odds format choice by way of the settings page.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async SettingChoice(page, open) {
    await open('SettingsPage');
    await page.getByRole('button', { name: 'Odds format' }).tap();
  },
};
