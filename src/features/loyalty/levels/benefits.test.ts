// @vitest-environment jsdom
import { expect, it } from 'vitest';
import type { LoyaltyGroup } from '../shared/loyalty_groups';
import { benefitsOfGroup, levelNames, reachedBenefits, readBenefit } from './benefits';

/**
 * Ids and places on the ladder are the same numbers here, and the alias repeats them: group(1, 2,
 * 3) holds L1 to L3.
 */
const group = (...ids: number[]): LoyaltyGroup => ({
  title: 'A group',
  color: 0xff000000,
  picture: '',
  levels: ids.map((id) => ({ id, alias: `L${id}`, order: id, minPoint: 0, maxPoint: 9 })),
});
/**
 * The id joins both ends of the range, so benefit(3, 7) is 37 and the expected ids can be read as
 * ranges.
 */
const benefit = (first: number, last: number) =>
  readBenefit({ id: first * 10 + last, lp_min_id: first, minOrder: first, maxOrder: last });

// The player stands at place 5: 3 to 4 lies behind them, 3 to 7 includes them, and 6 to 9 is still
// ahead, so no filter shows it.
it('shows what a player has climbed to, active or left behind', () => {
  const all = [benefit(3, 4), benefit(3, 7), benefit(6, 9)];
  const shown = (filter: Parameters<typeof reachedBenefits>[2]) =>
    reachedBenefits(all, 5, filter).map(({ id }) => id);
  expect(['all', 'activated', 'notActivated', 'wheelRewards'].map((one) => shown(one as 'all'))).toEqual([
    [34, 37],
    [37],
    [34],
    [],
  ]);
});

// The range 3 to 9 runs past the last level there is, so its name ends at L6, while 7 to 9 meets
// no level and gives null. The benefit on 3 to 4 touches both groups, hence the counts 2 and 1.
it('names the levels of a benefit, and lists it with each group that has some of them', () => {
  const groups = [group(1, 2, 3), group(4, 5, 6)];
  expect(levelNames(benefit(3, 9), groups)).toEqual({ minLvl: 'L3', maxLvl: 'L6' });
  expect(levelNames(benefit(7, 9), groups)).toBeNull();
  const all = [benefit(1, 2), benefit(3, 4)];
  expect(groups.map((one) => benefitsOfGroup(all, one).length)).toEqual([2, 1]);
});

it('reads the words of a description, and both spellings', () => {
  const { description, needsClaim, lpMinId } = readBenefit({
    description: '<style>p { top: 0 }</style><p>Get&nbsp;10%</p><p>Bets &amp; wins; more</p>',
    apply_mode: 0,
    lpMinId: 4,
  });
  expect([description, needsClaim, lpMinId]).toEqual(['Get 10%\nBets & wins; more', true, 4]);
});
