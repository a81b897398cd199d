/*
 * Checks which entries a payment finds missing in a record, and which form fields are then asked
 * for.
 */
import { expect, it } from 'vitest';
import { readFormDocument } from '@/forms/engine/form_document';
import { askedElements, missingFieldNames } from './missing_fields';

/**
 * Lacks nothing for either payment, though it has no `doc_number`: one of the two numbers is
 * enough.
 */
const complete = {
  first_name: 'A',
  last_name: 'B',
  email: 'a@b',
  gender: 'F',
  birth_date: '2000-01-01',
  personal_id: 7,
};

// Empty text, null, undefined, false and the year 0001 all count as missing. Emptying
// `personal_id` reports both numbers, since neither is left.
it.each([
  ['deposit', {}, []],
  ['deposit', { last_name: '' }, ['last_name']],
  ['withdrawal', {}, []],
  ['withdrawal', { personal_id: '' }, ['doc_number', 'personal_id']],
  ['withdrawal', { gender: null, email: undefined }, ['email', 'gender']],
  ['withdrawal', { birth_date: '0001-01-01T00:00:00' }, ['birth_date']],
  ['withdrawal', { gender: false }, ['gender']],
  ['withdrawal', { personal_id: '0412-33-56789' }, []],
] as const)('a %s with %o lacks %o', (type, changes, missing) => {
  expect(missingFieldNames({ record: { ...complete, ...changes } }, type)).toEqual(missing);
});

it('asks for what is missing, hidden or not, and for nothing that the form lacks', () => {
  const document = readFormDocument([
    [
      [
        { name: 'gender', type: 'hidden' },
        { name: 'city', type: 'text' },
      ],
      [{ name: 'password', type: 'password' }],
    ],
  ]);
  // `gender` is hidden in the form, yet comes out as a required choice with its options filled in.
  // `email` isn't in the form and `city` isn't missing, so both stay out.
  expect(askedElements(document, ['gender', 'email'])).toMatchObject([
    {
      name: 'gender',
      type: 'radio',
      options: [{ value: 'F' }, { value: 'M' }],
      rules: { required: { value: 1 } },
    },
    { name: 'password' },
  ]);
  // With no missing field to show, the password isn't asked for either.
  expect(askedElements(document, ['email'])).toEqual([]);
});
