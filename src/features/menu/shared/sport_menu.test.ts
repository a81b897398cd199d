import { expect, it } from 'vitest';
import { readMenu } from '@/core/cms/menus';
import { Config } from '@/core/config/config';
import { getSportMenuChildren } from './sport_menu';

it('has the matches of a side first, unless the partner puts them elsewhere', () => {
  const entry = (type: string, ...values: string[]) => ({
    title: type,
    deep_links: { href: { type } },
    children: values.map((value) => ({ title: value, value })),
  });
  const menu = readMenu([
    entry('live', 'pre_match', 'results', 'nonsense'),
    entry('pre_match', 'pre-match_sport_tournaments', 'pre_match', 'live'),
  ]);
  expect(getSportMenuChildren(menu, 'live')).toEqual(['live', 'results']);
  expect(getSportMenuChildren(menu, 'pre_match')).toEqual(['pre-match_sport_tournaments', 'pre_match']);
  expect(getSportMenuChildren([], 'live')).toEqual(['live']);
});

it('loses a group with its last entry, unless that leads somewhere itself', () => {
  Config.CASINO_ENABLED = false;
  const group = { title: 'Games', type: 'group', children: [{ title: 'Slots', value: 'slots' }] };
  const rules = { href: { type: 'content', params: { id: 1 } } };
  expect(readMenu([group, { ...group, deep_links: rules }])).toHaveLength(1);
  Config.CASINO_ENABLED = true;
});
