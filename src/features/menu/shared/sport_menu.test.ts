/*
 * Checks how raw menu data becomes menu entries: readMenu parses it, then getSportMenuChildren or
 * withoutGames narrows it down. The entries are written as the partner sends them, with
 * deep_links, so parsing is tested along with the rules.
 */
import { expect, it } from 'vitest';
import { readMenu } from '@/core/cms/menus';
import { Config } from '@/core/config/config';
import { withoutGames } from './menu_page_provider';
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
  // 'pre_match' is the other side and 'nonsense' no known page, so only 'results' is left, and
  // 'live' is put before it.
  expect(getSportMenuChildren(menu, 'live')).toEqual(['live', 'results']);
  // The partner lists 'pre_match' itself here, so its second place is kept.
  expect(getSportMenuChildren(menu, 'pre_match')).toEqual(['pre-match_sport_tournaments', 'pre_match']);
  expect(getSportMenuChildren([], 'live')).toEqual(['live']);
});

it('loses a group with its last entry, unless that leads somewhere itself', () => {
  // Config is shared by the tests of this file, hence the reset at the end.
  Config.isCasinoEnabled = false;
  const group = { title: 'Games', type: 'group', children: [{ title: 'Slots', value: 'slots' }] };
  const rules = { href: { type: 'content', params: { id: 1 } } };
  // Both groups lose their slots; the second stays because it has a link of its own.
  expect(readMenu([group, { ...group, deep_links: rules }])).toHaveLength(1);
  const cups = (type: string) => ({ title: type, value: 'tournaments', deep_links: { href: { type } } });
  expect(readMenu([cups('tournaments'), cups('sport_tournaments')])).toMatchObject([
    { title: 'sport_tournaments' },
  ]);
  Config.isCasinoEnabled = true;
});

it('has a group of nothing but games lead to their lobby', () => {
  const game = { title: 'Wheel', type: 'game', deep_links: { href: { type: 'game', params: { game: 7 } } } };
  const group = { title: 'TV games', type: 'group', value: 'tv_games', children: [game] };
  const cups = { ...game, value: 'tournaments' };
  const rules = { href: { type: 'content', params: {} } };
  const linkOf = (entry: object) =>
    readMenu([entry])
      .map(withoutGames)
      .map(({ deepLinks, children }) => [deepLinks?.href.type, children.length]);
  expect(linkOf(group)).toEqual([['tv_games', 0]]);
  // One child is left, so the group gets no lobby link, and its type stays undefined.
  expect(linkOf({ ...group, children: [game, cups] })).toEqual([[undefined, 1]]);
  expect(linkOf({ ...group, deep_links: rules })).toEqual([['content', 0]]);
});
