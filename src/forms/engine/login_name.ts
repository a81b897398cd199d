import { type Form, type FormElement, findByName, isEmptyValue } from './form_element';
import { isRequired } from './rules';

/**
 * The phone number, where it is the name that players log in with: they give no username, and needn't have an e-mail
 * address.
 */
export function phoneName(form: Form): FormElement | undefined {
  const shown = [
    findByName(form, 'username'),
    findByName(form, 'email', 'email'),
    findByName(form, 'phone', 'phone'),
  ];
  const [username, email, phone] = shown.map((element) => (element?.isHidden ? undefined : element));
  const isNamed = username && (!isEmptyValue(username.value) || isRequired(username));
  return isNamed || (email && isRequired(email)) ? undefined : phone;
}
