/*
 * Checks that clues as the service sends them are cleaned, paired with a match's prices and put in
 * order, and that a match without markets gives nothing.
 */
import { expect, it } from 'vitest';
import { readGame } from '@/line/game_card_model';
import { matchInsights, readInsights } from './bet_insight';

const game = readGame({
  id: 7,
  market: {
    1: { id: 1, name: 'Result', event: { 11: { id: 11, type: 'P1', price: 2 } } },
    2: { id: 2, name: 'Goals', event: { 21: { id: 21, type: 'Over', price: 1.8 } } },
  },
});

it('puts each insight to its price, those that fit best first', () => {
  // Five clues go in and three come out: the fourth has no text and the fifth is no map. Market 9
  // isn't in the game, so selection 21 is looked for in the other markets and found in Goals.
  const insights = readInsights(
    [
      { market_id: 9, selection: 21, text: 'elsewhere' },
      { market_id: 2, selection: 99, text: 'gone' },
      { market_id: 1, selection: 11, text: 'exact', market_name: 'Winner' },
      { market_id: 1, selection: 11 },
      'odd',
    ],
    'en',
  );
  const shown = matchInsights(insights, game);
  expect(shown.map(({ text, marketName, event }) => [text, marketName, event?.id])).toEqual([
    ['exact', 'Winner', 11],
    ['elsewhere', 'Goals', 21],
    ['gone', 'Goals', undefined],
  ]);
  // With no market to fall back on, even the exact insight is left out.
  expect(matchInsights(insights, { ...game, market: [] })).toEqual([]);
});
