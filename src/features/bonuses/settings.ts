import { cmsSettings } from '@/core/config/feature_settings';
import { flag, text } from '@/core/config/settings';

export const BonusSettings = cmsSettings({
  isShowBonusRequestOnChildCurrency: flag('app.childSession.showBonusRequestOnChildCurrency', true),
  /** The partner's own page on which bonuses are asked for, in place of the client's. */
  bonusRequestExternalUrl: text('accountNavigation.bonuses.externalPages.bonus-request'),
});
