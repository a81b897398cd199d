/** A field of a form document. Its label is the text of its name, unless it says otherwise. */
export interface Field {
  name?: string;
  type: string;
  label?: string;
  rules?: Record<string, Rule>;
  options?: { value: string | number; label: string }[];
  dependencies?: Dependency[];
  [key: string]: unknown;
}

interface Rule {
  value: string | number;
  message: string;
  dependencies?: Dependency[];
}

interface Dependency {
  related_field_name: string;
  related_field_values: unknown[];
  value: string | number;
}

/** Steps of rows of fields. */
export type FormDocument = Field[][][];

export const field = (
  type: string,
  name: string,
  rules: Field['rules'] = {},
  more: Partial<Field> = {},
): Field => ({
  name,
  type,
  label: `FORM.FIELD.${name.toUpperCase().replace('-', '_')}`,
  rules,
  ...more,
});

export const required = { required: { value: 1, message: 'FORM.ERROR.REQUIRED' } };

export const newPassword = {
  ...required,
  minLength: { value: 8, message: 'FORM.ERROR.MIN_LENGTH' },
  pattern: { value: '(?=.*[a-zA-Z])(?=.*\\d)', message: 'FORM.ERROR.PASSWORD' },
};

export const sameAs = (name: string) => ({
  ...required,
  match: { value: name, message: 'FORM.ERROR.PASSWORDS_DIFFER' },
});

export const amountUpTo = (max: number) => ({
  min: { value: 1, message: 'FORM.ERROR.MIN' },
  max: { value: max, message: 'FORM.ERROR.MAX' },
});

export const email = {
  ...required,
  pattern: { value: '^[^@\\s]+@[^@\\s]+\\.[^@\\s]{2,}$', message: 'FORM.ERROR.EMAIL' },
};

export const phone = { minLength: { value: 6, message: 'FORM.ERROR.MIN_LENGTH' } };

/** `command` while another field has one of the values. */
export const when = (name: string, values: unknown[], command: string) => ({
  dependencies: [{ related_field_name: name, related_field_values: values, value: command }],
});

/** The choices of a list, each with the text of its value. */
export const choices = (name: string, ...values: (string | number)[]) => ({
  options: values.map((value) => ({ value, label: `FORM.${name}.${String(value).toUpperCase()}` })),
});

/** Each field in a row of its own. */
export const step = (...fields: Field[]): Field[][] => fields.map((one) => [one]);
