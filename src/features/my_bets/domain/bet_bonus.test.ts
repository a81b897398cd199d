/*
 * Runs `hasEarnedBonus` against one rule, with plain objects for the bet and the lookup of raised
 * odds. A row gives the bet type, the odds, which outcomes are raised, and whether the bonus
 * holds.
 */
import { expect, it } from 'vitest';
import { readSportBonusRule } from '@/bets/figures/sport_bonus_rules';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { hasEarnedBonus } from './bet_bonus';

const rule = readSportBonusRule({
  BetType: 2,
  MinOdds: 1.5,
  MinimumSelections: 2,
  MaximumSelections: 5,
  MinBetOdds: 4,
});
/**
 * The index serves as `selectionId`, so `raised` lists positions: [1] is the second outcome, which
 * leaves one of two.
 */
const events = (...odds: number[]) =>
  odds.map((odd, selectionId) => ({
    selectionId,
    odds: odd,
    gameId: 1,
  })) as unknown as BetHistoryModel['events'];

it.each([
  ['enough good outcomes', 2, [2, 2], [], true],
  ['one at raised odds', 2, [2, 2], [1], false],
  ['others enough beside it', 2, [2, 2, 9], [2], true],
  ['a low one', 2, [2, 2, 1.2], [], false],
  ['too low odds in all', 2, [1.6, 1.6], [], false],
  ['another type', 1, [2, 2], [], false],
])('shows the bonus of a bet with %s: %#', (_, typeId, odds, raised, isShown) => {
  const boosted = {
    checkIfMarketIsBoosted: ({ selectionEventId = -1 }) => raised.includes(selectionEventId as never),
  };
  expect(hasEarnedBonus({ typeId, events: events(...odds) }, boosted, [rule])).toBe(isShown);
});
