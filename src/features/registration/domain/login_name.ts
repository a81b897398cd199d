import { allElements, type Form, type FormData } from '@/forms/engine/form_element';
import { phoneName } from '@/forms/engine/login_name';
import { withHomeZero } from '@/forms/engine/phone_number';
import { type CustomCheck, isRequired } from '@/forms/engine/rules';
import { RegistrationEdition } from '../settings';

/** The phone number as it is sent as the new player's name; empty where they log in with another one. */
export function phoneAsUsername(form: Form, data: FormData): string {
  const phone = phoneName(form);
  if (!phone) return '';
  const name = String((RegistrationEdition.isCallingCodeInName ? data.phone : phone.value) ?? '');
  return phone.hasHomeZero ? withHomeZero(name) : name;
}

const NAMES = ['username', 'email', 'phone'];

/** A form may leave open each name that players can log in with. Without any, nobody could enter the new account. */
export const checkLoginName: CustomCheck = (element, form) => {
  const names = allElements(form).filter(
    ({ item, isHidden }) => !isHidden && item.type !== 'hidden' && NAMES.includes(item.name),
  );
  const isLeftOpen = names.every((name) => !name.value && !isRequired(name));
  return isLeftOpen && names.at(-1)?.key === element.key
    ? { key: 'REGISTRATION.VALIDATORS.NO_LOGIN_NAME' }
    : undefined;
};
