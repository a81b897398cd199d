import { CountryEnum } from './countries';

/** "hy_AM", "zh_Hans_CN" or a lone code, with retired codes ("iw", "BU") in the form in use today. */
function readLocale(text: string): { language: string; country?: string } {
  const parts = text.split('_');
  const [language = ''] = parts;
  const country = parts.length === 2 && parts[1]?.length !== 4 ? parts[1] : parts[2];
  try {
    const locale = new Intl.Locale(country ? `${language}-${country}` : language);
    return { language: locale.language, country: country && locale.region };
  } catch {
    // Not every code in use here is a standard one: "zh_CHS".
    return { language, country };
  }
}

/** The flag for a country code or a locale; the text itself when there is none. */
export function countryFlag(text: string): string {
  const { country } = readLocale(text);
  return CountryEnum.fromCountryCode(country?.toLowerCase() ?? text)?.flag ?? text;
}

/** The flag for a language key such as "en_US"; the text itself when there is none. */
export function flagFromLanguageCode(text: string): string {
  const { language, country = '' } = readLocale(text);
  const code = country.toLowerCase();
  const found =
    CountryEnum.fromLanguageCode(language, code) ??
    CountryEnum.fromLanguageCode(language, language) ??
    // Wolof is no country's main language, but Senegal has a flag.
    CountryEnum.fromCountryCode(code);
  return found?.flag ?? text;
}

export function addFlag(label: string, code?: string | null, { useLanguageCode = false } = {}): string {
  const flag = code && (useLanguageCode ? flagFromLanguageCode(code) : countryFlag(code));
  return `${flag || ''} ${label}`;
}
