import { expect, it } from 'vitest';
import { homeFormat, maskFormat } from './formats';

/** Types character by character; "<" deletes the last. */
const type = (mask: string, keys: string) =>
  [...keys].reduce(
    (text, key) =>
      key === '<' ? maskFormat(mask)(text.slice(0, -1), true) : maskFormat(mask)(text + key, false),
    '',
  );

it.each([
  ['aa-999', 'x1y', 'xy-'],
  ['aa-999', 'xy12345', 'xy-123'],
  ['aa-999', 'xy<', 'xy'],
  ['aa-999', 'xy<<', 'x'],
  ['+7 (999) 999', '7', '+7 (7'],
  ['+7 (999) 999', '7<', ''],
  ['+7 (999) 999', '912<', '+7 (912'],
  ['*-9', '1', '1-'],
  ['A9', '5', 'A5'],
  ['99', '١٢', '12'],
])('%s with %s typed shows %s', (mask, keys, shown) => expect(type(mask, keys)).toBe(shown));

it('takes a text that has the fixed characters already', () => {
  expect(maskFormat('+7 (999) 999-99')('+7 (912) 345-67', false)).toBe('+7 (912) 345-67');
  expect(maskFormat('+7 (999) 999-99')('+791234567', false)).toBe('+7 (912) 345-67');
  expect(maskFormat('999.999-99')('12345678', false)).toBe('123.456-78');
});

it.each([
  ['7', '07'],
  ['0712 345', '0712345'],
  ['+254 712', '+254712'],
  ['', ''],
])('writes %s as it is dialled at home', (typed, shown) => expect(homeFormat(typed, false)).toBe(shown));
