import { knownEntry, type UserModel } from '@/account/user_model';
import type { FormElementDto, FormElementType, FormRows } from '@/forms/engine/form_document';
import type { PaymentType } from '../shared/payment_system';

const NUMBERS = ['doc_number', 'personal_id'];

/** The entries that the player's record lacks for a deposit or a withdrawal. One of the two numbers will do. */
export function missingFieldNames({ record }: Pick<UserModel, 'record'>, type: PaymentType): string[] {
  const lacks = (name: string) => knownEntry(record[name]) === '';
  if (type === 'deposit') return ['first_name', 'last_name'].filter(lacks);
  return [...['email', 'gender', 'birth_date'].filter(lacks), ...(NUMBERS.every(lacks) ? NUMBERS : [])];
}

/** How to show fields that the profile's form hides: a payment may need them. */
const SHOWN_AS: Readonly<Record<string, FormElementType>> = {
  email: 'email',
  gender: 'radio',
  birth_date: 'date',
  doc_number: 'text',
  personal_id: 'text',
  first_name: 'text',
  last_name: 'text',
};

const GENDERS = ['F', 'M'].map((value) => ({ value, label: `FORM.GENDER.${value}` }));

function show(element: FormElementDto): FormElementDto {
  const type = element.type === 'hidden' ? (SHOWN_AS[element.name] ?? 'hidden') : element.type;
  const options = type === 'radio' && !element.options.length ? GENDERS : element.options;
  return { ...element, type, options };
}

/**
 * The payment can't do without the field, whatever the profile's form says: left empty, it would be asked for again.
 */
function demand(element: FormElementDto, asked: readonly FormElementDto[]): FormElementDto {
  const { name, rules } = element;
  if (rules.required?.value === 1) return element;
  const isNumber = (one: string) => NUMBERS.includes(one);
  const other = isNumber(name) && asked.find((one) => one.name !== name && isNumber(one.name))?.name;
  const required = {
    value: other ? 0 : 1,
    message: 'FORM.ERROR.REQUIRED',
    // Each of the two numbers is needed while the other is empty.
    dependencies: new Map(other ? [[other, { value: 1, relatedFieldValues: [''] }]] : []),
  };
  return { ...element, rules: { ...rules, required } };
}

/** Only the missing fields of the profile's form, and the password, without which they can't be saved. */
export function askedElements(document: readonly FormRows[], missing: readonly string[]): FormElementDto[] {
  const elements = document.flat(2);
  const asked = elements.filter(({ name }) => missing.includes(name));
  if (!asked.length) return [];
  return elements.flatMap((element) => {
    if (asked.includes(element)) return show(demand(element, asked));
    return element.name === 'password' ? show(element) : [];
  });
}
