import { cmsSettings, partnerSettings } from '@/core/config/feature_settings';
import { flag, int } from '@/core/config/settings';

export const LoyaltySettings = cmsSettings({
  /** What points can buy is shown beside the levels, too. */
  enableExchangeShopInLoyalty: flag('casino.enableExchangeShopInLoyalty'),
  /** The page of text that has the programme's terms. */
  loyaltyTermsPage: int('casino.loyaltyTermsPage', 411_027),
});

export const LoyaltyRules = partnerSettings({
  /** The programme with levels (`levels/`), in place of the one with a status for each month (`status/`). */
  isLoyaltyV2: flag('is_loyalty_v2'),
});
