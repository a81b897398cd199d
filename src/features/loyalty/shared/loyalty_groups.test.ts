/*
 * Checks how groups are read and ordered, what follows a level, and when a level's name needs its
 * group's title.
 */
import { expect, it } from 'vitest';
import { type LoyaltyGroup, levelName, readGroup, standingOf } from './loyalty_groups';

/**
 * Aliases start at 1 in each group, so two groups share names.
 */
const group = (title: string, ...ids: number[]): LoyaltyGroup => ({
  title,
  color: 0xff000000,
  picture: '',
  levels: ids.map((id, i) => ({ id, alias: String(i + 1), order: id, minPoint: 0, maxPoint: 9 })),
});

it('puts the levels of a group in their order, whatever the partner’s document has', () => {
  const items = [9, 7, 8].map((order) => ({ id: order, order }));
  expect(readGroup({ items })?.levels.map(({ id }) => id)).toEqual([7, 8, 9]);
});

it('knows what comes after a level, also in the next group', () => {
  const groups = [group('Bronze', 7, 8), group('Silver', 9)];
  // 0 stands for the first level, as 7 does; 9 is the highest; 1 is in no group.
  expect([0, 7, 8, 9, 1].map((id) => standingOf(groups, id)?.next)).toEqual([
    'Bronze 2',
    'Bronze 2',
    'Silver 1',
    '',
    undefined,
  ]);
  expect(standingOf(groups, 9)?.group.title).toBe('Silver');
  const last = (all: readonly LoyaltyGroup[]) => all.at(-1)?.levels.map((level) => levelName(all, level));
  // Beside Bronze, "1" occurs twice and needs the title. Gold alone has no repeated alias.
  expect([last(groups), last([group('Gold', 3, 4)])]).toEqual([['Silver 1'], ['1', '2']]);
});
