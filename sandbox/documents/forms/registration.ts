/*
 * Builds the sign-up form as three steps with one field to a row, out of the shared rule sets. The
 * country chosen in the first step decides which national number the second shows and, through the
 * rule's own dependency, whether the zip code is required. In the third step a checkbox hides the
 * deposit limits. `personal_id` stands twice in the second step, once for `br` and once for `ro`,
 * so a lookup by name alone can't tell them apart.
 */
import {
  amountUpTo,
  choices,
  email,
  type Field,
  field,
  newPassword,
  phone,
  required,
  sameAs,
  step,
  when,
} from './fields';

/**
 * The result goes in as extra field properties: `inCountry('pe')` gives one dependency on
 * `country_code` with the values `['pe']` and the command `show`.
 */
const inCountry = (code: string) => when('country_code', [code], 'show');

/**
 * Amounts run from 1 to 10,000, and there is no `required` rule. The checkbox that hides these
 * fields has to deliver the boolean `true`, as that is the listed value.
 */
const limit = (name: string): Field =>
  field('number', name, amountUpTo(10_000), when('is_no_predefined_deposit_limit', [true], 'hide'));

/** Three steps. Some countries ask for a number of their own, which the back-end or the client checks. */
export const registration = [
  step(
    field('country', 'country_code', required),
    field('email', 'email', email),
    field('phone', 'phone', { ...required, ...phone }),
    field('password', 'password', newPassword),
    field('password', 'repeat_password', sameAs('password')),
  ),
  step(
    field(
      'text',
      'doc_number',
      {
        ...required,
        length: { value: 8, message: 'FORM.ERROR.LENGTH' },
        method: { value: 'checkDNI', message: '' },
      },
      { ...inCountry('pe'), mask: '99999999' },
    ),
    field('cpf', 'personal_id', required, {
      ...inCountry('br'),
      label: 'FORM.FIELD.CPF',
      mask: '999.999.999-99',
      customAttrs: { checkViaBackend: { enabled: true, version: 1 } },
    }),
    field(
      'text',
      'personal_id',
      { ...required, method: { value: 'checkRomanianId', message: 'FORM.ERROR.PERSONAL_ID' } },
      inCountry('ro'),
    ),
    field('text', 'first_name', required),
    field('text', 'last_name', required),
    field('radio', 'gender', required, choices('GENDER', 'F', 'M')),
    field('date', 'birth_date', required),
    field('city', 'city', required),
    field('text', 'address'),
    field('text', 'zip_code', {
      required: {
        value: 0,
        message: 'FORM.ERROR.REQUIRED',
        dependencies: [{ related_field_name: 'country_code', related_field_values: ['de', 'at'], value: 1 }],
      },
      maxLength: { value: 10, message: 'FORM.ERROR.MAX_LENGTH' },
    }),
  ),
  step(
    field('currency', 'currency_name', required),
    field('text', 'promo_code'),
    limit('max_day_deposit'),
    limit('max_week_deposit'),
    limit('max_month_deposit'),
    field('checkbox', 'is_no_predefined_deposit_limit'),
    { type: 'info', value: 'FORM.INFO.LIMITS' },
    field('checkbox', 'subscribe_to_email'),
    field('agree', 'GDPRCheckbox', { required: { value: 1, message: 'FORM.ERROR.ACCEPT' } }),
  ),
];
