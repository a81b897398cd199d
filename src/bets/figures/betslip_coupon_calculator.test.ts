/*
 * Checks the money side of a bet slip: total stake, possible win, taxes and bonuses, each against
 * amounts that can be worked out by hand. The odds come from the real `betOdds`, and
 * `BetslipCouponCalculator.calculate` combines them with a stake and a list of bonus rules.
 * Partner settings are shared state that must be set before the calculation. Bets written in a
 * table are built while the tests are collected, so a row's settings reach the calculation but not
 * the odds of such a bet.
 */
import { afterAll, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { BetTypeEnum } from '../bet_types';
import type { FreeBetItemModel, ProfitBoosterItemModel } from '../bonus_items';
import { type BetLeg, type BetOdds, betOdds } from './bet_odds';
import { type BetStake, BetslipCouponCalculator } from './betslip_coupon_calculator';
import { exampleLeg, exampleStake } from './example_bet';
import { readSportBonusRule } from './sport_bonus_rules';
import { BetslipMonetaryFormatter } from './tax';

// The last settings of a table would otherwise stay behind in the shared configuration.
afterAll(() => PartnerConfig.setFromMap({}));

/**
 * `fields` goes to every leg, and an `eachWayK` among them makes the whole bet each way. The
 * largest fold is the type's own, or else `minFold`, so a system of 2 has doubles alone while a
 * trixie has its treble too.
 */
const bet = (
  betType: BetTypeEnum,
  odds: number[],
  minFold = odds.length,
  fields: Partial<BetLeg> = {},
): BetOdds =>
  betOdds({
    betType,
    legs: odds.map((each) => exampleLeg(each, fields)),
    minFold,
    maxFold: betType.maxFold ?? minFold,
    isEachWay: Boolean(fields.eachWayK),
  });

const any = { id: 1, expirationDate: 0, betTypes: [] };
/**
 * A `maxPayout` of 0 sets no limit: 10 at odds of 6 still win 50.
 */
const freeBet = (amount: number, maxPayout = 0): FreeBetItemModel => ({
  ...any,
  switcherType: 'freeBetSwitcher',
  amount,
  maxPayout,
});
const boost = (maxBetAmount: number): ProfitBoosterItemModel => ({
  ...any,
  switcherType: 'profitBoosterSwitcher',
  amountPercent: 10,
  maxBetAmount,
});

const { single, multiple, system, trixie, chain } = BetTypeEnum;

// A tie goes to the even digit: 2.345 falls to 2.34 while 2.355 rises to 2.36. The product in the
// fifth row carries binary noise that must not show, and an infinite amount becomes 0.
it.each([
  [2.345, 2.34],
  [2.355, 2.36],
  [2.3449, 2.34],
  [-2.345, -2.34],
  [1.1 * 1.1 * 500, 605],
  [Number.POSITIVE_INFINITY, 0],
])('rounds %s to %s', (amount, expected) => {
  expect(BetslipMonetaryFormatter.format(amount)).toBe(expected);
});

// The stake counts per line: the system has three doubles with odds of 6, 8 and 12, so 10 on each
// costs 30 and wins 260. A free bet loses its stake from the win, 60 - 10 = 50. The boost adds 10%
// of the profit of 100; a stake just over its limit loses the boost altogether instead of being
// boosted up to 50. Adding 5 to a placed 10 costs 5, but the win is reckoned on 15.
it.each([
  ['a single', {}, bet(single, [5]), exampleStake(10), { totalAmount: 10, potentialWin: 50 }],
  ['a system', {}, bet(system, [2, 3, 4], 2), exampleStake(10), { totalAmount: 30, potentialWin: 260 }],
  ['a trixie', {}, bet(trixie, [2, 2, 2], 2), exampleStake(1), { totalAmount: 4, potentialWin: 20 }],
  ['a chain', {}, bet(chain, [2, 3], 1), exampleStake(10), { totalAmount: 10, potentialWin: 40 }],
  [
    'each way',
    {},
    bet(single, [5], 1, { eachWayK: 4 }),
    exampleStake(5),
    { totalAmount: 10, potentialWin: 35 },
  ],
  [
    'nothing staked',
    {},
    bet(single, [5]),
    exampleStake(0),
    { totalAmount: 0, potentialWin: 0, winResult: null },
  ],
  [
    'a free bet, whose stake stays with the house',
    {},
    bet(multiple, [2, 3]),
    exampleStake(0, { bonus: freeBet(10) }),
    { totalAmount: 10, potentialWin: 50 },
  ],
  [
    'a free bet with a limit',
    {},
    bet(multiple, [2, 3]),
    exampleStake(0, { bonus: freeBet(10, 30) }),
    { potentialWin: 30 },
  ],
  [
    'bonus money with the highest payout',
    { max_payout: 25 },
    bet(multiple, [2, 3]),
    exampleStake(10, { isBonusFunds: true }),
    { potentialWin: 25 },
  ],
  ['a boost', {}, bet(single, [3]), exampleStake(50, { bonus: boost(50) }), { potentialWin: 160 }],
  [
    'a boost that ends below',
    {},
    bet(single, [3]),
    exampleStake(50.01, { bonus: boost(50) }),
    { potentialWin: 150.03 },
  ],
  [
    'more on a placed bet',
    {},
    bet(single, [3]),
    exampleStake(5, { oldBetAmount: 10 }),
    { totalAmount: 5, stake: 15, potentialWin: 45 },
  ],
  [
    'a win that the partner pays in whole units',
    { multiple_possiblewin_round_method: 2, multiple_price_decimals: 0 },
    bet(single, [3.33]),
    exampleStake(10),
    { potentialWin: 33 },
  ],
])('works out %s', (_, partner, odds, staked, expected) => {
  PartnerConfig.setFromMap(partner);
  expect(BetslipCouponCalculator.calculate(odds, staked, [])).toMatchObject(expected);
});

/**
 * An upper end of 0 leaves the band open.
 */
const band = (from: number, to: number, percent: number, type = 2) => ({ from, to, percent, type });
const bands = [band(1000, 5000, 10), band(5000, 10_000, 20)];

// In the row with the band that holds the profit, 250 falls into the band from 100, and only the
// 150 above that start is taxed: 20% is 30. With a slice for each band, a win of 6000 pays 10% of
// 4000 and 20% of 1000, together 600. `taxAmount` is 0 where a tax applies but finds no profit,
// and null where none applies. A fictive tax leaves `finalPayout` null.
it.each([
  ['profit', { tax_type: 1, tax_percent: 10 }, 3, 10, { possibleWin: 30, taxAmount: 2, finalPayout: 28 }],
  ['no profit', { tax_type: 1, tax_percent: 10 }, 1, 10, { taxAmount: 0, finalPayout: 10 }],
  [
    'profit by the band that holds it',
    { tax_type: 1, tax_percent: 5, tax_amount_ranges: [band(0, 100, 0), band(100, 0, 20)] },
    26,
    10,
    { taxAmount: 30, finalPayout: 230 },
  ],
  ['the return', { tax_type: 2, tax_percent: 5 }, 4, 10, { taxAmount: 2, finalPayout: 38 }],
  [
    'each band its slice',
    { tax_type: 3, tax_amount_ranges: bands },
    600,
    10,
    { taxAmount: 600, finalPayout: 5400 },
  ],
  ['an open band', { tax_type: 3, tax_amount_ranges: [band(1000, 0, 10)] }, 150, 10, { taxAmount: 50 }],
  [
    'the stake',
    { tax_type: 4, tax_percent: 10 },
    2,
    10,
    { taxOnStake: 1, stakeAfterTax: 9, possibleWin: 18, finalPayout: 18 },
  ],
  [
    'the stake, and the win by bands',
    { tax_type: 4, tax_percent: 10, tax_amount_ranges: [band(8, 0, 50)] },
    2,
    10,
    { taxOnStake: 1, possibleWin: 18, taxAmount: 5, finalPayout: 13 },
  ],
  [
    'the stake by bands, and takes that from the win',
    { tax_type: 4, tax_percent: 10, tax_amount_ranges: [band(0, 0, 20, 4)] },
    2,
    10,
    { taxOnStake: null, possibleWin: 20, taxAmount: 2, finalPayout: 18 },
  ],
  ['nothing, but says so', { tax_type: 20, tax_percent: 5 }, 4, 10, { fictiveTax: 2, finalPayout: null }],
  ['nothing of the profit, but says so', { tax_type: 21, tax_percent: 10 }, 4, 10, { fictiveTax: 3 }],
  [
    'nothing by terminals',
    { tax_type: 1, tax_percent: 10, tax_integration_type: 2 },
    3,
    10,
    { taxAmount: null },
  ],
  ['no other sport', { tax_type: 1, tax_percent: 10, tax_sportIds: [2] }, 3, 10, { taxAmount: null }],
])('taxes %s', (_, partner, odds, stake, expected) => {
  // Unlike the bets in the table before, this one is built after the settings are in place.
  PartnerConfig.setFromMap(partner);
  expect(
    BetslipCouponCalculator.calculate(bet(single, [odds]), exampleStake(stake), []).winResult,
  ).toMatchObject(expected);
});

it('taxes bonus bets only where the partner does, and a chain by its profit', () => {
  const staked = exampleStake(0, { bonus: freeBet(10) });
  // Without a win result this gives undefined, which `toBeNull` rejects, so an untaxed bet can't
  // be mistaken for one that wasn't worked out.
  const taxOf = (odds: BetOdds, stake: BetStake) =>
    BetslipCouponCalculator.calculate(odds, stake, []).winResult?.taxAmount;
  PartnerConfig.setFromMap({ tax_type: 1, tax_percent: 10 });
  expect(taxOf(bet(single, [3]), staked)).toBeNull();
  PartnerConfig.setFromMap({ tax_type: 1, tax_percent: 10, is_bonus_bet_taxed: true });
  // The win without the free stake is 10 * 3 - 10 = 20, and 10% of it is 2.
  expect(taxOf(bet(single, [3]), staked)).toBe(2);
  PartnerConfig.setFromMap({ tax_type: 4, tax_percent: 10 });
  // The chain has odds of 1 + 1 + 1 = 3, so 10 make a profit of 20 and a tax of 2. A tax on the
  // stake would have been 1.
  expect(taxOf(bet(chain, [2, 2], 1), exampleStake(10))).toBe(2);
});

/**
 * The fields go through the reader under their raw names. The row with `minBetStake` sets it on a
 * rule that has already been read.
 */
const rule = (fields: object) =>
  readSportBonusRule({
    BetType: 2,
    Basis: 1,
    AmountPercent: 10,
    MinOdds: 1.5,
    MinimumSelections: 2,
    MaximumSelections: 5,
    ...fields,
  });

// The plain bet returns 60, a profit of 50. Where the leg at 1.2 is ignored, the bonus is still
// 10% of 50, not of the 62 that the whole bet earns. Ignored legs don't help to reach `MinBetOdds`
// either: 7.2 would pass 6.5, but the remaining 6 doesn't.
it.each([
  ['of the profit', rule({}), [2, 3], 10, 5],
  ['of the stake', rule({ Basis: 0 }), [2, 3], 10, 1],
  ['of the return', rule({ Basis: 2 }), [2, 3], 10, 6],
  ['not for another type', rule({ BetType: 1 }), [2, 3], 10, 0],
  ['not as money where it gives a free bet', rule({ FreeBetId: 7 }), [2, 3], 10, 0],
  ['not with an outcome of low odds', rule({}), [2, 3, 1.2], 10, 0],
  ['without the outcome of low odds', rule({ IgnoreLowOddSelection: true }), [2, 3, 1.2], 10, 5],
  ['not below its odds', rule({ MinBetOdds: '6.5' }), [2, 3], 10, 0],
  [
    'not where only an outcome of low odds lifts the others to its odds',
    rule({ MinBetOdds: '6.5', IgnoreLowOddSelection: true }),
    [2, 3, 1.2],
    10,
    0,
  ],
  ['not below its stake', { ...rule({}), minBetStake: 11 }, [2, 3], 10, 0],
])('adds a bonus %s', (_, given, odds, stake, expected) => {
  PartnerConfig.setFromMap({});
  // A rule for another type comes first, so the fitting one must be found behind it.
  const result = BetslipCouponCalculator.calculate(bet(multiple, odds), exampleStake(stake), [
    rule({ BetType: 9 }),
    given,
  ]);
  expect(result.accumulatorBonus).toBe(expected);
  // The win keeps the odds of an ignored leg: 72 + 5 = 77 in that row.
  expect(result.potentialWin).toBeCloseTo(odds.reduce((a, b) => a * b, stake) + expected, 8);
});

// A 10% tax on the stake leaves 9, whose profit at odds of 6 is 45, hence a bonus of 4.5.
it.each([
  ['all of the stake', { tax_type: 1, tax_percent: 10 }, bet(multiple, [2, 3]), 5],
  ['what a tax leaves of the stake', { tax_type: 4, tax_percent: 10 }, bet(multiple, [2, 3]), 4.5],
  ['no system', {}, bet(system, [2, 3, 4], 2), 0],
])('gives a bonus on %s', (_, partner, odds, expected) => {
  PartnerConfig.setFromMap(partner);
  const rules = [rule({}), rule({ BetType: 3 })];
  expect(BetslipCouponCalculator.calculate(odds, exampleStake(10), rules).accumulatorBonus).toBe(expected);
});

it('adds to the multiples of the bookmaker what they promise, and no bonus to a bonus', () => {
  PartnerConfig.setFromMap({});
  const earned = (fields: Partial<BetStake>) => {
    const staked = exampleStake(10, fields);
    const rules = [rule({ MinimumSelections: 1 })];
    const { accumulatorBonus, bonusPercent } = BetslipCouponCalculator.calculate(
      bet(multiple, [5]),
      staked,
      rules,
    );
    return [accumulatorBonus, bonusPercent];
  };
  // 10 at odds of 5 make a profit of 40, of which the rule gives 10%.
  expect(earned({})).toEqual([4, 10]);
  // The promised 20% takes the place of the rule's 10%; the two aren't added.
  expect(earned({ predefined: { bonusPercent: 20, bonusType: 2 } })).toEqual([8, 20]);
  // Without a bonus type the 20% are taken of the whole return of 50.
  expect(earned({ predefined: { bonusPercent: 20, bonusType: null } })).toEqual([10, 20]);
  expect(earned({ isBonusFunds: true })).toEqual([0, 0]);
});
