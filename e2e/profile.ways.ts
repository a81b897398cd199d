/*
 * Opens the settings page and taps its way to SettingChoice.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  async SettingChoice(page, open) {
    await open('SettingsPage');
    await page.getByRole('button', { name: 'Odds format' }).tap();
  },
};
