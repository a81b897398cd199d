/*
 * Checks which bets come out of a set of selections, and in what order. Each bet is written as its
 * slot and its number of lines, such as "system 10", so that one list comparison covers kind,
 * count and order.
 */
import { beforeEach, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { NO_EXTRA_INFO } from '@/line/market_extra_info';
import { BetGenerationFunctions } from './bet_generation_functions';
import type { BetSelection } from './bet_selection';
import { BetTypeEnum } from './bet_types';

beforeEach(() => PartnerConfig.setFromMap({ bet_builder_ih_enabled: true }));

/**
 * Each selection gets a game of its own, so none belong together unless `fields`, which is spread
 * last, says so.
 */
const selection = (eventId: number, fields: Partial<BetSelection> = {}): BetSelection => ({
  eventId,
  eventTypeEnum: 'regular',
  gameId: eventId,
  marketId: 1,
  sportId: 1,
  title: `W${eventId}`,
  marketName: null,
  price: 2,
  newPrice: null,
  ewAllowed: false,
  marketExtraInfoModel: NO_EXTRA_INFO,
  isBetBuilderEvent: false,
  betBuilderRejected: false,
  betBuilderCombinedCoefficient: null,
  isLoading: false,
  ...fields,
});
const leg = (eventId: number, fields: Partial<BetSelection> = {}) =>
  selection(eventId, { gameId: 50, isBetBuilderEvent: true, ...fields });

const several = (count: number) => Array.from({ length: count }, (_, i) => selection(i + 1));

const slots = (selections: BetSelection[], types = BetTypeEnum.values, isCombinable = true, systemSize = 2) =>
  BetGenerationFunctions.getBetsFromSelections(types, selections, {
    // The key ends up in the slot of a single, as in "single:2".
    keyOf: ({ eventId }) => String(eventId),
    isCombinable,
    systemSize,
  }).map(({ slot, linesCount }) => `${slot} ${linesCount}`);

const complex = BetTypeEnum.values.filter(({ couponTabs }) => couponTabs.includes('complexTab'));

// The lines are sums of combinations. Three selections have 3 doubles and 1 treble: 4 for a
// trixie, and 7 for a patent with the 3 singles. Six have 15 doubles, 20 trebles, 15 fourfolds, 6
// fivefolds and 1 sixfold: 57 for a heinz, 63 with the singles.
it.each([
  [3, true, ['treble 1', 'multipleDouble 3', 'trixie 4', 'patent 7']],
  [3, false, ['multipleDouble 3']],
  [4, true, ['singleFold 1', 'multipleDouble 6', 'multipleTreble 4', 'lucky15 15', 'yankee 11']],
  [
    6,
    true,
    [
      ...['singleFold 1', 'fold:4 15', 'fold:5 6', 'multipleDouble 15', 'multipleTreble 20'],
      ...['lucky63 63', 'heinz 57'],
    ],
  ],
])('makes the named bets of %i selections, combinable: %s', (count, isCombinable, expected) => {
  const named = complex.filter((type) => type !== BetTypeEnum.single);
  expect(slots(several(count), named, isCombinable)).toEqual(expected);
});

it('makes a single of each, one multiple, one system of the chosen size, one chain', () => {
  const { single, multiple, system, chain } = BetTypeEnum;
  // Three out of five can be chosen in 10 ways, hence the lines of the system.
  expect(slots(several(5), [single, multiple, system, chain], true, 3)).toEqual([
    ...[1, 2, 3, 4, 5].map((id) => `single:${id} 1`),
    ...['multiple 1', 'system 10', 'chain 1'],
  ]);
});

it('takes the ready bet-builder legs of a game together', () => {
  const single = [BetTypeEnum.single];
  expect(slots([leg(1), selection(2), leg(3)], single)).toEqual(['builder:50 1', 'single:2 1']);
  // A leg that is still loading isn't ready, and the one left can't make a builder bet alone.
  expect(slots([leg(1), leg(2, { isLoading: true })], single)).toEqual(['single:1 1', 'single:2 1']);
  // Of two legs with the same title only the first joins the builder bet; the other stays a
  // single.
  expect(slots([leg(1), leg(2, { title: 'W1' }), leg(3)], single)).toEqual(['builder:50 1', 'single:2 1']);
  // The partner builds bets on football only.
  expect(slots([leg(1, { sportId: 2 }), leg(3, { sportId: 2 })], single)).toHaveLength(2);
  // The two legs count as one unit beside selection 2, so a system of size 2 has 1 line, not 3.
  expect(slots([leg(1), selection(2), leg(3)], [BetTypeEnum.system])).toEqual(['system 1']);
});
