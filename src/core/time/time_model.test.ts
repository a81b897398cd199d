/*
 * Checks how minutes become a length in a unit and turn back into the same number, and how a
 * partner's offer is read.
 */
import { expect, it } from 'vitest';
import { readTimeLimits, TimeModel, TimeUnitEnum } from './time_model';

// 10,080 minutes would also be 7 days, but weeks are tried first. 90 leaves 30 over an hour, so it
// stays in minutes.
it.each([
  [1_440, 'days', 1],
  [10_080, 'weeks', 1],
  [43_200, 'months', 1],
  [525_600, 'years', 1],
  [120, 'hours', 2],
  [90, 'minutes', 90],
])('%i minutes are told in %s', (minutes, unit, value) => {
  const time = TimeModel.fromMinutes(minutes);
  expect(time).toEqual({ unit, value });
  expect(TimeModel.minutes(time)).toBe(minutes);
});

it('reads what a partner offers, by unit and in its order', () => {
  expect(readTimeLimits({ weeks: [2, 1], hours: [6, 'x'], infinite: true, infinite_tr: 'EVER' })).toEqual([
    { unit: 'hours', value: 6 },
    { unit: 'weeks', value: 2 },
    { unit: 'weeks', value: 1 },
    { unit: 'infinite', value: 1, customTr: 'EVER' },
  ]);
  expect([readTimeLimits({}), TimeUnitEnum.fromString('Hours')]).toEqual([[], 'minutes']);
});
