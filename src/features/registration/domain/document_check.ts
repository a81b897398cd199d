import {
  allElements,
  type Form,
  type FormElement,
  type FormMessage,
  requestData,
} from '@/forms/engine/form_element';
import type { PeruDevsPlayerInfoDetails } from '../data/registration_repository';
import { peruMismatches } from './peru_dni';

const isPeruDocument = ({ item }: FormElement) =>
  item.type === 'text' && item.rules.method?.value === 'checkDNI';

/** Numbers that the back-end looks up get a button for it. */
export const withTextCheck = (element: FormElement): FormElement =>
  isPeruDocument(element) ||
  (element.item.type === 'cpf' && element.item.customAttrs.checkViaBackend?.enabled)
    ? { ...element, textCheck: 'ready' }
    : element;

/** A Peruvian number must have been looked up, and its owner must be the player. */
export function checkPeruDocument(
  element: FormElement,
  form: Form,
  registered: PeruDevsPlayerInfoDetails | null,
): FormMessage | undefined {
  const elements = allElements(form).filter(({ isHidden }) => !isHidden);
  const document = elements.find(isPeruDocument);
  if (!document) return undefined;
  const isVerified = document.textCheck === 'verified';
  if (element.key === document.key)
    return isVerified || !element.value ? undefined : { key: 'REGISTRATION.VALIDATORS.VALIDATE_DNI' };
  if (!isVerified || !registered) return undefined;
  const hasMiddleName = elements.some(({ item }) => item.name === 'middle_name');
  const key = peruMismatches(requestData(form), registered, hasMiddleName)[element.item.name];
  return key ? { key } : undefined;
}
