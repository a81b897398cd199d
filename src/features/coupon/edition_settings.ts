import { editionSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

/** What the slip of the first screen reads, too. */
export const SlipEdition = editionSettings({
  isComplexTabEnabled: flag('betting_options.coupon_tabs.complex_tab.enabled'),
  isExpandedSingleEnabled: flag('betting_options.betting_modes.expanded_single_enabled.enabled'),
  multipleAutoSwitchEnabled: flag('betting_options.multiple_auto_switch.enabled', true),
  isQuickBetEnabled: flag('betting_options.betting_modes.quick_bet.enabled'),
});
