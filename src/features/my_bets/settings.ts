/*
 * Groups the switches of this feature into three sets, one for each helper that reads them. A flag
 * is tied to its source by the key alone, so keys must match exactly.
 */
import { cmsSettings, editionSettings, partnerSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const MyBetsSettings = cmsSettings({
  enableBetExplanation: flag('sportsbook.enableBetExplanation'),
});

export const MyBetsEdition = editionSettings({
  isSearchOfOthersBetsEnabled: flag('features.search_another_user_bet.enabled'),
  isEditBetEnabled: flag('betting_options.betting_modes.edit_bet.enabled'),
  isRepeatBetEnabled: flag('betting_options.repeat_bet.enabled'),
});

export const MyBetsRules = partnerSettings({
  partialCashoutOffOn: flag('partial_cashout_off_onn'),
});
