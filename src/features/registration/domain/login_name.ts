import { type Form, type FormData, findElement } from '@/forms/engine/form_element';
import { withHomeZero } from '@/forms/engine/phone_number';
import { isRequired } from '@/forms/engine/rules';
import { RegistrationEdition } from '../settings';

/** Players without an e-mail address log in with their phone number. */
export function phoneAsUsername(form: Form, data: FormData): string {
  const email = findElement(form, 'email:email');
  if (data.username || (email && !email.isHidden && isRequired(email))) return '';
  const phone = findElement(form, 'phone:phone');
  if (!phone || phone.isHidden) return '';
  const name = String((RegistrationEdition.sendUsernameWithCallingCode ? data.phone : phone.value) ?? '');
  return phone.hasHomeZero ? withHomeZero(name) : name;
}
