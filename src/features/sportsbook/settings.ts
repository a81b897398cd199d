/*
 * Binds the feature's settings to their keys, in two groups: one made by `cmsSettings`, the other
 * by `editionSettings`.
 */
import { cmsSettings, editionSettings } from '@/core/config/feature_settings';
import { flag, text } from '@/core/config/settings';

export const SportsbookSettings = cmsSettings({
  betCloudEnabled: flag('sportsbook.betCloud.enabled'),
});

export const SportsbookEdition = editionSettings({
  isNationalEventsEnabled: flag('features.national_events.enabled'),
  prematchDefaultFilter: text('sport.prematch_filter.default_filter', 'highlights'),
});
