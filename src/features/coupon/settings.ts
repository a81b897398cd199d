/*
 * Declares which settings of the CMS and of the partner the slip depends on, and how each is read
 * from the raw configuration.
 */
import { cmsSettings, partnerSettings } from '@/core/config/feature_settings';
import { flag, int, list, number, type Reader, recordOf, setting } from '@/core/config/settings';
import { asList, asMap } from '@/core/json';

/**
 * The options are a list of maps, of which one with this `value` is enough: `[{ value:
 * 'multiple-of-the-day' }]` gives true, and an empty list false.
 */
const hasMultipleOfTheDay: Reader<boolean> = (options) =>
  asList(options).some((option) => asMap(option).value === 'multiple-of-the-day');

export const SlipSettings = cmsSettings({
  /** 1 single, 2 multiple, 3 system, 4 chain */
  availableBetTypes: list('sportsbook.availableBetTypes', recordOf({ value: int('value') })),
  fakeMarketInput: flag('sportsbook.fakeMarketInput'),
  hasMultipleOfTheDay: setting('sportsbook.specialOptions', hasMultipleOfTheDay, false),
});

export const SlipRules = partnerSettings({
  minimumOfferCount: number('minimum_offer_amount'),
  isSuperBetOnLiveEnabled: flag('is_vidazazi_on_live'),
  isSuperBetOnPrematchEnabled: flag('is_vidazazi_on_prematch'),
});
