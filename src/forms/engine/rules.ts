import { lowerCase, type RuleName } from './form_document';
import {
  allElements,
  type Form,
  type FormElement,
  type FormMessage,
  isEmptyValue,
  mapForm,
} from './form_element';
import { CnpValidation, isSouthAfricanId, isTurkishId } from './identity_numbers';
import { readMask } from './mask';
import { currencyOf, isMoney, limitIn, limitText, unclearSum } from './money';
import { isForeignNumber, ruledValue } from './phone_field';

/** A form's own check of one of its elements, beside the rules of the document. Only it judges what may stay empty. */
export type CustomCheck = (element: FormElement, form: Form) => FormMessage | undefined;

/** What a rule asks for now: its own value, or the one that another field has put in its place. */
const limitOf = ({ item, ruleValues }: FormElement, rule: RuleName) =>
  ruleValues[rule] ?? item.rules[rule]?.value ?? null;

/** Some countries have no banks to choose from. Any other list that is empty keeps its form from being sent. */
const hasNoChoice = ({ type, options }: FormElement['item']) => type === 'bankName' && options.length === 0;

export const isRequired = (element: FormElement): boolean =>
  limitOf(element, 'required') === 1 && !hasNoChoice(element.item);

const patterns = new Map<string, RegExp | null>();

/** Null for a pattern that is written for another engine. */
export function patternOf(source: string): RegExp | null {
  if (!patterns.has(source)) {
    let pattern: RegExp | null = null;
    try {
      // Only with this flag, "\p{L}" is any letter, like those of names, and not a "p".
      pattern = new RegExp(source, /\\p\{/i.test(source) ? 'u' : '');
    } catch {
      // The back-end checks again.
    }
    patterns.set(source, pattern);
  }
  return patterns.get(source) ?? null;
}

type Check = (value: string | boolean | null, limit: never, form: Form) => boolean;

const textLength = (value: unknown) => (typeof value === 'string' ? value.length : Number.NaN);
const toNumber = (value: unknown) => Number(value) || 0;

/** The field that another one repeats, once the player is done with it: it may stand behind that, or be hidden. */
const repeatedBy = (form: Form, name: string) =>
  allElements(form).find(({ item, isHidden, isChecked }) => item.name === name && !isHidden && isChecked);

/** Whether a value keeps a rule. The first rule that it breaks is told, in this order. */
const CHECKS: Partial<Record<RuleName, Check>> = {
  required: (value, limit: number) =>
    limit !== 1 || value === true || (value !== false && !isEmptyValue(value)),
  length: (value, limit: number) => !limit || textLength(value) === limit,
  minLength: (value, limit: number) => textLength(value) >= limit,
  maxLength: (value, limit: number) => !limit || textLength(value) <= limit,
  max: (value, limit: number) => !limit || toNumber(value) <= limit,
  min: (value, limit: number) => toNumber(value) >= limit,
  pattern: (value, source: string) => patternOf(source)?.test(String(value)) ?? true,
  match: (value, name: string, form) => (repeatedBy(form, name)?.value ?? value) === value,
};

const WITH_LIMIT: readonly RuleName[] = ['length', 'minLength', 'maxLength', 'max', 'min'];
const OF_SUM: readonly RuleName[] = ['max', 'min'];

function brokenRule(element: FormElement, form: Form): FormMessage | undefined {
  const value = ruledValue(element);
  for (const rule of Object.keys(CHECKS) as RuleName[]) {
    const isSum = OF_SUM.includes(rule) && isMoney(element);
    const written = limitOf(element, rule);
    const limit = isSum && written !== null ? limitIn(Number(written), currencyOf(form)) : written;
    if (limit === null || CHECKS[rule]?.(value, limit as never, form)) continue;
    const key = element.item.rules[rule]?.message ?? '';
    if (!WITH_LIMIT.includes(rule)) return { key };
    return { key, limit: isSum ? limitText(Number(limit)) : Number(limit) };
  }
  return brokenMethod(element) ?? unconfirmedCpf(element) ?? brokenText(element);
}

/** An existing password is checked by nobody but the back-end. */
const isNewPassword = ({ item, autofillHint }: FormElement) =>
  item.type === 'password' && (item.name !== 'password' || autofillHint === 'new-password');

/** Checks that every form has, whatever its document says. */
function brokenText(element: FormElement): FormMessage | undefined {
  if (isNewPassword(element) && /\s/.test(String(element.value))) return { key: 'FORM.ERROR.BLANKS' };
  const { item, value, phone } = element;
  const isWrong = phone ? isForeignNumber(element) : readMask(item.mask).isWrongNumber(String(value));
  return isWrong ? { key: 'REGISTRATION.ERRORS.INCORRECT_PHONE' } : undefined;
}

/**
 * Checks of identity numbers, by the names that documents give them, each with what is told where the document has no
 * text for it.
 */
const METHODS: Record<string, [isValid: (text: string) => boolean, key: string]> = {
  checkRomanianId: [CnpValidation.isCnpFormatValid, 'REGISTRATION.FIELD.FORMS_METHOD.INVALID_ROMANIAN_ID'],
  checkTurkishId: [isTurkishId, 'REGISTRATION.FIELD.FORMS_METHOD.INVALID_TURKISH_ID'],
  checkSouthAfricanId: [isSouthAfricanId, 'REGISTRATION.FIELD.FORMS_METHOD.INVALID_SOUTH_AFRICAN_ID'],
};

function brokenMethod({ item, value }: FormElement): FormMessage | undefined {
  const { method } = item.rules;
  const [isValid, key = ''] = METHODS[method?.value ?? ''] ?? [];
  if (!isValid) return undefined;
  const text = String(value ?? '');
  if (!isValid(text)) return { key: method?.message || key };
  return method?.value === 'checkRomanianId' && !CnpValidation.isCnp18Plus(text)
    ? { key: 'REGISTRATION.VALIDATORS.IS_MORE_THEN_18_CNP' }
    : undefined;
}

/** Who checks a Brazilian number: 0 the document's rules alone, 1 also the back-end's register. Else nobody does. */
const cpfVersion = ({ item }: FormElement) => item.customAttrs.checkViaBackend?.version ?? -1;

export const CPF_STATE = 'Situacao';

export const isActiveCpf = ({ additionalValues }: Pick<FormElement, 'additionalValues'>): boolean =>
  additionalValues?.[CPF_STATE] === 'REGULAR';

function unconfirmedCpf(element: FormElement): FormMessage | undefined {
  // Only a field with a button can have its number confirmed.
  if (element.item.type !== 'cpf' || !element.textCheck || cpfVersion(element) !== 1) return undefined;
  if (isActiveCpf(element)) return undefined;
  const isKnown = Boolean(element.additionalValues?.[CPF_STATE]);
  return { key: `REGISTRATION.VALIDATORS.${isKnown ? 'CPF_NOT_ACTIVE' : 'VALIDATE_CPF'}` };
}

/** Elements that nobody can fill in, whatever their document asks of them. */
const NOT_FILLED: readonly (string | null)[] = [
  'hidden',
  'info',
  'separator',
  'submit',
  'paymentCustomSubmit',
];

/** The player can't change the element, or it isn't ours to check. */
const isExempt = (element: FormElement) =>
  element.isHidden ||
  !element.isEditable ||
  NOT_FILLED.includes(element.item.type) ||
  (element.item.type === 'cpf' && ![0, 1].includes(cpfVersion(element)));

/** What is wrong with an element as it stands. */
export function errorOf(element: FormElement, form: Form, check?: CustomCheck): FormMessage | undefined {
  if (isExempt(element)) return undefined;
  if (!isRequired(element) && isEmptyValue(element.value)) return check?.(element, form);
  if (element.refusal) return { key: element.refusal };
  const error = unclearSum(element, form) ?? brokenRule(element, form) ?? check?.(element, form);
  // A rule without a message would stop the player without a word.
  return error?.key ? error : undefined;
}

const isSame = (a?: FormMessage, b?: FormMessage) => a?.key === b?.key && a?.limit === b?.limit;

/** Brings the errors in line with the values. Only fields that the player is done with have any. */
export const judge = (form: Form, check?: CustomCheck): Form =>
  mapForm(form, (element) => {
    const error = element.isChecked ? errorOf(element, form, check) : undefined;
    return isSame(error, element.error) ? element : { ...element, error };
  });

/** The elements that keep a form from being sent. */
export const wrongElements = (form: Form): FormElement[] => allElements(form).filter(({ error }) => error);

/** Replaces the values of rules that depend on the field `name`, which now holds `value`. */
export function replaceRuleValues(element: FormElement, name: string, value: unknown): FormElement {
  const ruleValues = { ...element.ruleValues };
  let isChanged = false;
  for (const [rule, described] of Object.entries(element.item.rules)) {
    const dependency = described?.dependencies.get(name);
    // Smallest and greatest values never depend on others.
    if (!dependency?.relatedFieldValues.length || rule === 'min' || rule === 'max') continue;
    const next = dependency.relatedFieldValues.includes(lowerCase(value)) ? dependency.value : undefined;
    if (ruleValues[rule as RuleName] === next) continue;
    ruleValues[rule as RuleName] = next;
    isChanged = true;
  }
  return isChanged ? { ...element, ruleValues } : element;
}
