/*
 * Runs the lenient readers of maps and lists over one table of inputs, among them null, blanks and
 * wrong types.
 */
import { expect, it } from 'vitest';
import { checkFirstElemIsList, keysToSnakeCase, MapParsingHelper } from './map_parsing';

/**
 * These can be taken off the object because none of them uses `this`.
 */
const { getValue, parseDouble, parseDoubleList, parseIntList } = MapParsingHelper;

// The first column is worked out while the table is built, so a reader that throws stops the file
// before a case has run.
it.each([
  [getValue({ a: 0, b: 1 }, 'a', 'b'), 0],
  [getValue({ a: null, b: 1 }, 'a', 'b'), 1],
  [MapParsingHelper.parseInt('3.9'), 3],
  [MapParsingHelper.parseInt(3.9), 3],
  [MapParsingHelper.parseInt('x'), 0],
  [MapParsingHelper.parseInt(''), 0],
  [MapParsingHelper.parseInt(null), 0],
  [parseDouble(' 2.5 '), 2.5],
  [parseIntList(['1', 2.7, 'x', null, 'NaN']), [1, 2]],
  [parseDoubleList([' 1.5 ', true]), [1.5]],
  [parseIntList({ a: 1 }), []],
  [checkFirstElemIsList([[[1, 2]]]), [1, 2]],
  [checkFirstElemIsList([[], 3]), []],
  [checkFirstElemIsList('text'), []],
  [
    keysToSnakeCase({ homeTeamId: 1, userID: 2, v2Name: 3, HTMLParser: 4, Has_One: 5 }),
    { home_team_id: 1, user_id: 2, v2_name: 3, htmlparser: 4, Has_One: 5 },
  ],
])('case %#: %j', (value, expected) => {
  expect(value).toEqual(expected);
});
