/*
 * Runs holdMarkets on small written offers and compares the whole list that comes back, locks
 * included. Each string becomes a raw market, goes through readMarket and getMarketsByGroup, and
 * is written back as a string, so that a case of the table reads as what stood, what comes and
 * what is expected.
 */
import { expect, it } from 'vitest';
import { getMarketsByGroup } from '@/line/market_groups';
import { readMarket } from '@/line/market_model';
import { holdMarkets, isGone } from './held_markets';

const game = { gameId: 1, sportId: 1, regionId: 1, team1RegName: null, team2RegName: null };

/** "Goals 1 2" is a line of that market with the selections 1 and 2. 11 is called like 1. */
const offer = (...lines: string[]) =>
  getMarketsByGroup(
    lines.map((line, index) => {
      const [name, ...ids] = line.split(' ');
      const event = Object.fromEntries(
        ids.map((id, order) => [id, { id, order, price: 2, name: id.slice(-1) }]),
      );
      return readMarket({ id: index + 1, name, market_type: name, col_count: 2, event }, game);
    }),
    0,
  );

/** What stands in the list, with "x" for a lock. */
const after = (shown: string[], next: string[], isHeld = true) =>
  holdMarkets(offer(...shown), offer(...next), () => isHeld).flatMap(({ name, eventsList }) =>
    eventsList.map((row) => [name, ...row.map((event) => (isGone(event) ? 'x' : event.id))].join(' ')),
  );

// Where as many lines are kept as there were, three rows stood and two come: the old row of 1 and
// 2 goes back in at the top, and with three rows the filling stops.
it.each([
  ['a market that has left', ['A 1 2', 'B 3 4', 'C 5 6'], ['A 1 2', 'C 5 6'], ['A 1 2', 'B x x', 'C 5 6']],
  ['several at the end', ['A 1 2', 'B 3 4', 'C 5 6'], ['A 1 2'], ['A 1 2', 'B x x', 'C x x']],
  ['a line that has left', ['A 1 2', 'A 3 4', 'B 5 6'], ['A 3 4', 'B 5 6'], ['A x x', 'A 3 4', 'B 5 6']],
  ['a player who has scored', ['A 1 2 3 4'], ['A 1 3 4'], ['A 1 x', 'A 3 4']],
  [
    'as many lines as there were',
    ['A 1 2', 'A 3 4', 'A 5 6'],
    ['A 5 6', 'A 7 8'],
    ['A x x', 'A 5 6', 'A 7 8'],
  ],
  ['no line that is there anew', ['A 1 2', 'A 3 4'], ['A 11 12'], ['A 11 12', 'A x x']],
  ['nothing in the place of a new market', ['A 1 2', 'B 3 4'], ['C 5 6', 'B 3 4'], ['C 5 6', 'B 3 4']],
])('holds the place of %s', (_, shown, next, expected) => {
  expect(after(shown, next)).toEqual(expected);
  // With nothing held, the new offer has to come out as it is.
  expect(after(shown, next, false)).toEqual(after(next, next));
});
