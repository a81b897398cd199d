/*
 * Checks the rules behind the choosers without drawing them: the range of birthdays allowed for an
 * age, how taps in a row build a period, and which rows a typed text finds.
 */
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { birthDays } from './norvo_calendar';
import { tapPeriod } from './norvo_rounded_calendar';
import { findItems } from './select_list';

/**
 * Takes months from 1, while `Date` counts them from 0.
 */
const day = (month: number, date: number, year = 2026) => new Date(year, month - 1, date);

it.each([
  ['18', day(3, 10), day(3, 10, 2008)],
  // 2010 has no 29 February: the last birthday is the day before.
  ['18', day(2, 29, 2028), day(2, 28, 2010)],
  ['x', day(3, 10), day(3, 10)],
])('the last birthday for the age %s on %s', (age, today, last) => {
  const minimumAllowedAgeByCountry = { default: age };
  CMSConfig.setFromMap({ userAuthentication: { registration: { minimumAllowedAgeByCountry } } });
  // The first day is 1 January 120 years before the current year: 1906 for 2026, 1908 for 2028.
  expect(birthDays(today)).toEqual({ first: day(1, 1, 1906 + (today.getFullYear() - 2026)), last });
});

it.each([
  ['two days in any order', [day(5, 10), day(5, 3)], { start: day(5, 3), end: day(5, 10) }],
  ['one day twice', [day(5, 10), day(5, 10)], { start: day(5, 10), end: day(5, 10) }],
  ['a day too far away', [day(5, 10), day(6, 11)], { start: day(6, 11) }],
  ['a whole March, from its end', [day(3, 31), day(3, 1)], { start: day(3, 1), end: day(3, 31) }],
  ['a third day', [day(5, 10), day(5, 12), day(5, 14)], { start: day(5, 14) }],
])('a period of %s', (_, taps, period) =>
  expect(taps.reduce<ReturnType<typeof tapPeriod>>(tapPeriod, {})).toEqual(period),
);

it('finds rows by any part, whatever their marks and letters', () => {
  const items = [
    { value: 'st', title: 'São Tomé', end: '+239' },
    { value: 'ci', title: 'Côte d’Ivoire' },
    { value: 'us', title: 'United States' },
    { value: 'pl', title: 'Wrocław' },
    { value: 'sa', title: 'السعودية' },
  ];
  const found = (text: string) => findItems(items, text).map(({ value }) => value);
  // `st` finds only United States: the value `st` of São Tomé isn't searched.
  const typed = ['SAO', '+23', 'st', "cote  d'iv", 'USA', 'wroclaw', 'السعوديه', 'x'];
  expect(typed.map((text) => found(text).join())).toEqual(['st', 'st', 'us', 'ci', 'us', 'pl', 'sa', '']);
});
