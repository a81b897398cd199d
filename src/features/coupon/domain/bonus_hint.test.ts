/*
 * Runs `findBonusHint` on lists of odds and bonus rules and compares the hint with the one
 * expected. Each row gives the odds on the slip, the rules in ascending order of size, and the
 * fields of the hint that matter, or null for no hint. None of the selections counts as boosted.
 */
import { expect, it } from 'vitest';
import { readSportBonusRule } from '@/bets/figures/sport_bonus_rules';
import { loadingSelection } from './bet_event_details';
import { findBonusHint } from './bonus_hint';

const rule = (least: number, most: number, fields = {}) =>
  readSportBonusRule({
    BetType: 2,
    AmountPercent: 5,
    MinOdds: 1.5,
    MinimumSelections: least,
    MaximumSelections: most,
    ...fields,
  });

// With `MinBetOdds`, the missing selections are taken at the rule's least odds: 2 × 2 × 1.5 = 6,
// which falls short of 7 but is enough for 6. Where the count is already right, nothing is added,
// so 2 × 2 = 4 stays below 5.
it.each([
  ['two of three are there', [1.6, 1.7], [rule(3, 5)], { missing: 1 }],
  ['one has odds that are too low', [1.6, 1.4], [rule(3, 5)], { missing: null }],
  ['low odds are left out', [1.6, 1.4], [rule(3, 5, { IgnoreLowOddSelection: true })], { missing: 2 }],
  ['the first bonus is reached, the next is near', [2, 2, 2], [rule(2, 3), rule(4, 9)], { missing: 1 }],
  [
    'a bonus is reached, and the odds are too low for the next',
    [1.3, 1.3],
    [rule(2, 3, { MinOdds: 1.2 }), rule(4, 9)],
    null,
  ],
  ['the last bonus is reached', [2, 2], [rule(2, 3)], null],
  ['there are too many for the only bonus', [2, 2, 2], [rule(1, 2)], null],
  [
    'the bet may miss its odds with one more',
    [2, 2],
    [rule(3, 5, { MinBetOdds: 7 })],
    { lacksBetOdds: true },
  ],
  ['one more is enough for its odds', [2, 2], [rule(3, 5, { MinBetOdds: 6 })], { lacksBetOdds: false }],
  [
    'the count is right, and its odds are too low',
    [2, 2],
    [rule(2, 3, { MinBetOdds: 5 }), rule(4, 9)],
    { lacksBetOdds: true },
  ],
  ['the bonus is a free bet', [2, 2], [rule(3, 5, { FreeBetId: 7 })], null],
  ['odds are only made at the start', [1.6, null], [rule(3, 5)], null],
  ['the partner has no bonus', [2, 2], [], null],
])('hints at the next bonus: %s', (_, prices, rules, hint) => {
  // The index serves as game id too, so no two selections share a game.
  const selections = prices.map((newPrice, id) => loadingSelection({ eventId: id, gameId: id, newPrice }));
  const found = findBonusHint(selections, rules, () => false);
  if (hint) expect(found).toMatchObject(hint);
  else expect(found).toBeNull();
});
