import { expect, it } from 'vitest';
import { readMenu } from '@/core/cms/menus';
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
