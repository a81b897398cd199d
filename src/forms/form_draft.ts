import { asMap, type JsonMap } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { type Form, type FormElement, mapForm } from './engine/form_element';

/** Passwords, identity numbers and files are stored nowhere, and consent is given anew. */
const NEVER_KEPT = ['password', 'cpf', 'file', 'agree', 'hidden'];
const IDENTITY_NUMBERS = ['personal_id', 'doc_number', 'bsn', 'pesel'];

const isKept = ({ item: { type, name, rules } }: FormElement) =>
  type !== null && !NEVER_KEPT.includes(type) && !IDENTITY_NUMBERS.includes(name) && rules.method === null;

/** Whether a list still has what was chosen from it: anything else would be sent, and nobody could see it. */
const isOffered = ({ item: { type, options } }: FormElement, value: unknown) =>
  type === 'phone' || !options.length || options.some((option) => option.value === value);

/**
 * Keeps a half-filled form over a reload: phones end a page while its player looks for a code or a number elsewhere.
 * To be cleared when the player leaves the page.
 */
export class FormDraft {
  private readonly key: string;

  constructor(name: string) {
    this.key = `${OF_PLAYER}${name}_draft`;
  }

  /** `beside`: what else the page has to find again. Keys of fields have a colon, so none can be called like it. */
  write(elements: readonly FormElement[], beside: JsonMap = {}): void {
    const values = elements
      .filter(isKept)
      .map(({ key, value, isChosen, phone }) => [key, { value, isChosen, ...phone }]);
    TabStore.set(this.key, { ...Object.fromEntries(values), ...beside });
  }

  read(): JsonMap {
    return TabStore.get(this.key, {});
  }

  readInto(form: Form): Form {
    const draft = this.read();
    return mapForm(form, (element) => {
      const { value, isChosen, ...phone } = asMap(draft[element.key]);
      const isUsable = typeof value === typeof element.value && isOffered(element, value);
      if (!isKept(element) || !isUsable) return element;
      return {
        ...element,
        value: value as FormElement['value'],
        isChosen: isChosen === true,
        phone: element.phone && { ...element.phone, ...phone },
      };
    });
  }

  readonly clear = (): void => TabStore.delete(this.key);
}
