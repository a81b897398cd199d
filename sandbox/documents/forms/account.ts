/*
 * Describes the forms around a player's account as data: each export is a list of steps, and each
 * step holds its fields with their rules and options. The field names are the keys of what is
 * filled in, and the labels are keys of texts, so neither can be renamed here alone. Forms that
 * change something sensitive share `ownPassword`.
 */
import { choices, email, field, newPassword, phone, required, sameAs, step, when } from './fields';

/**
 * One object that five forms share, so a change to it reaches all of them. `update_user` gives
 * 1002 when the password is missing.
 */
const ownPassword = field('password', 'password', required, { label: 'FORM.FIELD.CURRENT_PASSWORD' });
/** In minutes. */
const period = (...values: string[]) =>
  field('radio', 'minutes', required, { ...choices('MINUTES', ...values), label: 'FORM.FIELD.PERIOD' });

export const login = [
  step(
    field(
      'text',
      'username',
      { required: { value: 1, message: 'LOGIN.EMAIL_ERRORS.REQUIRED' } },
      { label: 'LOGIN.INPUTS.EMAIL' },
    ),
    field(
      'password',
      'password',
      { required: { value: 1, message: 'LOGIN.PASSWORD_ERRORS.REQUIRED' } },
      { label: 'LOGIN.INPUTS.PASSWORD' },
    ),
    field('checkbox', 'remember_me', {}, { label: 'LOGIN.BUTTONS.REMEMBER_ME', value: true }),
  ),
];

/**
 * The fields marked `readOnly` are shown but not edited; the back-end refuses a new first name
 * with 11 once one is set. `iban` carries a condition to hide it while `bank_name` is empty. The
 * password comes last, in the second step.
 */
export const profile_details = [
  step(
    field('text', 'username', required, { readOnly: true }),
    field('text', 'first_name', required, { readOnly: true }),
    field('text', 'last_name', required, { readOnly: true }),
    field('radio', 'gender', required, choices('GENDER', 'F', 'M')),
    field('date', 'birth_date', required, { readOnly: true }),
    field('email', 'email', email),
    field('phone', 'phone', phone),
  ),
  step(
    field('country', 'country_code', required),
    field('text', 'city', required),
    field('text', 'address'),
    field('text', 'zip_code'),
    { type: 'separator' },
    field(
      'bankName',
      'bank_name',
      {},
      {
        options: [
          { value: 'NORD', label: 'Nordbank' },
          { value: 'KAPITAL', label: 'Kapital & Co.' },
        ],
      },
    ),
    field(
      'text',
      'iban',
      { minLength: { value: 15, message: 'FORM.ERROR.MIN_LENGTH' } },
      when('bank_name', [''], 'hide'),
    ),
    ownPassword,
  ),
];

/**
 * `sameAs` refers to the field above by its name, so the two have to be renamed together.
 */
export const profile_change_password = [
  step(
    ownPassword,
    field('password', 'new_password', newPassword),
    field('password', 'new_password_confirm', sameAs('new_password')),
  ),
];

export const profile_reality = [
  step(
    field(
      'radio',
      'active_time',
      required,
      choices('ACTIVE_TIME', '0', '600', '1200', '1800', '2700', '3600', '7200', '14400'),
    ),
  ),
];

/**
 * From 1 day (1440) to 30 days (43200).
 */
export const profile_time_out = [step(period('1440', '4320', '10080', '20160', '43200'), ownPassword)];

/**
 * From 180 days (259200) through one and two years to five years of 365 days (2628000).
 */
export const profile_self_exclusion = [
  step(period('259200', '525600', '1051200', '2628000'), field('textarea', 'reason'), ownPassword),
];

export const account_closure = [
  step(field('select', 'reason', required, choices('CLOSURE', 'BREAK', 'MONEY', 'OTHER')), ownPassword),
];

/**
 * `Object.entries` gives whole-number keys in rising order, so the options run 2, 3, 4, 13, with
 * each value as a string.
 */
export const profile_verify_account = [
  step(
    field('select', 'selectedImageType', required, {
      options: Object.entries({ 3: 'PASSPORT', 2: 'DOCUMENT', 4: 'DRIVE_LICENSE', 13: 'UTILITY_BILL' }).map(
        ([value, name]) => ({ value, label: `VERIFICATION.VERIFICATION_FILE_TYPE.${name}` }),
      ),
    }),
    field('file', 'passportImage', required),
  ),
];

/**
 * Each value is also the end of its label's key, so a new option needs a text under that key.
 */
export const profile_occupation = [
  step(
    field('select', 'occupation', required, {
      options: ['ENGINEER', 'TEACHER', 'COOK', 'STUDENT', 'RETIRED', 'SELF_EMPLOYED', 'UNEMPLOYED'].map(
        (value) => ({
          value,
          label: `REGISTRATION.OCCUPATION_MODEL.${value}`,
        }),
      ),
    }),
    field('select', 'salary_level', required, {
      options: ['0-20000', '20000-40000', '40000-80000', '80000-200000'].map((value) => ({
        value,
        label: `FORM.SALARY.${value}`,
      })),
    }),
  ),
];
