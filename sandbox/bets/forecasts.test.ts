/*
 * Settles forecasts with readForecast and payForecast in the first test, and places them through a
 * BetBook in the second to see what is refused. Both take their runners from the first horse race
 * of a seeded world.
 */
import { expect, it } from 'vitest';
import { Accounts } from '../core/accounts';
import type { GameResult } from '../line/results';
import { createWorld } from '../line/world';
import { BetBook } from './bet_book';
import { payForecast, readForecast } from './forecasts';

const world = createWorld({ seed: 4, sports: 10, live: 0, coming: 60, now: 1.8e12 });
const race = [...world.games.values()].find(({ data }) => data.sport_alias === 'HorseRacing');
const runners = race?.markets[0]?.events ?? [];
const player = new Accounts().create({ username: 'anna' });

it.each([
  [40, [0, 1], 'won'],
  [40, [1, 0], 'lost'],
  [41, [1, 0], 'won'],
  [42, [3, 1, 0], 'won'],
  [42, [3, 1, 4], 'lost'],
  [43, [0, 1, 2], 'won'],
  [44, [2, 4, 1, 0], 'won'],
  [44, [2, 4, 1, 5], 'lost'],
])('type %i on %j is %s when the runners come in one after the other', (type, picks, state) => {
  if (!race) throw new Error('no race');
  // A pick is a runner's place at the finish, counted from 0: [3, 1, 0] backs the fourth, the
  // second and the first.
  const bets = picks.map((index) => ({ event_id: runners[index]?.id, price: -1 }));
  const bet = { ...readForecast(world, {}, player, { type, amount: 24, bets }), id: 1 };
  const result: GameResult = { game: race, order: runners.map(({ id }) => id), outcomes: new Map() };
  expect(payForecast(bet, result) > 0).toBe(state === 'won');
  // One returned runner gives back the whole stake, 24 as 2400 cents, also in the rows that have
  // just lost.
  const gone = new Map([[runners[picks[0] ?? 0]?.id ?? 0, 'returned' as const]]);
  expect(payForecast(bet, { ...result, outcomes: gone })).toBe(2400);
});

it('takes no forecast for too little, nor one that the player has kept themselves from', () => {
  const accounts = new Accounts();
  const anna = accounts.create({ username: 'anna', balance: 100 });
  const book = new BetBook(world, accounts, () => ({}));
  const bets = runners.slice(0, 2).map(({ id }) => ({ event_id: id, price: -1 }));
  const place = (amount = 10) => book.placeForecast(anna, { type: 40, amount, bets });
  expect(() => place(0.49)).toThrow('ClientBetStakeLimitError');
  place();
  accounts.limits.set(anna, 'bet Sport', { daily: 15_00 });
  // 10 are staked already, and another 10 would pass the daily 15.
  expect(() => place()).toThrow('2053');
  accounts.exclude(anna, 'bets', 1000);
  // The daily limit would refuse this bet as well, so 2413 shows that the exclusion is checked
  // first.
  expect(() => place()).toThrow('2413');
  expect(accounts.movementsOf(anna)).toMatchObject([{ kind: 'Bet', amount: -10 }]);
});
