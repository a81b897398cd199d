import { tr } from '@/core/language/tr';
import type { Orbel } from '@/core/orbel/orbel_hub';
import {
  allElements,
  type Form,
  type FormElement,
  type FormMessage,
  requestData,
} from '@/forms/engine/form_element';
import { CPF_STATE } from '@/forms/engine/rules';
import { MainNavigator } from '@/navigation/main_navigator';
import {
  getPeruDevsPlayerInfo,
  type PeruDevsPlayerInfoDetails,
  validateCPF,
} from '../data/registration_repository';
import { peruMismatches } from './peru_dni';

const isPeruDocument = ({ item }: FormElement) =>
  item.type === 'text' && item.rules.method?.value === 'checkDNI';

/** Numbers that the back-end looks up get a button for it. */
export const withTextCheck = (element: FormElement): FormElement =>
  isPeruDocument(element) ||
  (element.item.type === 'cpf' && element.item.customAttrs.checkViaBackend?.enabled)
    ? { ...element, textCheck: 'ready' }
    : element;

/** Asks for the state of a Brazilian number. `isStillThere`: whether the player still waits for the answer. Else no failure is told. */
export async function findCpf(
  orbel: Orbel,
  number: string,
  isStillThere: () => boolean,
): Promise<Partial<FormElement> | null> {
  const { state, errorText } = await validateCPF(orbel, number);
  if (!errorText) return { additionalValues: { [CPF_STATE]: state } };
  if (isStillThere()) void MainNavigator.showAlert(errorText, { style: 'destructive' });
  return null;
}

/** Finds the owner of a Peruvian number. `isStillThere` as for `findCpf`. */
export async function findPeruvian(
  orbel: Orbel,
  number: string,
  isStillThere: () => boolean,
): Promise<PeruDevsPlayerInfoDetails | null> {
  const registered = await getPeruDevsPlayerInfo(orbel, number);
  if (!registered && isStillThere())
    MainNavigator.showToast(tr('REGISTRATION.VALIDATORS.DOCUMENT_IS_NOT_VALID'), { type: 'error' });
  const { docNumber = '' } = registered ?? {};
  // Another person's record proves nothing. A back-end that writes a number for a text leaves out the 0 before it.
  return !docNumber || docNumber.padStart(number.length, '0') === number ? registered : null;
}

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
