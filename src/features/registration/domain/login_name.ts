import type { Form, FormData } from '@/forms/engine/form_element';
import { phoneName } from '@/forms/engine/login_name';
import { withHomeZero } from '@/forms/engine/phone_number';
import { RegistrationEdition } from '../settings';

/** The phone number as it is sent as the new player's name; empty where they log in with another one. */
export function phoneAsUsername(form: Form, data: FormData): string {
  const phone = phoneName(form);
  if (!phone) return '';
  const name = String((RegistrationEdition.sendUsernameWithCallingCode ? data.phone : phone.value) ?? '');
  return phone.hasHomeZero ? withHomeZero(name) : name;
}
