/*
 * Builds the choices a form offers for countries, citizenships, calling codes and currencies, and
 * settles which currency a currency field begins with. The country lists take one path: rows of
 * the country table are filtered where the partner's settings apply, rid of repeated codes, sorted
 * by translated name and turned into options. Nothing is kept between calls, so settings and
 * language count as they are at the time of the call.
 */
import { AccountSettings } from '@/core/config/account_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { registrationCurrencies } from '@/core/config/partner_basics';
import { LanguageSystem } from '@/core/language/language_system';
import { tr } from '@/core/language/tr';
import { SessionUserData } from '@/core/session/session_user_data';
import { type Country, CountryEnum } from '@/values/countries';
import { CurrencyEnum } from '@/values/currencies';
import type { FormElementOptionDto } from './form_document';
import type { FormElement } from './form_element';

/** Choices that the client knows by itself. A form takes them where its document has none of its own. */
export type Options = readonly FormElementOptionDto[];

/** Gives an element these `options` where its document has none. */
export const withOptions = (element: FormElement, options: () => Options): FormElement =>
  element.item.options.length ? element : { ...element, item: { ...element.item, options: options() } };

export const countryTextKey = (countryCode: string): string =>
  `REGISTRATION.COUNTRY.${countryCode.toUpperCase()}`;

/** The countries whose players the partner takes. */
function availableCountries(): readonly Country[] {
  // Country codes are looked up in these sets as the table has them, so "DE" in a setting has to
  // become "de" first.
  const codes = (list: readonly string[]) => new Set(list.map((code) => code.toLowerCase()));
  const [available, restricted] = [
    codes(AccountSettings.availableCountries),
    codes(AccountSettings.restrictedCountries),
  ];
  // A list of available countries overrules the restricted one: with "de" in both, Germany is
  // offered. With both empty, the whole table is.
  return CountryEnum.values.filter(({ countryCode }) =>
    available.size ? available.has(countryCode) : !restricted.has(countryCode),
  );
}

function inOrder(
  countries: readonly Country[],
): { countryCode: string; callingCode: number; label: string }[] {
  // Labels stay translation keys; their translations serve for sorting alone. Of rows with the
  // same country code the Map keeps the last, with its calling code.
  const { compare } = new Intl.Collator(LanguageSystem.getIntlCode());
  // The table has a few countries twice.
  return [...new Map(countries.map((country) => [country.countryCode, country])).values()]
    .map(({ countryCode, callingCode }) => ({ countryCode, callingCode, label: countryTextKey(countryCode) }))
    .sort((a, b) => compare(tr(a.label), tr(b.label)));
}

const toOption = ({ countryCode, label }: { countryCode: string; label: string }) => ({
  value: countryCode,
  label,
  countryCode,
});

export const countryOptions = (): Options => inOrder(availableCountries()).map(toOption);

/**
 * Citizenship isn't bound to where the partner takes players, so this list skips the filter.
 */
export const citizenshipOptions = (): Options => inOrder(CountryEnum.values).map(toOption);

/**
 * Values can repeat here: Guernsey and Great Britain both have "44", and `countryCode` tells them
 * apart.
 */
export const phoneCodeOptions = (): Options =>
  inOrder(availableCountries()).map(({ countryCode, callingCode, label }) => ({
    value: String(callingCode),
    label,
    countryCode,
  }));

export const currencyOptions = (): Options =>
  registrationCurrencies().map((code) => {
    const upper = code.toUpperCase();
    // A code that is found only in its long form, or not at all, keeps the partner's spelling as
    // its label.
    const known = CurrencyEnum.fromIso(upper);
    return {
      value: (known ?? CurrencyEnum.fromIsoLong(upper))?.isoLong ?? code,
      label: known?.isoLong ?? code,
    };
  });

const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase();

/**
 * Returns the option's own spelling, so "eur" finds "EUR". No match gives undefined, which lets
 * callers go on with `??`.
 */
export const findOption = (options: Options, value: string | null | undefined): string | undefined =>
  value ? options.find((option) => isSame(option.value, value))?.value : undefined;

/** The currency that the partner sets for players of a country. */
export function autoSetCurrency(countryCode: string | null | undefined): string | undefined {
  if (!AccountSettings.isAutoSetCurrencyEnabled || !countryCode) return undefined;
  return Object.entries(AccountSettings.autoSetCurrencyAvailableMap).find(([code]) =>
    isSame(code, countryCode),
  )?.[1];
}

/**
 * An empty map counts as switched off; otherwise `currencyOfCountry` would find nothing instead of
 * asking the country table.
 */
const hasAutoSetCurrency = () =>
  AccountSettings.isAutoSetCurrencyEnabled &&
  Object.keys(AccountSettings.autoSetCurrencyAvailableMap).length > 0;

/** What a currency field begins with. */
export function startingCurrency(options: Options, selectedCountry: string | undefined): string | null {
  // The detected country goes before the selected one, but a currency that the field doesn't offer
  // is passed over.
  const set = hasAutoSetCurrency()
    ? (findOption(options, autoSetCurrency(GeoApiConfig.countryCode)) ??
      findOption(options, autoSetCurrency(selectedCountry)))
    : undefined;
  return set ?? findOption(options, SessionUserData.currency) ?? options[0]?.value ?? null;
}

/** The currency of a country, whether a field offers it or not. */
export const currencyOfCountry = (countryCode: string): string | null | undefined =>
  hasAutoSetCurrency()
    ? autoSetCurrency(countryCode)
    : CountryEnum.fromCountryCode(countryCode)?.currencyCode;
