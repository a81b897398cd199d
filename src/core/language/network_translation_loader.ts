import { Config } from '../config/config';
import { RequestSystem } from '../http/request_system';
import { asMap, asText, isEmpty, type JsonMap } from '../json';
import { Shelf } from '../storage/shelf';
import { LanguageSystem, type LocaleKeys } from './language_system';

const LIFETIME_MS = 1_800_000;

/**
 * The texts of an answer, or none: one with a good status may be only a word on maintenance. The keys of texts, or
 * of groups of them, are in capitals.
 */
const asTexts = (document: unknown): JsonMap => {
  const texts = asMap(document);
  return Object.keys(texts).some((key) => /^[A-Z]{2}/.test(key)) ? texts : {};
};

const cacheKey = (locale: LocaleKeys) => `texts.${locale}`;

async function readCache(locale: LocaleKeys) {
  const { updatedAt, translations } = asMap(await Shelf.get(cacheKey(locale)));
  // The age is below zero when the device's clock was ahead then.
  const age = Date.now() - Date.parse(asText(updatedAt));
  return { translations: asTexts(translations), isFresh: Math.abs(age) <= LIFETIME_MS };
}

const downloads = new Map<LocaleKeys, Promise<JsonMap>>();

/** Whoever asks while a download runs waits for that one. */
function updateCacheFromNetwork(locale: LocaleKeys): Promise<JsonMap> {
  const download = downloads.get(locale) ?? fetchTexts(locale).finally(() => downloads.delete(locale));
  downloads.set(locale, download);
  return download;
}

async function fetchTexts(locale: LocaleKeys): Promise<JsonMap> {
  const file = `${LanguageSystem.getLongLangCodeForLocale(locale)}.json`;
  const url = `${Config.translationToolBaseUrl}/${Config.partnerId}/${file}`;
  const { data: translations = {} } = await RequestSystem.get(url, { decoder: asTexts });
  if (!isEmpty(translations)) {
    void Shelf.put(cacheKey(locale), { updatedAt: new Date().toISOString(), translations });
  }
  return translations;
}

/** The texts of each language, as the translation service has them. */
export const NetworkTranslationLoader = {
  /** Gives stored texts at once, however old: newer ones wait for the next load. Empty when there are none at all. */
  async load(locale: LocaleKeys): Promise<JsonMap> {
    const { translations, isFresh } = await readCache(locale);
    if (isEmpty(translations)) return updateCacheFromNetwork(locale);
    if (!isFresh) void updateCacheFromNetwork(locale);
    return translations;
  },

  hasCachedTranslations: async (locale: LocaleKeys): Promise<boolean> =>
    !isEmpty((await readCache(locale)).translations),

  /** Loads texts ahead, so that a player who then chooses one of these languages doesn't wait. */
  async prefetchLocales(locales: readonly LocaleKeys[]): Promise<void> {
    for (const locale of locales) {
      if (!(await NetworkTranslationLoader.hasCachedTranslations(locale)))
        void updateCacheFromNetwork(locale);
    }
  },
};
