/*
 * Checks which language the client starts with, which ones it offers and by which codes it names
 * them. `start` puts the configuration, country, device and stored choice in place, runs `init`
 * and returns the current locale. The store and the configurations are shared by the tests, so
 * each start sets them anew and the stored language is deleted before each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CMSConfig } from '../config/cms_config';
import { GeoApiConfig } from '../config/geo_api_config';
import { Store } from '../storage/store';
import { LanguageSystem } from './language_system';

interface Setting {
  languages?: Record<string, { order?: number; rtl?: boolean }>;
  partner?: string;
  device?: string;
  country?: string;
  stored?: string;
}

const write = vi.spyOn(Store, 'set');

/**
 * Whatever a test leaves out counts as absent. Without a country, the choice by country is
 * switched off as well.
 */
function start({ languages = {}, partner = '', device = '', country = '', stored }: Setting): string {
  vi.stubGlobal('navigator', { language: device });
  CMSConfig.setFromMap({
    app: {
      availableLanguages: languages,
      preferences: { language: partner },
      defaultLanguageByIP: { enabled: country !== '', regions: { am: 'arm' } },
    },
  });
  GeoApiConfig.setFromMap({ countryCode: country });
  if (stored) Store.set('lang_code', stored);
  // Storing the setting above went through the same spy. Cleared here, it shows only what `init`
  // writes.
  write.mockClear();
  LanguageSystem.init();
  return LanguageSystem.getCurrentLang();
}

beforeEach(() => Store.delete('lang_code'));
afterEach(() => vi.unstubAllGlobals());

/**
 * German and Japanese are left out on purpose: "ger" and "ja-JP" below must be passed over.
 */
const many = { eng: {}, fra: {}, arm: {}, 'pt-br': {} };

// The rows go down in rank, and most also name lower sources that must lose. "fr-CA" finds fr_FR
// by its language alone.
describe('the language of the first screen', () => {
  it.each<[string, Setting, string]>([
    ["the player's", { stored: 'fr_FR', country: 'AM', partner: 'eng' }, 'fr_FR'],
    ["the country's", { country: 'am', partner: 'fra', device: 'pt-BR' }, 'hy_AM'],
    [
      "the partner's, where the country has none",
      { country: 'DE', partner: 'FRA', device: 'pt-BR' },
      'fr_FR',
    ],
    ["the device's", { partner: 'ger', device: 'pt-BR' }, 'pt_BR'],
    ["the device's, from another country", { device: 'fr-CA' }, 'fr_FR'],
    ["the edition's", { device: 'ja-JP' }, 'en_US'],
    ['the first one, where the partner has none of these', { languages: { ger: {}, fra: {} } }, 'de_DE'],
  ])('is %s', (_, setting, locale) => {
    expect(start({ languages: many, ...setting })).toBe(locale);
    // Starting stores nothing as long as no stored language has to be replaced.
    expect(write).not.toHaveBeenCalled();
  });

  it('replaces a stored one that is no longer offered', () => {
    expect(start({ languages: many, stored: 'de_DE', partner: 'fra' })).toBe('fr_FR');
    expect(write).toHaveBeenCalledWith('lang_code', 'fr_FR');
  });

  it('is kept while no languages are known', () => {
    start({ stored: 'de_DE' });
    expect(Store.get('lang_code', '')).toBe('de_DE');
  });
});

// "gr" and "ell" both mean el_GR, which keeps the better place, 2. German has no order and comes
// last. Where only an unknown code is offered, English remains.
it('lists the offered languages by their order, each once, and leaves out unknown ones', () => {
  const languages = { ger: {}, gr: { order: 2 }, xx: { order: 0 }, ell: { order: 3 }, eng: { order: 1 } };
  start({ languages });
  expect(LanguageSystem.getSupportedLocales()).toEqual(['en_US', 'el_GR', 'de_DE']);
  start({ languages: { xx: {} } });
  expect(LanguageSystem.getSupportedLocales()).toEqual(['en_US']);
});

// "gr" and "chi" bring the alternative spellings with them, while "el" gets those of the main
// table. "KMR" shows that case doesn't matter.
it.each([
  ['el', 'el_GR', ['el', 'ell', 'el-GR']],
  ['gr', 'el_GR', ['gr', 'gre', 'el-GR']],
  ['chi', 'zh_CN', ['cn', 'chi', 'zh-CN']],
  ['KMR', 'ku_IQ', ['KM', 'kmr', 'ku-IQ']],
  ['mng', 'mr_IN', ['mn', 'mng', 'mr-IN']],
  ['aze', 'az_AZ', ['az', 'aze', 'az-Latn-AZ']],
])('speaks of a language as the content configuration does: %s', (code, locale, codes) => {
  expect(start({ languages: { [code]: {} }, partner: code })).toBe(locale);
  const { getLangCode, getIntlCode } = LanguageSystem;
  expect([getLangCode('short'), getLangCode('long'), getIntlCode()]).toEqual(codes);
});

it('keeps a choice, but none that is not offered', () => {
  start({ languages: many, partner: 'eng' });
  LanguageSystem.setCurrentLang('hy_AM');
  expect(Store.get('lang_code', '')).toBe('hy_AM');
  LanguageSystem.setCurrentLang('en');
  expect(LanguageSystem.getCurrentLang()).toBe('en_US');
});

// Arabic without the flag runs from left to right: the language alone decides nothing.
it.each([
  [{ arb: { rtl: true } }, true],
  [{ ar: { rtl: true } }, true],
  [{ arb: {} }, false],
])('runs from right to left only where the content configuration says so', (languages, isRtl) => {
  start({ languages, partner: 'ar' });
  expect(LanguageSystem.isRTLLocale()).toBe(isRtl);
});
