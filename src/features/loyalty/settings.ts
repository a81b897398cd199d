import { cmsSettings, partnerSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const LoyaltySettings = cmsSettings({
  /** What points can buy is shown beside the levels, too. */
  enableExchangeShopInLoyalty: flag('casino.enableExchangeShopInLoyalty'),
});

export const LoyaltyRules = partnerSettings({ isLoyaltyV2: flag('is_loyalty_v2') });
