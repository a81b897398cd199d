/*
 * Feeds the reader of the partner's tabs with unknown, repeated and malformed entries, and with
 * nothing at all.
 */
import { expect, it } from 'vitest';
import { readSportsbookMainTabs } from './sportsbook_main_settings';

it('offers the tabs that the partner names, and all of them to one who names none', () => {
  const tabs = readSportsbookMainTabs({
    availableTabs: ['live', 'unknown', 'today-bets', 'live'],
    tabsProps: { 'today-bets': { limit: '12', label: 'Tonight' }, live: { limit: 'many' }, odd: 5 },
  });
  // "unknown" and the second "live" are gone, "12" has become a number, and "many" counts as no
  // limit.
  expect(tabs).toMatchObject([
    { id: 'live', limit: undefined, label: '', showAdditionalFilters: false },
    { id: 'today-bets', limit: 12, label: 'Tonight' },
  ]);
  expect(readSportsbookMainTabs({})).toHaveLength(7);
  // An empty list is an answer, unlike a missing one: no tabs.
  expect(readSportsbookMainTabs({ availableTabs: [] })).toEqual([]);
});
