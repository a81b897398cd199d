import { getRegion } from '@/core/config/get_region';
import type { FormRows } from '../form_document';
import { type Form, makeForm, mapForm } from '../form_element';
import { beginPhone } from '../phone_field';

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

export const loginForm = (document: readonly FormRows[]): Form =>
  mapForm(makeForm(document), (element) => ({
    ...(element.item.type === 'phone' && hasCallingCode ? beginPhone(element) : element),
    autofillHint: AUTOFILL[element.item.name],
  }));
