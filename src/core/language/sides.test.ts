/*
 * Checks that scores and pairings begin with the home side in either direction of the page. Each
 * text has to stay as it is from left to right, while from right to left just the listed pairs
 * gain direction marks. The direction is state kept in `tr.ts`, so it is set back after each case.
 */
import { afterEach, expect, it } from 'vitest';
import { scoreFromHome, sidesText } from './sides';
import { setTranslations } from './tr';

afterEach(() => setTranslations(new Map(), 'en'));

/** What a pair looks like within a text that runs from right to left. */
const turned = (pair: string) => pair.replace(/^(\d+)(\D+)(\d+)$/, '\u2067$1\u200f$2\u200f$3\u2069');

// Rows without pairs must come through unchanged: in "2.5-3", the 5 follows a point, which `PAIR`
// rules out.
it.each<[text: string, ...pairs: string[]]>([
  ['3-1', '3-1'],
  ['2 : 1 (1:0, 1:1)', '2 : 1', '1:0', '1:1'],
  ['0 : 0, (5:4) 0:15', '0 : 0', '5:4', '0:15'],
  ['6:4 6:3', '6:4', '6:3'],
  ['2-4 goals.', '2-4'],
  ['Over (2.5-3)'],
  ['Home (-1.0)'],
  ['Goal 15:00-30:00, 2027-01-31'],
  ['245/6 - 230/10'],
])('has the home side of "%s" where the language begins', (text, ...pairs) => {
  expect([scoreFromHome(text), sidesText('Ajman', 'دبي')]).toEqual([text, 'Ajman - دبي']);
  setTranslations(new Map(), 'ar', true);
  const expected = pairs.reduce((all, pair) => all.replace(pair, turned(pair)), text);
  expect(scoreFromHome(text)).toBe(expected);
  // Some texts pass through this twice.
  expect(scoreFromHome(expected)).toBe(expected);
  expect([sidesText('Ajman', 'دبي'), sidesText('Derby')]).toEqual([
    '\u200f\u2068Ajman\u2069 - \u2068دبي\u2069',
    'Derby',
  ]);
});
