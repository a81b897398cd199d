/*
 * Checks how a settings document becomes typed values: defaults, odd spellings and the country
 * rule. `CMSConfig.setFromMap` also feeds `BetSettings`, so one call prepares both.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { BetSettings } from './bet_settings';
import { CMSConfig } from './cms_config';
import { GeoApiConfig } from './geo_api_config';

vi.spyOn(console, 'warn').mockImplementation(() => {});
// The settings are shared by all tests here, so an empty map brings the defaults back after each.
afterEach(() => CMSConfig.setFromMap({}));

it('has a default for everything', () => {
  expect(CMSConfig).toMatchObject({
    siteId: 'null',
    isLiveChatEnabled: false,
  });
  expect(BetSettings).toMatchObject({
    favoriteStakesMultipliers: [50, 100, 500],
    betBuilder: { enabled: false, apiUrl: '' },
  });
});

it('reads what partners write in more than one way', () => {
  CMSConfig.setFromMap({
    app: {
      site_id: 4,
      partnerHost: 'https://www.team.example/',
      header: { clockSettings: {} },
      availableLanguages: { eng: { order: '2', rtl: false }, arb: { order: 1, rtl: true }, ger: 'German' },
      defaultLanguageByIP: { regions: { de: 'ger' } },
    },
    sportsbook: {
      betslip: {
        contentTabs: [{ type: 6, title: 'Multiple of the day' }, { type: 2 }],
        favoriteStakesMultipliers: 5,
      },
    },
  });
  // The text "2" becomes the number 2, "de" becomes "DE", and a tab whose type isn't known stays
  // in the list with null.
  expect(CMSConfig).toMatchObject({
    siteId: '4',
    partnerHost: 'team.example',
    isClockEnabled: true,
    availableLanguages: { eng: { order: 2, rtl: false }, arb: { order: 1, rtl: true } },
    defaultLanguageByIPRegions: { DE: 'ger' },
    betslipContentTabs: [{ type: 6 }, { type: null }],
    hasExpressOfTheDayContentTab: true,
  });
  expect(BetSettings.favoriteStakesMultipliers).toEqual([50, 100, 500]);
});

it('lets nobody register from a restricted country', () => {
  CMSConfig.setFromMap({ userAuthentication: { restrictedCountriesByIp: ['fr'] } });
  // No country is known yet, so nobody is restricted; later "fr" matches "FR" whatever the case.
  expect(CMSConfig.isRegistrationByIpRestricted).toBe(false);
  GeoApiConfig.setFromMap({ countryCode: 'FR' });
  expect(CMSConfig.isRegistrationByIpRestricted).toBe(true);
  // `afterEach` resets only the settings, so the country is cleared by hand.
  GeoApiConfig.setFromMap({});
});
