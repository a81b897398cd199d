/*
 * Checks by hand-worked figures how many lines a bet has, which odds it shows and what comes back
 * per unit staked. Two helpers turn plain lists of odds into shapes for `betOdds`, whose result
 * the tests compare. The partner settings are shared state, so they are set anew before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { BetTypeEnum } from '../bet_types';
import { combinationsCount, getCombinationsCountForDimension } from './bet_lines';
import { type BetShape, betOdds } from './bet_odds';
import { exampleLeg } from './example_bet';

/**
 * The folds come from the bet type where it has them; else one line takes in every leg. `fields`
 * is spread last and so wins over both.
 */
const bet = (betType: BetTypeEnum, odds: (number | null)[], fields: Partial<BetShape> = {}) => {
  const { minFold = odds.length, maxFold = odds.length } = betType;
  return betOdds({
    betType,
    legs: odds.map((each) => exampleLeg(each)),
    minFold,
    maxFold,
    isEachWay: false,
    ...fields,
  });
};
/**
 * Equal folds leave lines of one size: three selections with size 2 give three doubles and no
 * treble.
 */
const system = (size: number, odds: number[]) =>
  bet(BetTypeEnum.system, odds, { minFold: size, maxFold: size });

// The tables below work out their bets before the first test runs.
PartnerConfig.setFromMap({});
beforeEach(() => PartnerConfig.setFromMap({}));

it('counts lines exactly, however many there are', () => {
  // Folds 1 to 4 of four selections: 4 + 6 + 4 + 1 = 15.
  expect(getCombinationsCountForDimension(4, 1, 4)).toBe(15);
  expect(getCombinationsCountForDimension(8, 2, 8)).toBe(247);
  expect(getCombinationsCountForDimension(2, 2, 1)).toBe(0);
  expect(getCombinationsCountForDimension(1, 2, 5)).toBe(0);
  expect(combinationsCount(16, 8)).toBe(12_870);
  expect(combinationsCount(50, 10)).toBe(10_272_278_170);
});

// Prices round up here: 1.11 * 1.19 = 1.3209 counts as 1.33. The multiple of 1.909 is rounded
// once, 6.9569 to 6.96; rounding its legs to 1.91 first would give 6.97. The system does round
// first: 1.911 becomes 1.92, whose square 3.6864 becomes 3.69. An undefined last column leaves the
// return unchecked.
it.each([
  ['a single', bet(BetTypeEnum.single, [1.37]), 1, 1.37, 1.37],
  ['a multiple, rounded up once', bet(BetTypeEnum.multiple, [1.11, 1.15]), 1, 1.28, 1.28],
  ['a multiple of longer prices', bet(BetTypeEnum.multiple, [1.909, 1.909, 1.909]), 1, 6.96, 6.96],
  ['a system of longer prices, each rounded first', system(2, [1.911, 1.911, 1.911]), 3, 3.69, 3.69],
  ['a system', system(2, [2, 3, 4]), 3, 26 / 3, 26 / 3],
  ['a system with each line rounded', system(2, [1.11, 1.15, 1.19]), 3, (1.28 + 1.33 + 1.37) / 3, undefined],
  ['a trixie', bet(BetTypeEnum.trixie, [2, 2, 2]), 4, 20 / 4, 20 / 4],
  ['a patent', bet(BetTypeEnum.patent, [2, 3, 4]), 7, (9 + 26 + 24) / 7, undefined],
  ['a chain', bet(BetTypeEnum.chain, [2, 1.5, 3]), 1, 4.5, 4.5],
  ['a leg without odds', bet(BetTypeEnum.multiple, [2, null]), 1, null, 0],
])('has the odds of %s', (_, { linesCount, odds, returnRate }, lines, shown, returned) => {
  expect(linesCount).toBe(lines);
  if (shown === null) expect(odds).toBeNull();
  else expect(odds).toBeCloseTo(shown, 10);
  if (returned !== undefined) expect(returnRate).toBeCloseTo(returned, 10);
});

it('takes a stake for a system that lacks selections', () => {
  // No line exists, yet one stake is counted, so that an amount can be typed before the second
  // selection is there.
  expect(system(2, [3])).toMatchObject({ linesCount: 0, stakesCount: 1, odds: null, returnRate: 0 });
});

it('wins nothing by samples', () => {
  const legs = [exampleLeg(5), exampleLeg(3, { isFake: true })];
  const shape = { betType: BetTypeEnum.multiple, minFold: 2, maxFold: 2, isEachWay: false };
  // The sample still fills its place in the fold of 2, but multiplies by 1.
  expect(betOdds({ ...shape, legs })).toMatchObject({ linesCount: 1, odds: 5, returnRate: 5 });
});

it('pays places too, each line for itself', () => {
  const legs = [exampleLeg(5, { eachWayK: 4 }), exampleLeg(3, { eachWayK: 4 })];
  const shape = { legs, isEachWay: true };
  const single = betOdds({
    ...shape,
    legs: legs.slice(0, 1),
    betType: BetTypeEnum.single,
    minFold: 1,
    maxFold: 1,
  });
  // The place part pays (5 - 1) / 4 + 1 = 2, so two stakes bring back (5 + 2) / 2 = 3.5.
  expect(single).toMatchObject({ odds: 5, stakesCount: 2, returnRate: 3.5 });
  const double = betOdds({ ...shape, betType: BetTypeEnum.multiple, minFold: 2, maxFold: 2 });
  expect(double).toMatchObject({ odds: 15, stakesCount: 2, returnRate: (15 + 2 * 1.5) / 2 });
});

it('takes the bet-builder legs of a game as one outcome', () => {
  const builder = (odds: number, builderOdds: number | null) =>
    exampleLeg(odds, { gameId: 7, isBuilderLeg: true, builderOdds });
  const shape = { betType: BetTypeEnum.multiple, minFold: 2, maxFold: 2, isEachWay: false };
  const multiplied = betOdds({ ...shape, legs: [builder(1.5, null), exampleLeg(2), builder(2, null)] });
  // Three legs make two outcomes, hence one line of fold 2: 1.5 * 2 for the game, times 2.
  expect(multiplied).toMatchObject({ linesCount: 1, odds: 6 });
  expect(betOdds({ ...shape, legs: [builder(1.5, 2.8), exampleLeg(2), builder(2, 2.8)] }).odds).toBe(5.6);
});

it('keeps to the highest odds of a multiple, as they are', () => {
  PartnerConfig.setFromMap({ max_odd_for_multiple_bet: 12.345 });
  expect(bet(BetTypeEnum.multiple, [4, 5]).odds).toBe(12.345);
  // A treble shares the type number of a multiple and so its limit; the system below doesn't.
  expect(bet(BetTypeEnum.treble, [4, 5, 6]).odds).toBe(12.345);
  expect(system(2, [4, 5]).odds).toBe(20);
});

it('is ready before anybody sees it, for 12,870 lines and for more than can be counted', () => {
  const odds = Array.from({ length: 16 }, (_, i) => 1.23 + i * 0.17);
  const started = performance.now();
  expect(system(8, odds).linesCount).toBe(12_870);
  // One line after the other takes minutes; a busy machine takes some hundred milliseconds.
  expect(performance.now() - started).toBeLessThan(2000);
  // So many lines are beyond the limit for rounding one by one, so the sum comes from
  // `sumOfProducts`. Each line is 1.5 ** 50, and so is their mean.
  const many = system(
    50,
    Array.from({ length: 100 }, () => 1.5),
  );
  expect(many.odds).toBeCloseTo(1.5 ** 50, -2);
});
