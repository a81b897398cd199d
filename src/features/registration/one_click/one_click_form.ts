import { type FormElementRules, readFormDocument } from '@/forms/engine/form_document';

const FIELD = 'ONE_CLICK_REGISTRATION.FIELD';
const VALIDATORS = 'ONE_CLICK_REGISTRATION.VALIDATORS';
const rules = { required: { value: 1, message: `${VALIDATORS}.REQUIRED` } };
const pattern = { value: '^[a-zA-Z]([a-zA-Z0-9_-]*)$', message: `${VALIDATORS}.USERNAME_PATTERN` };

/** Four fields, described like the forms of the content service. */
const [DOCUMENT = []] = readFormDocument([
  [
    [
      { name: 'username', type: 'text', label: `${FIELD}.USERNAME`, rules: { ...rules, pattern } },
      { name: 'currency_name', type: 'currency', label: `${FIELD}.CURRENCY`, rules },
      { name: 'country_code', type: 'country', label: `${FIELD}.COUNTRY`, rules },
      { name: 'promo_code', type: 'text', label: `${FIELD}.PROMO_CODE` },
    ],
  ],
]);

/** `usernameRules`: those of the partner's own form, if it asks for a name. */
export const oneClickDocument = (usernameRules: FormElementRules | undefined) => [
  DOCUMENT.map((row) =>
    row.map((item) => (item.name === 'username' && usernameRules ? { ...item, rules: usernameRules } : item)),
  ),
];
