/*
 * Ties the wallet's switches to their paths in the CMS settings, so that its components read them
 * as plain properties.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const WalletSettings = cmsSettings({
  isPaymentActionUnlockEnabled: flag('payment.enableActionUnlock'),
  shouldShowSwitchWalletPopup: flag('app.childSession.switchWalletAfterLogin.showPopup'),
  showClaimableInfoBeforeDeposit: flag('app.promotionalBonuses.showClaimableInfoBeforeDeposit'),
  showSeparatelyBonuses: flag('app.showSeparatelyBonuses'),
});
