import { Config } from '../config/config';
import { RequestSystem } from '../http/request_system';
import { asMap, asText, isEmpty, type JsonMap } from '../json';
import { HiveService } from '../storage/hive_service';
import { LanguageSystem, type LocaleKeys } from './language_system';

const LIFETIME_MS = 1_800_000;

// One entry for each language: reading them all takes a phone a noticeable part of a second.
const cacheKey = (locale: LocaleKeys) => `translation_tool_config_key_${locale}`;

function readCache(locale: LocaleKeys) {
  const { updatedAt, translations } = HiveService.getFromMain<JsonMap>(cacheKey(locale), {});
  const age = Date.now() - Date.parse(asText(updatedAt));
  return { translations: asMap(translations), isFresh: age <= LIFETIME_MS };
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
  const url = `${Config.TRANSLATION_TOOL_BASE_URL}/${Config.PARTNER_ID}/${file}`;
  const { data: translations = {} } = await RequestSystem.get(url, { decoder: asMap });
  if (!isEmpty(translations)) {
    void HiveService.putToMain(cacheKey(locale), { updatedAt: new Date().toISOString(), translations });
  }
  return translations;
}

/** The texts of each language, as the translation service has them. */
export const NetworkTranslationLoader = {
  /** Stored texts at once, however old: newer ones wait for the next load. Empty when there are none at all. */
  async load(locale: LocaleKeys): Promise<JsonMap> {
    const { translations, isFresh } = readCache(locale);
    if (isEmpty(translations)) return updateCacheFromNetwork(locale);
    if (!isFresh) void updateCacheFromNetwork(locale);
    return translations;
  },

  hasCachedTranslations: (locale: LocaleKeys): boolean => !isEmpty(readCache(locale).translations),

  /** Spares the player the wait after choosing one of them. */
  prefetchLocales(locales: readonly LocaleKeys[]): void {
    for (const locale of locales) {
      if (!NetworkTranslationLoader.hasCachedTranslations(locale)) void updateCacheFromNetwork(locale);
    }
  },
};
