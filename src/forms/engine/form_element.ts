import { asFlag } from '@/core/json';
import type { FormElementDto, FormElementType, FormRows, RuleName } from './form_document';
import { type PhoneCode, wholeValue } from './phone_field';

/** A check box has a flag, everything else a text. Null is a choice that was taken back, and isn't sent. */
export type FormValue = string | boolean | null;

/** What is wrong, as a key of the texts. Its placeholder {0} takes the limit: a number, or a sum as it is read. */
export interface FormMessage {
  key: string;
  limit?: number | string;
}

/** "name:type"; in a later step that has an element of the same name and type, with the number of that step. */
export type FormElementKey = string;

export const keyOf = (name: string, type: FormElementType): FormElementKey => `${name}:${type}`;

/** Sums of money under a field: how much of a limit is used, and what is left. The first is drawn as a part of both. */
export interface FormSubItem {
  /** A key of the texts. */
  title: string;
  amount: number;
}

export type FormTextCheckState = 'ready' | 'loading' | 'verified';

/** An element and what the player has done with it. Every change makes a new one. */
export interface FormElement {
  readonly key: FormElementKey;
  readonly item: FormElementDto;
  readonly value: FormValue;
  readonly isHidden: boolean;
  /** A field that was empty when it was locked stays open: else nobody could ever fill it. */
  readonly isEditable: boolean;
  /** The player has left the field, or tried to send the form: from then on its errors are shown. */
  readonly isChecked: boolean;
  /** The player has chosen or typed the value: no country that they choose later brings another one. */
  readonly isChosen?: boolean;
  readonly error?: FormMessage;
  /** Why the back-end would not have this very value, in words. */
  readonly refusal?: string | undefined;
  /** Take the place of the rules' own values, as long as other fields want it so. */
  readonly ruleValues: Readonly<Partial<Record<RuleName, string | number>>>;
  /** The calling code of a phone number, which is typed without it. */
  readonly phone?: PhoneCode | undefined;
  /** What a check by the back-end said of this very value, sent along with it. */
  readonly additionalValues?: Readonly<Record<string, string>>;
  /** The picked file, as a data URL. The value is its name. */
  readonly fileData?: string;
  /** Whether an e-mail address or phone number is proven to be the player's, or can be here. Holds for `value` alone. */
  readonly verification?: { readonly isDone: boolean; readonly value: string } | undefined;
  readonly subItems?: readonly FormSubItem[];
  /** The back-end can confirm the text, at the press of a button in the field. */
  readonly textCheck?: FormTextCheckState;
  /** For the browser's autofill, where the name alone doesn't tell it. */
  readonly autofillHint?: string;
}

export type FormStep = ReadonlyMap<FormElementKey, FormElement>;
/** The steps of a form. */
export type Form = readonly FormStep[];

const isBox = (type: FormElementType | null) => type === 'agree' || type === 'checkbox';

export const isEmptyValue = (value: FormValue): boolean => value === '' || value === null;

/** Sets or lifts the lock of a field. */
export const lock = (element: FormElement, isLocked: boolean): FormElement => ({
  ...element,
  isEditable: !isLocked || isEmptyValue(element.value),
});

/** Locks a field where its document says so, but for what players had to fill in themselves: that they may correct. */
export function lockByDocument(element: FormElement): FormElement {
  const { readOnly, disabled } = element.item;
  return lock(element, (readOnly ?? disabled ?? false) && !element.isChosen);
}

function makeElement(item: FormElementDto, key: FormElementKey): FormElement {
  const { type, value } = item;
  return {
    key,
    item,
    value: isBox(type) ? asFlag(value) : type === 'country' ? value.toLowerCase() : value,
    isHidden: false,
    isEditable: true,
    isChecked: false,
    ruleValues: {},
    phone: type === 'phone' ? { callingCode: '', countryCode: '' } : undefined,
  };
}

/**
 * The elements of one step, in their order. A later one of the same name and type takes the earlier one's place, but not
 * that of one in the steps `before`: two countries may each have an identity number of their own.
 */
function makeStep(items: readonly FormElementDto[], before: Form): FormStep {
  const step = new Map<FormElementKey, FormElement>();
  for (const [index, item] of items.entries()) {
    if (!item.type) continue;
    // Lines and notes have no name, and there can be several.
    const usual = item.name ? keyOf(item.name, item.type) : `${index}:${item.type}`;
    const key = findElement(before, usual) ? `${usual}:${before.length}` : usual;
    step.set(key, makeElement(item, key));
  }
  return step;
}

export function makeSteps(steps: readonly (readonly FormElementDto[])[]): Form {
  const form: FormStep[] = [];
  for (const items of steps) form.push(makeStep(items, form));
  return form;
}

/** A step for every step of the document. */
export const makeForm = (document: readonly FormRows[]): Form =>
  makeSteps(document.map((rows) => rows.flat()));

/** A form with `change` made to its elements. What stays equal keeps its identity, and isn't drawn anew. */
export function mapForm(form: Form, change: (element: FormElement) => FormElement): Form {
  let isChanged = false;
  const steps = form.map((step) => {
    let changed: Map<FormElementKey, FormElement> | undefined;
    for (const [key, element] of step) {
      const next = change(element);
      if (next === element) continue;
      changed ??= new Map(step);
      changed.set(key, next);
    }
    isChanged ||= changed !== undefined;
    return changed ?? step;
  });
  return isChanged ? steps : form;
}

export const changeElement = (form: Form, key: FormElementKey, change: Partial<FormElement>): Form =>
  mapForm(form, (element) => (element.key === key ? { ...element, ...change } : element));

export const allElements = (form: Form): FormElement[] => form.flatMap((step) => [...step.values()]);

export const findElement = (form: Form, key: FormElementKey): FormElement | undefined =>
  form.find((step) => step.has(key))?.get(key);

/** The first of several that are each for other players: that is the one in sight. */
const findShown = (form: Form, isMeant: (item: FormElementDto) => boolean): FormElement | undefined => {
  const meant = allElements(form).filter(({ item }) => isMeant(item));
  return meant.find(({ isHidden }) => !isHidden) ?? meant[0];
};

export const findByName = (form: Form, name: string, type?: FormElementType): FormElement | undefined =>
  findShown(form, (item) => item.name === name && (!type || item.type === type));

export const findByType = (form: Form, type: FormElementType): FormElement | undefined =>
  findShown(form, (item) => item.type === type);

function elementData(element: FormElement): Record<string, string | boolean> {
  const { item, additionalValues } = element;
  const value = wholeValue(element);
  return value === null || !item.name ? {} : { [item.name]: value, ...additionalValues };
}

export type FormData = Record<string, string | boolean>;

/** What the form sends. Hidden elements send nothing. */
export function requestData(form: Form): FormData {
  const sent = allElements(form).filter(
    ({ isHidden, item }) => !isHidden && (item.name !== 'gender' || item.rules.required !== null),
  );
  return Object.assign({}, ...sent.map(elementData));
}
