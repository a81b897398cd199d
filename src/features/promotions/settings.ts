/*
 * Reads whether a promotion's details end with the regulation notice.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const PromotionSettings = cmsSettings({
  showRegulationMessageInPopup: flag('app.promotions.showRegulationMessageInPopup'),
});
