import type { UserModel } from '@/account/user_model';
import { asText } from '@/core/json';
import type { FormElementDto, FormElementType, FormRows } from '@/forms/engine/form_document';
import type { PaymentType } from '../shared/payment_system';

/** The entries that the player's record lacks for a deposit or a withdrawal. One of the two numbers will do. */
export function missingFieldNames({ record }: Pick<UserModel, 'record'>, type: PaymentType): string[] {
  const lacks = (name: string) => asText(record[name]) === '';
  if (type === 'deposit') return ['first_name', 'last_name'].filter(lacks);
  const numbers = ['doc_number', 'personal_id'];
  return [...['email', 'gender', 'birth_date'].filter(lacks), ...(numbers.every(lacks) ? numbers : [])];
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

/** Only the missing fields of the profile's form, and the password, without which they can't be saved. */
export function askedElements(document: readonly FormRows[], missing: readonly string[]): FormElementDto[] {
  const elements = document.flat(2);
  if (!elements.some(({ name }) => missing.includes(name))) return [];
  return elements.filter(({ name }) => missing.includes(name) || name === 'password').map(show);
}
