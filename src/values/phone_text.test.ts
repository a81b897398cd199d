/*
 * Checks that `phoneText` groups what follows a calling code and returns other texts unchanged.
 */
import { expect, it } from 'vitest';
import { phoneText } from './phone_text';

it.each([
  ['353854120793', '+353 85 412 07 93'],
  ['+491700000002', '+49 170 000 00 02'],
  ['12425551234', '+1242 555 12 34'],
  ['01701234567', '01701234567'],
  ['anna', 'anna'],
])('writes %s as %s', (number, text) => expect(phoneText(number)).toBe(text));
