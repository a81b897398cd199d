/*
 * Holds the menu's setting for whether entries show icons.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const MenuSettings = cmsSettings({
  showMenuIcons: flag('app.header.navigation.mobile.showMenuIcons', true),
});
