/*
 * Checks that typedCode finds the code in a whole text, and that changedCode tells a code pasted
 * behind an old one from one typed on.
 */
import { expect, it } from 'vitest';
import { changedCode, typedCode } from './typed_code';

it.each([
  ['123456', '123456'],
  ['12 34 56 ', '123456'],
  ['123-456', '123456'],
  ['12-34-56.', '123456'],
  ['١٢٣٤٥٦', '123456'],
  ['Your code is 123456.', '123456'],
  ['Use it within 10 minutes: 123 456', '123456'],
  ['123 456 2 minutes', '123456'],
  ['You are withdrawing 250 000. Your code is 123456', '123456'],
  ['Your code is 4821. Call us on 01 23 45 67 89', '4821'],
  ['Your code is 12 34 56', '123456'],
  ['您的验证码是123456，5分钟内有效', '123456'],
  ['رمزك هو \u2068١٢٣٤٥٦\u2069 لمدة 5 دقائق', '123456'],
  ['G-1234 is your code', '1234'],
  // Some codes have letters.
  ['AB1234', 'AB1234'],
])('the code in "%s" is %s', (text, code) => expect(typedCode(text)).toBe(code));

// "12654321" has more than six characters and starts with "12", so the rest, 654321, is the code.
// "1234" is too short for that and is read whole.
it.each([
  ['111111222222', '111111', '222222'],
  ['111111Your code is 222222', '111111', '222222'],
  ['1234', '123', '1234'],
  ['123456', '123', '123456'],
  // The phone has filled in the code that the player had begun to type.
  ['123456', '12', '123456'],
  ['12654321', '12', '654321'],
])('"%s" in place of "%s" means %s', (text, before, code) => expect(changedCode(text, before)).toBe(code));
