import { alternativeKeys, type LangCodes, type LocaleKeys, langKeys } from './lang_keys';

const entries = [...Object.entries(alternativeKeys), ...Object.entries(langKeys)] as [
  LocaleKeys,
  LangCodes,
][];

/** The language that a configuration means by a short or long code, whatever its case. */
export function entryForCode(code: string): [LocaleKeys, LangCodes] | undefined {
  const wanted = code.trim().toLowerCase();
  return entries.find(([, { short, long }]) => short.toLowerCase() === wanted || long === wanted);
}

/**
 * The language for a player who has chosen none: the partner's, else the device's, else `fallback`. Where the partner
 * doesn't have that either, the first one: no other could be chosen in the settings.
 */
export function resolveLocaleFromPlatform(
  partnerCode: string,
  platformName: string,
  fallback: LocaleKeys,
  supported: readonly LocaleKeys[],
): LocaleKeys {
  const partnerLocale = entryForCode(partnerCode)?.[0];
  if (partnerLocale && supported.includes(partnerLocale)) return partnerLocale;
  const name = platformName.trim().toLowerCase().replaceAll('-', '_');
  const [language] = name.split('_');
  return (
    supported.find((locale) => locale.toLowerCase() === name) ??
    supported.find((locale) => locale.split('_')[0] === language) ??
    supported.find((locale) => locale === fallback) ??
    supported[0] ??
    fallback
  );
}
