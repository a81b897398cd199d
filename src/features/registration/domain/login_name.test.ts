import { expect, it } from 'vitest';
import { Config } from '@/core/config/config';
import { readFormDocument } from '@/forms/engine/form_document';
import { changeElement, makeForm, mapForm, requestData } from '@/forms/engine/form_element';
import { currencyOf } from '@/forms/engine/money';
import { judge, wrongElements } from '@/forms/engine/rules';
import { checkLoginName, phoneAsUsername } from './login_name';

const required = (value: number) => ({ required: { value, message: 'Needed' } });

interface Case {
  need: number;
  withCode?: boolean;
  hidden?: string;
  username?: string;
  hasHomeZero?: boolean;
}

it.each<[string, Case, string]>([
  ['a form that needs no e-mail', { need: 0 }, '5512'],
  ['the same with calling codes', { need: 0, withCode: true }, '3745512'],
  ['numbers with the 0 of home', { need: 0, hasHomeZero: true }, '05512'],
  ['a form that needs an e-mail', { need: 1 }, ''],
  ['a needed e-mail that is hidden', { need: 1, hidden: 'email:email' }, '5512'],
  ['a hidden phone', { need: 0, hidden: 'phone:phone' }, ''],
  ['a form with a name', { need: 0, username: 'alex' }, ''],
])(
  'the phone number is the name to log in with: %s',
  (_, { need, withCode, hidden, username = '', hasHomeZero = false }, expected) => {
    Config.updateConfig({ form_optional_values: { send_username_with_calling_code: withCode ?? false } });
    const email = { name: 'email', type: 'email', rules: required(need) };
    const phone = { name: 'phone', type: 'phone', value: '5512' };
    let form = makeForm(
      readFormDocument([[[email, phone, { name: 'username', type: 'text', value: username }]]]),
    );
    const phoneCode = { callingCode: '374', countryCode: 'am' };
    form = changeElement(form, 'phone:phone', { phoneCode, hasHomeZero });
    if (hidden) form = changeElement(form, hidden, { isHidden: true });
    expect(phoneAsUsername(form, requestData(form))).toBe(expected);
  },
);

it('takes the number and the currency of the field in sight, where other countries have fields of their own', () => {
  const step = (phone: string, currency: string) => [
    [
      { name: 'phone', type: 'phone', value: phone },
      { name: 'currency_name', type: 'currency', value: currency },
    ],
  ];
  const form = makeForm(readFormDocument([step('1', 'EUR'), step('2', 'USD')]));
  const [first = new Map(), ...others] = form;
  const shown = [...mapForm([first], (element) => ({ ...element, isHidden: true })), ...others];
  expect([phoneAsUsername(shown, requestData(shown)), currencyOf(shown)]).toEqual(['2', 'USD']);
});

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
