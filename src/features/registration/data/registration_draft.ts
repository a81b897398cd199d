import { asInt, asMap, aText, type JsonMap } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { allElements, type Form, type FormElement, mapForm } from '@/forms/engine/form_element';

/** Stored among the fields. Their keys have a colon, so none can be called like this. */
const CHANNEL = 'contactChannel';
const KEY = `${OF_PLAYER}registration_draft`;

/** Passwords, identity numbers and files are stored nowhere, and consent is given anew. */
const NEVER_KEPT = ['password', 'cpf', 'file', 'agree', 'hidden'];
const IDENTITY_NUMBERS = ['personal_id', 'doc_number', 'bsn', 'pesel'];

const isKept = ({ item: { type, name, rules } }: FormElement) =>
  type !== null && !NEVER_KEPT.includes(type) && !IDENTITY_NUMBERS.includes(name) && rules.method === null;

/** Whether a list still has what was chosen from it: anything else would be sent, and nobody could see it. */
const isOffered = ({ item: { type, options } }: FormElement, value: unknown) =>
  type === 'phone' || !options.length || options.some((option) => option.value === value);

/**
 * Keeps a half-filled form over a reload: phones end a page while its player looks for a code elsewhere. The draft is
 * gone when the player leaves the page.
 */
export const registrationDraft = {
  write(form: Form, contactChannel: number): void {
    // A phone number that isn't typed yet is kept for its calling code, which has followed the country.
    const kept = allElements(form).filter(
      (element) => isKept(element) && (element.value !== '' || element.phoneCode),
    );
    const values = kept.map(({ key, value, typedNumber, phoneCode }) => [
      key,
      { value, typedNumber, ...phoneCode },
    ]);
    TabStore.set(KEY, { ...Object.fromEntries(values), [CHANNEL]: contactChannel });
  },

  get contactChannel(): number {
    return asInt(TabStore.get(KEY, {} as JsonMap)[CHANNEL]);
  },

  readInto(form: Form): Form {
    const draft: JsonMap = TabStore.get(KEY, {});
    return mapForm(form, (element) => {
      const { value, typedNumber, callingCode, countryCode, isOwn, isShown } = asMap(draft[element.key]);
      const isUsable = typeof value === typeof element.value && isOffered(element, value);
      if (!isKept(element) || !isUsable) return element;
      const phoneCode =
        element.phoneCode && typeof callingCode === 'string' && typeof countryCode === 'string'
          ? { callingCode, countryCode, isOwn: isOwn === true, isShown: isShown === true }
          : element.phoneCode;
      return {
        ...element,
        value: value as FormElement['value'],
        typedNumber: aText(typedNumber),
        phoneCode,
      };
    });
  },

  clear: (): void => TabStore.delete(KEY),
};
