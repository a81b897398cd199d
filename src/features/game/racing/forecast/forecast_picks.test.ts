/*
 * Checks the rules for picking runners by replaying short strings of taps on NO_PICKS. Each row
 * then compares the picked ids, the validity, the bet type and the number of combinations.
 */
import { expect, it } from 'vitest';
import {
  countCombinations,
  type ForecastType,
  getForecastBetType,
  isValidToPlaceBet,
  NO_PICKS,
  pickedIds,
  pickRunner,
  type RacingForecastBetType,
} from './forecast_picks';

/** "A1 B2": runner A for the first place, B for the second; "*" is any place. */
const pick = (taps: string) =>
  taps.split(' ').reduce((picks, [runner = '', column = '']) => {
    const columns: Record<string, RacingForecastBetType> = {
      1: 'first',
      2: 'second',
      3: 'third',
      '*': 'any',
    };
    // Letters become ids from 1 on: "A" has the code 65, so it is runner 1, and "C" is runner 3.
    return pickRunner(picks, runner.charCodeAt(0) - 64, columns[column] ?? 'any');
  }, NO_PICKS);

// Ids are expected in the order of places, not of taps: "C3 B2 A1" gives 1, 2, 3. Four runners in
// any order make 4 × 3 × 2 = 24 tricasts.
it.each<[ForecastType, string, number[], boolean, number, number]>([
  ['forecast', 'A1 B2', [1, 2], true, 40, 1],
  ['forecast', 'A1 B2 B1', [2], false, 40, 1],
  ['forecast', 'A1 A1', [], false, 40, 1],
  ['forecast', 'A1 B*', [2], false, 40, 1],
  ['forecast', 'A* B*', [1, 2], true, 41, 2],
  ['forecast', 'A* B* C*', [1, 2, 3], true, 42, 6],
  ['forecast', 'A* B* C1', [3], false, 40, 1],
  ['tricast', 'A1 B2', [1, 2], false, 43, 1],
  ['tricast', 'C3 B2 A1', [1, 2, 3], true, 43, 1],
  ['tricast', 'A* B*', [1, 2], false, 43, 1],
  ['tricast', 'A* B* C* D*', [1, 2, 3, 4], true, 44, 24],
])('%s of "%s"', (type, taps, ids, isValid, code, count) => {
  const picks = pick(taps);
  expect(pickedIds(picks)).toEqual(ids);
  expect(isValidToPlaceBet(type, picks)).toBe(isValid);
  expect([getForecastBetType(type, picks).type, countCombinations(type, picks)]).toEqual([code, count]);
});
