import {
  flag,
  int,
  listOf,
  mapOf,
  type Reader,
  readSettings,
  recordOf,
  type SettingValues,
  setting,
  text,
  words,
} from '@/core/config/settings';
import { aFlag, aList, anInt, asList, asText, aText, isMap } from '@/core/json';
import { isKnownName } from './element_names';

const ELEMENT_TYPES = [
  'agree',
  'bankName',
  'checkbox',
  'city',
  'country',
  'cpf',
  'currency',
  'custom',
  'date',
  'email',
  'file',
  'hidden',
  'info',
  'number',
  'password',
  'paymentCustomSubmit',
  'phone',
  'radio',
  'radioGroup',
  'region',
  'select',
  'separator',
  'submit',
  'text',
  'textarea',
] as const;

/** What an element is, and with that how it looks. An element of another type is left out. */
export type FormElementType = (typeof ELEMENT_TYPES)[number];

/** While the watched field has one of the values, `value` counts. */
export interface FormElementDependency<T> {
  value: T;
  relatedFieldValues: readonly string[];
}
/** By the name of the watched field. */
type Dependencies<T> = ReadonlyMap<string, FormElementDependency<T>>;

export interface FormElementRule<T> {
  value: T | null;
  /** A key of the texts. */
  message: string;
  dependencies: Dependencies<T>;
}

function dependenciesOf<T>(read: Reader<T>, nameKeys: readonly string[]): Reader<Dependencies<T>> {
  return (value, onWrong) => {
    const found = new Map<string, FormElementDependency<T>>();
    for (const item of asList(value)) {
      if (!isMap(item)) return undefined;
      const name = aText(nameKeys.map((key) => item[key]).find((known) => known != null));
      const replacement = item.value == null ? undefined : read(item.value, onWrong);
      if (name === undefined || replacement === undefined) return undefined;
      const values = aList(item.related_field_values ?? item.relatedFieldValues ?? []);
      if (!values) return undefined;
      found.set(name, { value: replacement, relatedFieldValues: values.map(lowerCase) });
    }
    return found;
  };
}

/** How values are compared with those that a dependency names: `true` is "true", and nothing is "null". */
export const lowerCase = (value: unknown): string => String(value ?? null).toLowerCase();

const ruleOf = <T>(path: string, read: Reader<T>) =>
  setting(
    path,
    recordOf({
      value: setting<T | null>('value', read, null),
      message: words('message'),
      dependencies: setting<Dependencies<T>>(
        'dependencies',
        dependenciesOf(read, ['related_field_name']),
        new Map(),
      ),
    }) as Reader<FormElementRule<T>>,
    null,
  );

const aFlagAsNumber: Reader<number> = (value) => {
  const flag = aFlag(value);
  return flag === undefined ? undefined : Number(flag);
};

const RULES = {
  length: ruleOf('length', anInt),
  maxLength: ruleOf('maxLength', anInt),
  minLength: ruleOf('minLength', anInt),
  pattern: ruleOf('pattern', aText),
  match: ruleOf('match', aText),
  /** 1 is required. */
  required: ruleOf('required', aFlagAsNumber),
  method: ruleOf('method', aText),
  min: ruleOf('min', anInt),
  max: ruleOf('max', anInt),
};
export type FormElementRules = SettingValues<typeof RULES>;
export type RuleName = keyof FormElementRules;

const readRules = (value: unknown, onWrong: Parameters<Reader<unknown>>[1]) =>
  recordOf(RULES)(value === false ? {} : value, onWrong);

const OPTION = { value: setting('value', String, ''), label: words('label') };

export interface FormElementOptionDto {
  value: string;
  /** A key of the texts, or the text itself. */
  label: string;
  /** What follows from the choice, in words. */
  note?: string;
  /** The country of a calling code: several share one. */
  countryCode?: string;
}

/** Where the document has a value of another kind, it counts as missing. */
const orNothing =
  <T>(isKind: (value: unknown) => unknown, read: Reader<T>, nothing: T): Reader<T> =>
  (value, onWrong) =>
    isKind(value) ? read(value, onWrong) : nothing;

const CUSTOM_ATTRS = {
  checkViaBackend: setting(
    'checkViaBackend',
    recordOf({ enabled: flag('enabled'), version: int('version', -1) }),
    null,
  ),
  isCountryCodeEditable: setting('isCountryCodeEditable', aFlag, null),
};
export type FormElementCustomAttrsDto = SettingValues<typeof CUSTOM_ATTRS>;
const NO_ATTRS: FormElementCustomAttrsDto = { checkViaBackend: null, isCountryCodeEditable: null };

const readName: Reader<string> = (value) => {
  const name = aText(value);
  return name === undefined || isKnownName(name) ? name : '';
};

const readType: Reader<FormElementType | null> = (value) =>
  typeof value === 'string' ? (ELEMENT_TYPES.find((type) => type === value) ?? null) : undefined;

const ELEMENT = {
  /** The name under which the value is sent; empty when the back-end has no such name. */
  name: setting('name', readName, ''),
  type: setting('type', readType, null),
  label: words('label'),
  placeholder: words('placeholder'),
  value: setting('value', String, ''),
  mask: text('mask'),
  readOnly: setting('readOnly', aFlag, null),
  disabled: setting('disabled', aFlag, null),
  rules: setting(
    'rules',
    readRules,
    readSettings(RULES, {}, () => {}),
  ),
  options: setting<readonly FormElementOptionDto[]>(
    'options',
    orNothing(aList, listOf(recordOf(OPTION)), []),
    [],
  ),
  /** A phone number's calling code. */
  defaultValue: setting(
    'defaultValue',
    (value: unknown) => (isMap(value) ? asText(value.defaultValue) : undefined),
    '',
  ),
  /** The amounts to choose from, by currency. */
  amounts: setting(
    'props',
    orNothing(
      isMap,
      (value, onWrong) => mapOf(listOf(anInt))((value as { amounts?: unknown }).amounts ?? {}, onWrong),
      {},
    ),
    {},
  ),
  customAttrs: setting('customAttrs', orNothing(isMap, recordOf(CUSTOM_ATTRS), NO_ATTRS), NO_ATTRS),
  dependencies: setting<Dependencies<string>>(
    'dependencies',
    dependenciesOf(aText, ['related_field_name', 'relatedFieldName']),
    new Map(),
  ),
};

/** An element as the content service describes it. */
export type FormElementDto = Readonly<SettingValues<typeof ELEMENT>>;

/** The rows of one step of a form. */
export type FormRows = readonly (readonly FormElementDto[])[];

/**
 * Reads the steps of a form. It throws at the first value of a wrong type: half a form would be refused by the
 * back-end, and nobody could tell the player why.
 */
export function readFormDocument(steps: readonly unknown[]): FormRows[] {
  const refuse = (problem: string): never => {
    throw new TypeError(`form document: ${problem}`);
  };
  const read = listOf(listOf(listOf(recordOf(ELEMENT))));
  return read(steps, refuse) ?? refuse('no list of steps');
}
