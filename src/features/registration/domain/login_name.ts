import { allElements } from '@/forms/engine/form_element';
import { type CustomCheck, isRequired } from '@/forms/engine/rules';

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
