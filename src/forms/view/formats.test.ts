/*
 * Checks that `homeFormat` adds a missing 0, but none before a plus or to empty text.
 */
import { expect, it } from 'vitest';
import { homeFormat } from './formats';

it.each([
  ['7', '07'],
  ['0712 345', '0712345'],
  ['+254 712', '+254712'],
  ['', ''],
])('writes %s as it is dialled at home', (typed, shown) => expect(homeFormat(typed, false)).toBe(shown));
