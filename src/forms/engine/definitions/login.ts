import { getRegion } from '@/core/config/get_region';
import { CountryEnum } from '@/values/countries';
import type { FormRows } from '../form_document';
import { type Form, type FormElement, makeForm, mapForm } from '../form_element';
import { phoneCodeOptions } from '../options';
import { withOptions } from './registration';

/** In some editions players log in with a phone number of the partner's own country. */
const hasCallingCode = getRegion(false);

const AUTOFILL: Record<string, string> = {
  username: 'username',
  email: 'username',
  phone: 'username',
  password: 'current-password',
};

/** The client's own form, for when the content service is down and the device hasn't kept the partner's. */
export const USUAL_LOGIN = [
  [
    [
      {
        type: 'text',
        name: 'username',
        label: 'LOGIN.INPUTS.EMAIL',
        rules: { required: { value: 1, message: 'LOGIN.EMAIL_ERRORS.REQUIRED' } },
      },
    ],
    [
      {
        type: 'password',
        name: 'password',
        label: 'LOGIN.INPUTS.PASSWORD',
        rules: { required: { value: 1, message: 'LOGIN.PASSWORD_ERRORS.REQUIRED' } },
      },
    ],
    [{ type: 'checkbox', name: 'remember_me', label: 'LOGIN.BUTTONS.REMEMBER_ME', value: true }],
  ],
];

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
