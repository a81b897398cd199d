import { expect, it } from 'vitest';
import { amountFormat, moneyFormat } from './formats';

it.each([
  ['12,5', '12.5', '12.5'],
  ['1 2.5.6', '12.5', '12.5'],
  ['x', '', ''],
  ['٢٥', '25', '25'],
  ['۵۰٫۲۵۵', '50.255', '50.25'],
  ['007', '007', '0'],
])('takes %s for the number %s and the sum %s', (typed, amount, money) =>
  expect([amountFormat(typed, false), moneyFormat(typed, false)]).toEqual([amount, money]),
);
