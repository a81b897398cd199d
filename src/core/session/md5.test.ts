/*
 * Holds `md5` against Node's own digest for texts of 0 to 129 UTF-16 units, from the empty one to
 * several blocks.
 */
import { createHash } from 'node:crypto';
import { expect, it } from 'vitest';
import { md5 } from './md5';

it('gives the same as others do, whatever the length and the letters', () => {
  // A cut through the emoji leaves half a pair, which `TextEncoder` writes as U+FFFD on both
  // sides.
  const texts = [...Array(130).keys()].map((length) => 'aé€😀'.repeat(length).slice(0, length));
  const expected = texts.map((text) =>
    createHash('md5').update(new TextEncoder().encode(text)).digest('hex'),
  );
  expect(texts.map(md5)).toEqual(expected);
});
