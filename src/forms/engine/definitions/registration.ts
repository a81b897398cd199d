import { AccountSettings } from '@/core/config/account_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { CountryEnum } from '@/values/countries';
import type { FormRows } from '../form_document';
import { type Form, type FormElement, findByName, findElement, makeForm, mapForm } from '../form_element';
import { phoneName } from '../login_name';
import {
  citizenshipOptions,
  countryOptions,
  currencyOptions,
  findOption,
  type Options,
  startingCurrency,
  withOptions,
} from '../options';
import { beginPhone, HAS_HOME_ZERO } from '../phone_field';

/** The country that the partner has set; without one, where the player is. */
export const defaultCountry = (options: Options): string | null =>
  findOption(options, AccountSettings.registrationDefaultCountry || GeoApiConfig.countryCode) ??
  options[0]?.value ??
  null;

const COUNTRY_KEYS = ['country_code:country', 'country_code:hidden'];

const isCountry = ({ item: { name, type } }: FormElement) => COUNTRY_KEYS.includes(`${name}:${type}`);

export const countryElement = (form: Form): FormElement | undefined =>
  COUNTRY_KEYS.map((key) => findElement(form, key)).find((element) => element !== undefined);

function startWithCountry(element: FormElement): FormElement {
  const { item, value } = withOptions(element, countryOptions);
  const hidden = CountryEnum.fromCountryCode(String(value).toLowerCase())?.countryCode;
  // A country that the list lacks would be sent, and nobody could see it.
  const own = item.type === 'hidden' ? hidden : findOption(item.options, String(value));
  return { ...element, item, value: own ?? defaultCountry(item.options) };
}

function startWithCitizenship(element: FormElement): FormElement {
  const { countryCode: here } = GeoApiConfig;
  if (element.item.type === 'hidden')
    return { ...element, value: (here ?? element.item.options[0]?.value)?.toLowerCase() ?? null };
  const { item } = withOptions(element, citizenshipOptions);
  return { ...element, item, value: findOption(item.options, here) ?? item.options[0]?.value ?? null };
}

function startElement(
  element: FormElement,
  selectedCountry: string | undefined,
  hasHomeZero: boolean,
): FormElement {
  const { name, type, options } = element.item;
  // A password manager suggests a new password, and must not fill in that of another account.
  if (type === 'password') return { ...element, autofillHint: 'new-password' };
  if (name === 'citizenship' && (type === 'country' || type === 'hidden'))
    return startWithCitizenship(element);
  if (type === 'phone') return beginPhone(element, selectedCountry, hasHomeZero);
  if (type === 'currency') {
    const currency = withOptions(element, currencyOptions);
    return { ...currency, value: startingCurrency(currency.item.options, selectedCountry) };
  }
  if (type === 'select' && name === 'identification_type' && options[0])
    return { ...element, value: options[0].value };
  return element;
}

/** A new player's form: countries, calling codes and currencies of the partner, and what fits the player best. */
export function registrationForm(document: readonly FormRows[], hasHomeZero = HAS_HOME_ZERO): Form {
  const form = mapForm(makeForm(document), (element) =>
    isCountry(element) ? startWithCountry(element) : element,
  );
  const selected = countryElement(form)?.value;
  const started = mapForm(form, (element) =>
    startElement(element, selected ? String(selected) : undefined, hasHomeZero),
  );
  return markName(started);
}

/** Has password managers keep the e-mail address of players who log in with it. */
export function markName(form: Form): Form {
  const autofillHint = !findByName(form, 'username') && !phoneName(form) ? 'username' : undefined;
  return mapForm(form, (element) =>
    element.key !== 'email:email' || element.autofillHint === autofillHint
      ? element
      : { ...element, autofillHint },
  );
}
