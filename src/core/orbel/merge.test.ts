/*
 * Pins down how deep merging changes a target in place: null deletes, nested objects merge, and
 * lists and plain values are replaced. The variant for games also marks moved prices.
 */
import { expect, it, vi } from 'vitest';
import { deepMergeMap, deepMergeMapGames } from './merge';

it.each([
  [
    { a: 1, b: { c: 2 } },
    { a: null, b: { d: 3 }, e: 4 },
    { b: { c: 2, d: 3 }, e: 4 },
  ],
  // A plain value where an object was, and back: the keys after it must not be lost.
  [
    { a: { x: 1 }, b: 1 },
    { a: 5, b: 2 },
    { a: 5, b: 2 },
  ],
  [{ a: 5 }, { a: { x: 1 } }, { a: { x: 1 } }],
  [{ a: [1, 2] }, { a: [3] }, { a: [3] }],
])('merges %j with %j', (target, changes, merged) => {
  // Merging changes its target, so each variant gets its own clone. Without a "price" key both
  // must give the same result.
  expect(deepMergeMap(structuredClone(target), changes)).toEqual(merged);
  expect(deepMergeMapGames(structuredClone(target), changes)).toEqual(merged);
});

it.each([
  [1.5, 1.75, 1],
  [2, 2.5, 1],
  [1.5, 1.25, -1],
  [1.5, 1.5, 0],
  [1.5, 0, 0],
])('marks the price %d becoming %d with %d', (old, price, status) => {
  expect(deepMergeMapGames({ price: old }, { price })).toEqual({ price, status });
});

it('marks no price that is new, and tells what has changed', () => {
  const line = { 7: { price: 2 }, 8: { price: 2 } };
  const heard = vi.fn();
  // `line` holds the object that is changed, so it is checked itself. The inner object is reported
  // before the outer one, whose own price hasn't moved.
  deepMergeMapGames(line, { 7: { price: 3 }, 9: { price: 4 } }, heard);
  expect(line).toEqual({ 7: { price: 3, status: 1 }, 8: { price: 2 }, 9: { price: 4 } });
  expect(heard.mock.calls).toEqual([
    [line[7], true],
    [line, false],
  ]);
});

it('keeps away from the prototype', () => {
  // Parsed JSON gives `__proto__` as an own key, which a literal wouldn't.
  deepMergeMap({}, JSON.parse('{"__proto__": {"polluted": true}}'));
  expect({}).not.toHaveProperty('polluted');
});
