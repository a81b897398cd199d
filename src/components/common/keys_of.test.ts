import { expect, it } from 'vitest';
import { keysOf } from './keys_of';

it('tells a second one from the first, and from one that is named like a key', () => {
  const keys = keysOf(['a', 'b', 'a', 'a 1', 'a'], (name) => name);
  expect(new Set(keys).size).toBe(5);
  // An item that stays keeps its key.
  expect(keysOf(['b', 'a'], (name) => name)).toEqual([keys[1], keys[0]]);
});
