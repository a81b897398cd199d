// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { isMeant, type PriceNote } from './price_guard';

type Row = readonly [price: string, top: number];

/**
 * A box is 40 high, so the tap at y 120 falls into those with a top above 80 and up to 120.
 */
const boxAt = (top: number) => ({ x: 0, y: top, left: 0, top, right: 100, bottom: top + 40 }) as DOMRect;

/** A note every 100 ms, the last one just before the tap. */
const notesOf = (moments: readonly (readonly Row[])[]): PriceNote[] =>
  moments.map((rows, i) => ({
    at: 1_000 + (i - moments.length) * 100,
    places: rows.map(([price, top]) => ({ price, box: boxAt(top) })),
  }));

// With six moments the notes are made at 400 to 900. The tap at 1000 is judged from the last note
// that is at least 400 ms old, the one at 600, so the B at 400 no longer counts. With four moments
// B stands at 600 itself, and the tap is refused.
it.each<[string, boolean, readonly (readonly Row[])[]]>([
  ['that has stood there', true, [[['A', 100]], [['A', 100]]]],
  ['that moved there long ago', true, [[['B', 100]], ...Array(5).fill([['A', 100]])]],
  ['in the place of another', false, [[['B', 100]], ...Array(3).fill([['A', 100]])]],
  ['that has left and come back, with another between', false, [[['A', 100]], [['B', 100]], [['A', 100]]]],
  ['that has come from elsewhere', false, [[['A', 200]]]],
  ['that has moved by less than anybody sees', true, [[['A', 104]]]],
  ['that has moved, but not away from under the finger', true, [[['A', 85]]]],
  ['that is new in an empty place', true, [[['B', 300]], []]],
  [
    'that stands on the page twice',
    true,
    [
      [
        ['A', 100],
        ['A', 300],
      ],
    ],
  ],
  ['of which nothing is known', true, []],
])('a tap on a price %s', (_, isTaken, moments) => {
  // The box is where A stands now. It matters only for notes in which no price lay under the
  // finger.
  const tap = { price: 'A', box: () => boxAt(100), at: 1_000, x: 50, y: 120 };
  expect(isMeant(tap, notesOf(moments))).toBe(isTaken);
});
