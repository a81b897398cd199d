import { getRegion } from '@/core/config/get_region';
import { CountryEnum } from '@/values/countries';
import type { FormRows } from '../form_document';
import { type Form, type FormElement, makeForm, mapForm } from '../form_element';
import { phoneCodeOptions } from '../options';
import { withOptions } from './registration';

/** Editions whose players log in with a phone number of the partner's own country. */
const hasCallingCode = getRegion(false);

const AUTOFILL: Record<string, string> = {
  username: 'username',
  email: 'username',
  phone: 'username',
  password: 'current-password',
};

function startWithCallingCode(element: FormElement): FormElement {
  const phone = withOptions(element, phoneCodeOptions);
  const { defaultValue, options } = phone.item;
  const country = CountryEnum.fromCallingCode(Number(defaultValue || options[0]?.value));
  if (!country) return phone;
  const { callingCode, countryCode } = country;
  return { ...phone, phoneCode: { callingCode: String(callingCode), countryCode } };
}

export const loginForm = (document: readonly FormRows[]): Form =>
  mapForm(makeForm(document), (element) => ({
    ...(element.item.type === 'phone' && hasCallingCode ? startWithCallingCode(element) : element),
    autofillHint: AUTOFILL[element.item.name],
  }));
