/*
 * Opens the sheets in which a player picks the language, the time format or the odds format, and
 * supplies the titles and flags that the settings page shows for the current values. Each chooser
 * builds its items and hands them to `choose`, which shows the sheet and passes a new value on to
 * be stored. Titles are translated when the sheet is opened, so they are in the language of that
 * moment.
 */
import { CountryFlag } from '@/components/flags/flag';
import { PartnerBasics } from '@/core/config/partner_basics';
import { LanguageChangeHelper } from '@/core/language/language_change_helper';
import { LanguageSystem, type LocaleKeys } from '@/core/language/language_system';
import { NetworkTranslationLoader } from '@/core/language/network_translation_loader';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { oddFormats } from '@/core/preferences/get_odds_format_code';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { TimeFormatEnum } from '@/core/time/time_format';
import { MainNavigator } from '@/navigation/main_navigator';
import { formatOdds } from '@/values/format_odds';
import type { SettingChoiceProps } from './setting_choice';

const settings = () => locator.get(SettingsProvider);

/**
 * The sheet closes with undefined when the chosen value is confirmed again, and then nothing is
 * stored. The test is for undefined and not for falsy, so a value of 0 would still be taken. The
 * cast holds as long as the caller's items carry values of type T.
 */
async function choose<T extends string | number>(props: SettingChoiceProps, take: (value: T) => unknown) {
  const chosen = await MainNavigator.showSheet('SettingChoice', props, { label: props.title });
  if (chosen !== undefined) await take(chosen as T);
}

/**
 * For example, `en_US` gives the key `SETTINGS.LANGUAGE.EN_US`.
 */
export const languageTitle = (locale: string): string => `SETTINGS.LANGUAGE.${locale.toUpperCase()}`;

/** A language has no flag: it takes that of a country where it is spoken, and Kurdish that of Kurdistan. */
const FLAGS: Readonly<Record<string, string>> = {
  en_US: 'gb',
  ku_IQ: 'ku',
  ku_TR: 'ku',
  zh_CHS: 'cn',
  zh_CHT: 'tw',
};

/**
 * The table comes first, then the country in the locale: `en_US` gives `gb` from the table,
 * `de_DE` gives `de` from its second half. A locale without an underscore gives an empty code.
 */
export const LanguageFlag = ({ locale, size }: { locale: string; size: number }) => (
  <CountryFlag code={FLAGS[locale] ?? locale.split('_')[1]?.toLowerCase() ?? ''} size={size} />
);

/** Undefined where the partner has only one language. */
export function chooseLanguage(): (() => Promise<void>) | undefined {
  // The settings page calls this while it renders and hands the result to its tile, which is
  // disabled when it gets no handler.
  const locales = LanguageSystem.getSupportedLocales();
  if (locales.length < 2) return undefined;
  return () => {
    // Not awaited: the sheet opens at once, and the texts are on their way while the player is
    // still choosing.
    void NetworkTranslationLoader.prefetchLocales(locales);
    const items = locales.map((locale) => ({
      value: locale,
      title: tr(languageTitle(locale)),
      lead: <LanguageFlag locale={locale} size={24} />,
    }));
    const texts = { title: tr('SETTINGS.LANGUAGE.TITLE'), info: tr('SETTINGS.LANGUAGE.INFO') };
    return choose<LocaleKeys>({ ...texts, items, chosen: LanguageSystem.getCurrentLang() }, (locale) =>
      LanguageChangeHelper.apply(settings().changeUserAppLanguage, locale),
    );
  };
}

export const timeFormatTitle = (is24h: boolean): string => `SETTINGS.TIME.${is24h ? 24 : 12}H`;

/**
 * Every value but `hours_24` gets the 12-hour title, so a further format would need a title of its
 * own.
 */
export const chooseTimeFormat = (): Promise<void> =>
  choose<TimeFormatEnum>(
    {
      title: tr('SETTINGS.TIME.TITLE'),
      items: Object.values(TimeFormatEnum).map((value) => ({
        value,
        title: tr(timeFormatTitle(value === TimeFormatEnum.hours_24)),
      })),
      chosen: settings().settings.timeFormatCode,
    },
    (format) => settings().changeTimeFormatCode(format),
  );

/** The price that each format shows as an example. */
const EXAMPLE = 2.5;

/**
 * Each row ends with the same price written in its own format, so the player can compare them
 * before confirming.
 */
export function chooseOddsFormat(): Promise<void> {
  const { fractionalPrices } = locator.get(OddsFormatProvider);
  const items = oddFormats().map(({ code, titleKey }) => ({
    value: code,
    title: tr(titleKey),
    end: formatOdds(EXAMPLE, code, PartnerBasics.priceDecimals, fractionalPrices),
  }));
  const { oddsFormatCode } = settings().settings;
  return choose<number>({ title: tr('SETTINGS.ODDS_FORMAT.TITLE'), items, chosen: oddsFormatCode }, (code) =>
    settings().changeOddsFormatCode(code),
  );
}
