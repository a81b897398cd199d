/*
 * Checks `splitScores` against a table of sports and scores, among them scores with no second
 * side, no first side or nothing at all to show.
 */
import { expect, it } from 'vitest';
import { splitScores } from './final_score';

it.each([
  [1, '3:2 (1:1, 2:1)', '3', '2'],
  [3, '101 : 99', '101', '99'],
  [1, '', '', ''],
  [1, ':1', '', ''],
  [1, '(1:0)', '', ''],
  [19, '180/4 - 175/9', '180/4', '175/9'],
  [19, '180/4', '180/4', ''],
  [54, '1:0', '', ''],
  [205, '12', '12', ''],
  [219, '98, 95', '98', ''],
  [210, '98', '98', ''],
])('sport %i: "%s"', (sportId, scores, first, second) => {
  expect(splitScores(sportId, scores)).toEqual([first, second]);
});
