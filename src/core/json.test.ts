/*
 * Feeds each reader groups of values as back-ends write them and compares the results, with the
 * stress on what must count as none.
 */
import { expect, it } from 'vitest';
import { aboveZero, aFlag, asId, asList, asText, parseDate } from './json';

it.each([
  [[true, 1, '1', 'true', 'True', 2], true],
  [[false, 0, '0', 'false', 'False'], false],
  [[null, undefined, '', 'yes', {}, Number.NaN], undefined],
])('reads %j as the flag %s', (written, flag) => {
  // A set of one value shows that all spellings in the row are read alike.
  expect(new Set(written.map(aFlag))).toEqual(new Set([flag]));
});

it('knows what is none', () => {
  expect([0, '0', '0.00', null, '', -1, 'none'].map(aboveZero)).toEqual(Array(7).fill(undefined));
  expect([3, '2.5'].map(aboveZero)).toEqual([3, 2.5]);
  expect([7, '7', 'a0', 0, '0', null].map(asId)).toEqual(['7', '7', 'a0', '', '', '']);
});

it('takes no mere number for a date', () => {
  expect([0, '0', '7', 1_767_225_600, '', null].map(parseDate)).toEqual(Array(6).fill(Number.NaN));
  expect(parseDate('2027-01-31T18:30:00Z')).toBe(Date.UTC(2027, 0, 31, 18, 30));
});

it('takes numbers for texts', () => {
  // The arrow function matters: `map` alone would pass the index as the fallback, and null would
  // give 3.
  expect([45, 0, '45+2', null, true].map((value) => asText(value))).toEqual(['45', '0', '45+2', '', '']);
});

it('reads a list with a gap, which comes as an object', () => {
  // The gap closes: "b" moves from place 2 to 1.
  expect(asList({ 0: 'a', 2: 'b' })).toEqual(['a', 'b']);
  expect([{}, { id: 1 }, 'ab', null].map(asList)).toEqual(Array(4).fill([]));
});
