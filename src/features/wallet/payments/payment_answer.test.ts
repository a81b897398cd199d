// @vitest-environment jsdom
import { expect, it } from 'vitest';
import type { JsonMap } from '@/core/json';
import type { PaymentType } from '../shared/payment_system';
import { checkPaymentAnswer } from './payment_answer';

/**
 * It has a=1 in it already, so the rows with fields show that a field of the same name replaces
 * the value: a=2, not both.
 */
const action = 'https://pay.example/go?a=1';
/**
 * One value of each kind: a number becomes text, a blank becomes "+" in an address but stays in a
 * form, and null is left out.
 */
const fields = [
  { name: 'a', value: 2 },
  { name: 'b', value: 'x y' },
  { name: 'c', value: null },
];

// Each row has a name, the answer, the part of the step that must match, and where it matters the
// payment id and the type. Many rows fit several rules, so they fix the order: an error beats an
// address, a finished status counts only without an address, and the method "message" wins over
// one. Cut by 8 characters the address begins with "pay.example", cut by 6 with "//pay.example";
// both must get their scheme back. An application can't take a form, so its fields go into the
// address even for POST.
it.each<[string, JsonMap, object, number?, PaymentType?]>([
  [
    'an error goes before all else',
    { error: 'no', action, message: 'Try tomorrow' },
    { is: 'failed', message: 'Try tomorrow' },
  ],
  ['why, where the error says so', { error: 'Card expired' }, { is: 'failed', message: 'Card expired' }],
  ['no reason in a code', { error: 'card_expired' }, { is: 'failed', message: '' }],
  ['no error where it says so', { error: false, method: 'get', action }, { is: 'page', url: action }],
  ['none by a number', { error: 0, status: 'finish_status', action: false }, { is: 'done' }],
  ['none by an empty list', { error: [], method: 'get', action }, { is: 'page', url: action }],
  [
    'a payment that goes on by itself',
    { status: 'pending_message', message: 'Soon' },
    { is: 'pending', message: 'Soon' },
  ],
  ['one that is finished', { status: 'finish_status' }, { is: 'done' }],
  [
    'one that is finished on a page',
    { status: 'finish_status', method: 'get', action },
    { is: 'page', url: action },
  ],
  ['how to pay', { method: 'message', message: 'Code 47', action }, { is: 'toPay', message: 'Code 47' }],
  [
    'where to fetch a withdrawal',
    { method: 'message', message: 'Code 47' },
    { is: 'pending', message: 'Code 47' },
    ...([1, 'withdrawal'] as const),
  ],
  ['a withdrawal without a word', { method: 'message' }, { is: 'done' }, 1, 'withdrawal'],
  ['no other spelling of it', { method: 'Message' }, { is: 'nowhere' }],
  ['a system that has no page', { method: 'GET', action }, { is: 'toPay' }, 353],
  ['an address without a scheme', { method: 'GET', action: action.slice(8) }, { url: action }],
  ['one that begins with slashes', { method: 'GET', action: action.slice(6) }, { url: action }],
  ['an address that is none', { method: 'GET', action: 'pay' }, { is: 'nowhere' }],
  ['an address that isn’t opened', { method: 'GET', action: 'javascript:pay()' }, { is: 'nowhere' }],
  [
    'fields in the address',
    { method: 'iframe', action, fields },
    { url: 'https://pay.example/go?a=2&b=x+y' },
  ],
  ['fields in a form', { method: 'POST', action, fields }, { url: action, fields: { a: '2', b: 'x y' } }],
  ['a page for the browser', { method: 'GET', action }, { is: 'page', isOutside: true }, 88],
  [
    'one that may not stand in a frame',
    { method: 'GET', action: `${location.origin}/pay` },
    { isOutside: true },
  ],
  [
    'an application to pay with',
    { method: 'POST', action: 'some.bank://pay', fields },
    { url: 'some.bank://pay?a=2&b=x+y', isOutside: true },
  ],
])('reads %s', (_, data, step, paymentId = 1, type = 'deposit') => {
  // Only the keys that a row names are compared. The name "Pay" doesn't match the pattern for
  // browser-only services, so isOutside depends on the id and the address alone.
  expect(checkPaymentAnswer(data, { type, system: 'Pay', paymentId })).toMatchObject(step);
});
