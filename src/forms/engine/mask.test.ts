/*
 * Compares what `readMask` writes with the expected text: fixed characters are filled in, and a
 * text that doesn't fit comes back unchanged.
 */
import { expect, it } from 'vitest';
import { readMask } from './mask';

it.each([
  ['aa-999', 'xy', 'xy-'],
  ['aa-999', 'x1y', 'x1y'],
  ['aa-999', 'xy 123', 'xy-123'],
  ['aa-999', 'xy-1234', 'xy-1234'],
  ['999.999.999-99', '12345678901', '123.456.789-01'],
  ['99/2099', '1231', '12/2031'],
  ['A9', '5', 'A5'],
  ['A9', 'A5', 'A5'],
  ['*-9', '1', '1-'],
])('%s makes of %s: %s', (mask, text, written) => expect(readMask(mask).format(text, false)).toBe(written));

it('knows when each place is taken, and none too many', () => {
  // Bare digits count as filled too, since the length is measured after the fixed characters are
  // written in.
  const { isFilled } = readMask('999.999-99');
  expect(['123.456-7', '123.456-78', '12345678', '123.456-789'].map(isFilled)).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect(readMask('').isFilled('12345678901')).toBe(true);
});
