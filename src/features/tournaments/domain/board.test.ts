/*
 * Checks where a player lands in the leaderboard, who counts as the player when numbers are
 * hidden, and how places are written, with `readPlayer` building the rows from back-end records.
 */
import { expect, it } from 'vitest';
import { ordinalKey } from '../presentation/ordinal_key';
import { prepareUsersList, writePlace } from './board';
import { readPlayer } from './tournament_model';

const player = (PlayerId: number, Place: number) => readPlayer({ PlayerId, Place, Amount: '7.25' });
/**
 * Places 4 to 7 are free, so place 7 goes before the row with place 8, at index 3. The numbers are
 * tens, so that player 7 matches no row.
 */
const best = [1, 2, 3, 8, 9].map((place) => player(place * 10, place));

it.each([
  ['nobody', readPlayer({}), -1, 5],
  ['who is among the best', player(30, 3), 2, 5],
  ['between them', player(7, 7), 3, 6],
  ['behind them', player(7, 12), 5, 6],
  ['without a place yet', player(7, 0), 5, 6],
])('puts the player where their place is: %s', (_, me, index, count) => {
  const { users, myIndex } = prepareUsersList(best, me);
  expect([myIndex, users.length]).toEqual([index, count]);
});

it('takes nobody else for the player where the back-end names no numbers', () => {
  const named = (ExternalIdMasked: string, Place: number) => readPlayer({ ExternalIdMasked, Place });
  const all = [named('48***12', 1), named('51***70', 2)];
  // With `playerId` 0 on both sides, the masked id and the place together decide.
  expect(prepareUsersList(all, named('51***70', 2)).myIndex).toBe(1);
  expect(prepareUsersList(all, named('77***03', 3)).myIndex).toBe(2);
  // A number on one side only isn't enough to compare by, so the row is still found and no third
  // one is added.
  expect(prepareUsersList(all, { ...named('51***70', 2), playerId: 7 }).users).toHaveLength(2);
});

it('writes places', () => {
  expect([writePlace(player(1, 0), 99), writePlace(player(1, 0), 100), writePlace(player(1, 4), 5)]).toEqual([
    '99+',
    '100+',
    '4',
  ]);
  // 11 to 13 and 111 take TH in spite of their last digit.
  const endings = [1, 2, 3, 4, 11, 12, 13, 21, 111, 121].map((place) => ordinalKey(place).slice(-2));
  expect(endings).toEqual(['ST', 'ND', 'RD', 'TH', 'TH', 'TH', 'TH', 'ST', 'TH', 'ST']);
});
