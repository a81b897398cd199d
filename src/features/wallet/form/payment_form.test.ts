/*
 * Checks how a payment form turns field descriptions, limits and the player's profile into values,
 * faults and the details of a request. Most tests build a real `PaymentMakeMethodController`
 * through `build`, change its fields by name, and compare `amount`, `amountFault`, `isValid` or
 * `collect()`. Others call the helpers around it directly, such as `withAmount` and `writeAmount`.
 * Limits and presets are looked up by the session's currency, which is shared state.
 */
import { beforeEach, expect, it } from 'vitest';
import { SessionUserData } from '@/core/session/session_user_data';
import { presetsOf, readPaymentFields, withAmount } from '../shared/payment_field_model';
import { getInfoByCurrency, readPaymentSystem } from '../shared/payment_system';
import { readDecimal, writeAmount } from './decimal';
import { type FormLimits, PaymentMakeMethodController } from './payment_make_method_controller';

beforeEach(() => {
  // One test switches to JPY, which would otherwise leak into those after it.
  SessionUserData.currency = 'EUR';
});

const AMOUNT = { type: 'number', name: 'amount', required: true };
const PRESETS = { type: 'custom', name: 'amounts', props: { amountsMap: { EUR: [20, 50.5] } } };

/**
 * Without further arguments the form has no limits and an empty profile. The fields are nested in
 * one more list here and passed flat further down, so `readPaymentFields` has to read both shapes.
 */
function build(fields: object[], limits: Partial<FormLimits> = {}, profile: Record<string, string> = {}) {
  const form = new PaymentMakeMethodController(
    readPaymentFields([fields]),
    () => ({ min: '', max: '', ceiling: null, ...limits }),
    (key) => profile[key] ?? '',
  );
  const field = (name: string) => {
    const found = form.fields.find(({ field }) => field.name === name);
    if (!found) throw new Error(`no field ${name}`);
    return found;
  };
  return { form, field, type: (name: string, value: unknown) => form.change(field(name), value) };
}

// The last two columns are the expected fault and validity. They aren't opposites: "0.00" has no
// fault to show and still can't be sent.
it.each<[string, Partial<FormLimits>, string, string | null, boolean]>([
  ['takes a decimal limit as it is', { min: '10.5' }, '10.49', 'min', false],
  ['takes exactly the limit', { min: '10.5', max: '11' }, '10.5', null, true],
  ['reads past blanks', { max: '1 000' }, '1000.01', 'max', false],
  ['has no limit where none can be read', { min: 'No Limit', max: 'null' }, '900000', null, true],
  ['never pays nothing', {}, '0.00', null, false],
  ['withdraws all there is', { ceiling: 12.3 }, '12.30', null, true],
  ['withdraws no more than that', { ceiling: 12.3 }, '12.31', 'ceiling', false],
])('%s', (_, limits, amount, fault, isValid) => {
  const typed = build([AMOUNT, PRESETS], limits);
  typed.type('amount', amount);
  expect([typed.form.amountFault, typed.form.isValid]).toEqual([fault, isValid]);
  // Presets are amounts like any other.
  const chosen = build([AMOUNT, PRESETS], limits);
  // `change` takes sums that aren't on offer, such as 10.49, so each row can run through both
  // fields.
  chosen.type('amounts', amount);
  expect([chosen.form.amountFault, chosen.form.isValid]).toEqual([fault, isValid]);
});

it('has one amount, whether typed, chosen or cleared', () => {
  const { form, field, type } = build([AMOUNT, PRESETS]);
  expect(presetsOf(field('amounts').field)).toEqual(['20', '50.5']);
  // The two fields follow each other: choosing 50.5 overwrites the typed 7, and typing 8 leaves no
  // preset chosen.
  type('amount', '7');
  type('amounts', '50.5');
  expect([form.amount?.toString(), field('amount').value]).toEqual(['50.5', '50.5']);
  type('amount', '8');
  expect([form.amount?.toString(), field('amounts').value]).toEqual(['8', null]);
  // Clearing the presets takes the typed 8 with it.
  type('amounts', null);
  expect([form.amount, form.isValid]).toEqual([null, false]);
  expect(build([{ type: 'text', name: 'iban' }]).form.amount).toBeNull();
});

it('begins with the sum that the partner has chosen, where it is one of those on offer', () => {
  const begin = (value: unknown, ...others: object[]) => {
    const { form, field } = build([...others, { ...PRESETS, value }]);
    return [form.amount?.toString(), field('amounts').value];
  };
  // 20 comes as a number and is kept as text; 30 isn't on offer and is dropped.
  expect([begin(20, AMOUNT), begin('50.5'), begin(30)]).toEqual([
    ['20', '20'],
    ['50.5', '50.5'],
    [undefined, null],
  ]);
});

it('takes limits and sums of another currency for none', () => {
  SessionUserData.currency = 'JPY';
  const system = readPaymentSystem({
    paymentId: 1,
    info: {
      EUR: {
        minDeposit: 10,
        maxDeposit: 1000,
        depositFee: '1.5%',
        withdrawFee: '2',
        withdrawProcessTime: 24,
      },
    },
  });
  // Only euros are described while the session is in yen. The limits and the fee of "2" are sums
  // of money and come back empty; "1.5%" and the 24 don't depend on a currency and stay.
  expect(system && getInfoByCurrency(system)).toMatchObject({
    minDeposit: '',
    maxDeposit: '',
    depositFee: '1.5%',
    withdrawFee: '',
    withdrawProcessTime: '24',
  });
  // In this currency there are no sums to choose from, so the player types one.
  expect(withAmount(readPaymentFields([PRESETS]))).toMatchObject([{ name: 'amount', type: 'number' }]);
  const hidden = { type: 'hidden', name: 'amount' };
  expect(withAmount(readPaymentFields([{ ...PRESETS, name: 'amount' }]))).toMatchObject([{ type: 'number' }]);
  const typesOf = (...fields: object[]) => withAmount(readPaymentFields(fields)).map(({ type }) => type);
  // A hidden amount without a value leaves no way to name a sum in yen, so one number field
  // replaces both. With 40 already set there is nothing to ask, and both stay.
  expect([typesOf(hidden, PRESETS), typesOf({ ...hidden, value: 40 }, PRESETS)]).toEqual([
    ['number'],
    ['hidden', 'custom'],
  ]);
  SessionUserData.currency = 'EUR';
  expect(withAmount(readPaymentFields([PRESETS]))).toMatchObject([{ name: 'amounts', type: 'custom' }]);
  expect(typesOf(hidden, PRESETS)).toEqual(['hidden', 'custom']);
});

it('sends what is shown, and nothing that is hidden', () => {
  const options = [{ value: 'card' }, { value: 'bank' }];
  const { form, field, type } = build(
    [
      AMOUNT,
      { type: 'select', name: 'way', options, value: 'bank' },
      { type: 'text', name: 'account', value: 'old' },
      { type: 'text', name: 'key', value: 'K7', readOnly: true },
      { type: 'text', name: 'alias', readOnly: true },
      {
        type: 'text',
        name: 'card',
        required: true,
        showOn: { way: ['card'] },
        rules: { pattern: { default: { regexp: '^\\d+$' } } },
      },
      { type: 'email', name: 'email', required: true, customAttrs: { prefillFromProfile: 'email' } },
      { type: 'checkbox', name: 'keep' },
    ],
    {},
    { email: 'a@b.example' },
  );
  type('amount', '5');
  type('account', 'new');
  type('alias', 'x');
  // The lock goes by the value at the start: `key` came with one, while `alias` came empty and
  // stays open even after "x" is typed.
  expect([field('key').isLocked, field('alias').isLocked]).toEqual([true, false]);
  // The required `card` is empty, but it isn't shown while `way` is "bank".
  expect(form.isValid).toBe(true);
  // The amount isn't among these details, since the request carries it on its own.
  expect(form.collect()).toEqual({
    way: 'bank',
    account: 'new',
    key: 'K7',
    alias: 'x',
    email: 'a@b.example',
    keep: false,
  });
  type('way', 'card');
  expect(form.isValid).toBe(false);
  type('card', 'abc');
  expect([form.isValid, form.isWrong(field('card'))]).toEqual([false, true]);
  // A phone has completed the text, and put a blank behind it.
  type('card', '12 ');
  expect([form.isValid, form.collect().card]).toEqual([true, '12']);
  // The check and the request already go by "12"; leaving the field trims the shown text, too.
  form.leave(field('card'));
  expect(field('card').value).toBe('12');
  type('email', '   ');
  expect(form.isValid).toBe(false);
});

it('is kept from being sent only by what the player sees', () => {
  const unseen = [
    { type: 'hidden', name: 'phone', required: true, customAttrs: { prefillFromProfile: 'phone' } },
    { type: 'captcha', name: 'key', required: true },
  ];
  // Neither the empty hidden phone nor the captcha may block the form, and the typed 7 also
  // satisfies the required presets.
  const typed = build([AMOUNT, { ...PRESETS, required: true }, ...unseen]);
  typed.type('amount', '7');
  expect(typed.form.isValid).toBe(true);
  // Where the sum can only be chosen, its fault is told there.
  const chosen = build([{ ...AMOUNT, type: 'hidden' }, PRESETS], { max: '20' });
  chosen.type('amounts', '50.5');
  expect([chosen.form.amountFault, chosen.form.isValid]).toEqual(['max', false]);
  // `isAmount` skips the hidden field and points to the presets, where the fault is shown. It is
  // handed over without its object, so it mustn't rely on `this` being set by the call.
  expect(chosen.form.fields.map(chosen.form.isAmount)).toEqual([false, true]);
});

it('pays the sum that the player sees', () => {
  const way = { type: 'select', name: 'way', options: [{ value: 'typed' }, { value: 'chosen' }] };
  const { form, type } = build(
    [
      way,
      { ...AMOUNT, showOn: { way: ['typed'] } },
      { ...PRESETS, required: true, showOn: { way: ['chosen'] } },
    ],
    { max: '30' },
  );
  const state = () => [form.amount?.toString(), form.amountFault, form.isValid];
  type('amount', '7');
  expect(state()).toEqual(['7', null, true]);
  type('way', 'chosen');
  // The typed 7 stops counting once its field is hidden, and the required choice is still open: no
  // sum, no fault, not valid.
  expect(state()).toEqual([undefined, null, false]);
  type('amounts', '50.5');
  expect(state()).toEqual(['50.5', 'max', false]);
  type('amounts', '20');
  expect(state()).toEqual(['20', null, true]);
  // The partner has set this sum, and only the back-end can say what is wrong with it.
  const none = { ...PRESETS, props: { amountsMap: { USD: [20] } } };
  // `none` has sums in dollars only, so the hidden 40 is what gets paid. It is above the ceiling
  // of 10, and the form is valid all the same.
  const fixed = build([{ ...AMOUNT, type: 'hidden', value: 40 }, none], { ceiling: 10 });
  expect([fixed.form.amount?.toString(), fixed.form.isValid]).toEqual(['40', true]);
  // Even a fixed 0 passes, unlike a typed "0.00".
  expect(build([{ ...AMOUNT, type: 'hidden', value: 0 }]).form.isValid).toBe(true);
});

it('has an option without a value there to be chosen, too', () => {
  const { form, field, type } = build([
    { type: 'select', name: 'bonus', options: [{ label: 'None' }, { value: 5 }] },
  ]);
  // 7 isn't among the options, so it isn't sent.
  expect(
    build([{ type: 'select', name: 'bonus', options: [{ label: 'None' }], value: 7 }]).form.collect(),
  ).toEqual({});
  type('bonus', 5);
  type('bonus', field('bonus').field.options[0]?.value);
  expect([field('bonus').value, form.collect()]).toEqual([null, {}]);
});

it('hides with a field also what hangs on it', () => {
  // `branch` hangs on `bank`, and `bank` on `way`, which comes last. Visibility therefore has to
  // follow the whole chain, whatever the order of the fields.
  const { form, type } = build([
    AMOUNT,
    { type: 'text', name: 'branch', required: true, showOn: { bank: ['north'] } },
    { type: 'select', name: 'bank', options: [{ value: 'north' }], showOn: { way: ['bank'] } },
    { type: 'select', name: 'way', options: [{ value: 'bank' }, { value: 'card' }] },
  ]);
  type('amount', '5');
  // Both selects start at their first option, so `branch` is shown, required and empty.
  expect(form.isValid).toBe(false);
  type('way', 'card');
  expect([form.isValid, form.collect()]).toEqual([true, { way: 'card' }]);
  type('way', 'bank');
  type('branch', 'Kiel');
  expect([form.isValid, form.collect()]).toEqual([true, { branch: 'Kiel', bank: 'north', way: 'bank' }]);
});

it('has a box ticked as the partner writes it, and sends what stands there', () => {
  // The JSON text as a name keeps true and "true" apart as two fields.
  const box = (value: unknown) => ({ type: 'checkbox', name: JSON.stringify(value), value });
  const { form } = build([
    ...[true, 'true', '1', 1, 'false', 0].map(box),
    { type: 'text', name: 'label', value: 'Home', showOn: { 1: [1] } },
  ]);
  const ticked = { true: true, '"true"': true, '"1"': true, 1: true };
  // A box is sent as a boolean, however its value was written. `label` depends on box `1` being 1,
  // and that has to match although the box is sent as true.
  expect(form.collect()).toEqual({ ...ticked, '"false"': false, 0: false, label: 'Home' });
});

// "10.00" loses its zeros because `Big` keeps the number, not its spelling. "10.5" is padded to
// two decimals, and "0.0187" keeps all four.
it.each([
  ['10', '10'],
  ['10.5', '10.50'],
  ['0.10', '0.10'],
  ['10.00', '10'],
  ['0.0187', '0.0187'],
])('writes %s as %s', (typed, sent) => {
  const amount = readDecimal(typed);
  expect(amount && writeAmount(amount)).toBe(sent);
});

it.each([
  // An account's number, as profiles have it: without blanks.
  ['DE89370400440532013000', 'DE89 3704 0044 0532 0130 00', true],
  ['de89 3704 0044 0532 0130 00', 'DE89 3704 0044 0532 0130 00', true],
  // A number that is longer than the mask, or none at all: the player has to see it, and put it right.
  ['MT84MALT011000012345MTLCAST001S', 'MT84MALT011000012345MTLCAST001S', false],
  ['**** 3000', '**** 3000', false],
])('begins with %s from the profile as %s', (iban, value, isRight) => {
  // The mask has 22 places, and the pattern wants blocks with blanks between them, so the
  // profile's unbroken number fits only once the mask has spaced it.
  const pattern = { mask: 'UU99 AAAA AAAA AAAA AAAA AA', regexp: '^[A-Z]{2}\\d{2}( [A-Z0-9]{1,4}){3,}$' };
  const locked = { type: 'text', name: 'iban', readOnly: true, rules: { pattern: { default: pattern } } };
  const { form, field } = build([{ ...locked, customAttrs: { prefillFromProfile: 'iban' } }], {}, { iban });
  expect(field('iban').value).toBe(value);
  // A read-only value that doesn't fit stays open, or the player couldn't correct it.
  expect([form.isValid, field('iban').isLocked]).toEqual([isRight, isRight]);
});

it.each([
  ['12125551234', '+1 (212) 555-1234', true],
  // A Danish number, as long as one in the United States.
  ['4520123456', '+4520123456', false],
])('begins with the phone number %s from the profile as %s', (number, value, isRight) => {
  // Without a `regexp` the mask alone decides. The leading 1 of the first number is the calling
  // code that the mask prints already, and isn't doubled. The second has exactly the ten digits
  // that the mask takes, yet mustn't turn into a +1 number.
  const rules = { pattern: { default: { mask: '+1 (999) 999-9999' } } };
  const phone = { type: 'text', name: 'phone', rules, customAttrs: { prefillFromProfile: 'phone' } };
  const { form, field } = build([phone], {}, { phone: number });
  expect([field('phone').value, form.isValid]).toEqual([value, isRight]);
});

it('reads no sum where there is none', () => {
  // `Big` itself would accept "-5" and "1e5"; the pattern in `readDecimal` admits no sign and no
  // exponent.
  expect(['', 'x', '-5', '1e5', null].map(readDecimal)).toEqual([null, null, null, null, null]);
});
