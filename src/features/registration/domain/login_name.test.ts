/*
 * Judges a form of an e-mail and a phone field with `checkLoginName` and compares which elements
 * come out wrong.
 */
import { expect, it } from 'vitest';
import { readFormDocument } from '@/forms/engine/form_document';
import { makeForm, mapForm } from '@/forms/engine/form_element';
import { judge, wrongElements } from '@/forms/engine/rules';
import { checkLoginName } from './login_name';

const required = (value: number) => ({ required: { value, message: 'Needed' } });

// The error goes to the last name that is visible, so hiding the phone moves it to the e-mail
// field. In the last row both fields are empty too, but a required e-mail address isn't left open:
// its own rule reports it, and the phone stays free of errors.
it.each<[string, object, string | undefined, string | undefined]>([
  ['no name at all', {}, undefined, 'phone:phone'],
  ['no name, and the phone hidden', {}, 'phone:phone', 'email:email'],
  ['an e-mail address alone', { value: 'a@example.com' }, undefined, undefined],
  ['an e-mail address that is asked for anyway', { rules: required(1) }, undefined, 'email:email'],
])('wants one of the names that a form leaves open: %s', (_, email, hidden, wrong) => {
  const fields = [
    { name: 'email', type: 'email', ...email },
    { name: 'phone', type: 'phone' },
  ];
  const form = mapForm(makeForm(readFormDocument([[fields]])), (element) => ({
    ...element,
    isChecked: true,
    isHidden: element.key === hidden,
  }));
  expect(wrongElements(judge(form, checkLoginName)).map(({ key }) => key)).toEqual(wrong ? [wrong] : []);
});
