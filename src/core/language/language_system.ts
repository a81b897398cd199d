import { CMSConfig } from '../config/cms_config';
import { GeoApiConfig } from '../config/geo_api_config';
import { getRegion } from '../config/get_region';
import { log } from '../log';
import type { Disposer } from '../notifier';
import { Store } from '../storage/store';
import { type LangCodes, type LangType, type LocaleKeys, langKeys } from './lang_keys';
import { entryForCode, resolveLocaleFromPlatform } from './locale_resolver';

export type { LangType, LocaleKeys };

const STORE_KEY = 'lang_code';
const LAST = 9_999;

interface Languages {
  supported: readonly LocaleKeys[];
  /** The codes of each language. They go by how the content configuration spells it: "el" or "gr". */
  codes: ReadonlyMap<LocaleKeys, LangCodes>;
}

let currentLangKey = '';
let languages: Languages;
let languagesFrom: typeof CMSConfig.availableLanguages | undefined;

/** Worked out once for each configuration, since every date on screen asks for the language. */
function getLanguages(): Languages {
  if (languagesFrom !== CMSConfig.availableLanguages) {
    languagesFrom = CMSConfig.availableLanguages;
    languages = readLanguages(languagesFrom);
  }
  return languages;
}

function readLanguages(available: typeof CMSConfig.availableLanguages): Languages {
  const known = Object.entries(available).flatMap(([code, { order }]) => {
    const entry = entryForCode(code);
    if (!entry) log('LanguageSystem', `the client doesn't know the partner's language "${code}"`);
    return entry ? [{ order: order ?? LAST, entry }] : [];
  });
  // Where two spellings mean one language, the first one holds.
  const codes = new Map(known.map(({ entry }) => entry).reverse());
  const supported = new Set(known.sort((a, b) => a.order - b.order).map(({ entry }) => entry[0]));
  return { supported: supported.size ? [...supported] : [getRegionDefaultLocale()], codes };
}

const getRegionDefaultLocale = (): LocaleKeys => getRegion<LocaleKeys>('en_US');

const findSupported = (key: string | undefined): LocaleKeys | undefined =>
  getLanguages().supported.find((locale) => locale === key);

function localeFromIpCountry(): LocaleKeys | undefined {
  if (!CMSConfig.defaultLanguageByIPEnabled) return undefined;
  const country = GeoApiConfig.countryCode?.toUpperCase() ?? '';
  return findSupported(entryForCode(CMSConfig.defaultLanguageByIPRegions[country] ?? '')?.[0]);
}

const getDefaultLocale = (): LocaleKeys =>
  localeFromIpCountry() ??
  resolveLocaleFromPlatform(
    CMSConfig.partnerDefaultLanguage,
    // Without a browser, as in tests of plain rules, there is no device to ask.
    globalThis.navigator?.language ?? '',
    getRegionDefaultLocale(),
    getLanguages().supported,
  );

const codesOf = (locale: LocaleKeys): LangCodes => getLanguages().codes.get(locale) ?? langKeys[locale];

/** Codes that mean nothing to a browser, or another language: "mn" is Mongolian. */
const intlCodes: Readonly<Record<string, string>> = {
  // "Cy" would be Cyrillic letters, but the language is written in Latin ones.
  'Cy-az-AZ': 'az-Latn-AZ',
  'mn-IN': 'mr-IN',
  'zh-CHS': 'zh-Hans',
  'zh-CHT': 'zh-Hant',
};

/** Which language the client speaks, and what each service calls it. */
export const LanguageSystem = {
  /** Takes up the player's choice. A language that nobody chose isn't stored: the next start may know a better one. */
  init(): void {
    const fallback = getDefaultLocale();
    const stored = Store.get(STORE_KEY, fallback);
    const locale = findSupported(stored) ?? fallback;
    // Settings without languages are settings that didn't arrive, which must not cost the player the choice.
    if (locale !== stored && Object.keys(CMSConfig.availableLanguages).length) Store.set(STORE_KEY, locale);
    currentLangKey = locale;
  },

  /** Calls `listener` when another tab changes to another language. */
  onChangeElsewhere: (listener: (locale: LocaleKeys) => void): Disposer =>
    Store.onChangeElsewhere(STORE_KEY, () => {
      const locale = findSupported(Store.get(STORE_KEY, ''));
      if (locale && locale !== LanguageSystem.getCurrentLang()) listener(locale);
    }),

  /** The language to expect, while the content configuration is still on its way. */
  guess(): LocaleKeys {
    const known = Object.keys(langKeys) as LocaleKeys[];
    const stored = Store.get(STORE_KEY, '');
    return (
      known.find((locale) => locale === stored) ??
      resolveLocaleFromPlatform('', navigator.language, getRegionDefaultLocale(), known)
    );
  },

  /** Always a language that the content configuration offers at this moment, or the default. */
  getCurrentLang: (): LocaleKeys => findSupported(currentLangKey) ?? getDefaultLocale(),

  setCurrentLang(key: string): void {
    const locale = findSupported(key) ?? getDefaultLocale();
    if (locale === LanguageSystem.getCurrentLang()) return;
    Store.set(STORE_KEY, locale);
    currentLangKey = locale;
  },

  getSupportedLocales: (): readonly LocaleKeys[] => getLanguages().supported,

  getLangCode: (type: LangType): string => codesOf(LanguageSystem.getCurrentLang())[type],

  getLongLangCodeForLocale: (locale: LocaleKeys): string => codesOf(locale).long,

  /** The language's code for `Intl` and for the `lang` of the page. */
  getIntlCode(): string {
    const code = LanguageSystem.getLangCode('betBuilder');
    return intlCodes[code] ?? code;
  },

  /** Only the content configuration says which languages run from right to left. */
  isRTLLocale(): boolean {
    const { long, short } = codesOf(LanguageSystem.getCurrentLang());
    return [long, short].some((code) => CMSConfig.availableLanguages[code]?.rtl);
  },
};
