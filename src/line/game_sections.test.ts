/*
 * Puts three ways of dividing a list of games through one table of cases. Each row gives the
 * divider, the games and the ids expected in each section; the shared body compares them, then
 * checks that the input stays as it was and that no games give no sections.
 */
import { expect, it } from 'vitest';
import { secondsSinceEpoch } from '@/values/dates';
import { type GameHeadModel, readGameHead } from './game_card_model';
import { type SliversGameCardModel, sortListForSlivers } from './game_sections';
import { sortListForSliversByDate, sortListForSliversByFavoriteId } from './more_game_sections';

/**
 * Months count from 0, so the default 2 is March, and `Date` takes local time.
 */
const at = (day: number, hour: number, month = 2) => secondsSinceEpoch(new Date(2027, month, day, hour, 30));
const game = (id: number, start_ts: number, region_id = 1, competition_id = 1, favorite_order?: number) =>
  readGameHead({ id, start_ts, region_id, competition_id, favorite_order }, {});

it.each<[string, (games: GameHeadModel[]) => SliversGameCardModel[], GameHeadModel[], number[][]]>([
  [
    'by region, then competition, as they come up',
    sortListForSlivers,
    [game(1, 20, 1, 10), game(2, 18, 2, 30), game(3, 19, 1, 10), game(4, 21, 1, 20)],
    [[3, 1], [4], [2]],
  ],
  [
    'by local day, also of another month and over a midnight',
    sortListForSliversByDate,
    [game(1, at(3, 23)), game(2, at(3, 12, 3)), game(3, at(4, 0)), game(4, at(3, 9))],
    [[4, 1], [3], [2]],
  ],
  [
    'favourites first, in runs of one competition',
    sortListForSliversByFavoriteId,
    [game(1, 5, 1, 10), game(2, 9, 1, 20, 2), game(3, 8, 1, 30, 1), game(4, 7, 1, 20, 3)],
    [[3], [4, 2], [1]],
  ],
])('divides %s', (_, divide, games, sections) => {
  // `sort` works in place, so a divider that forgot to copy would show up against this order.
  const order = [...games];
  expect(divide(games).map((section) => section.games.map(({ id }) => id))).toEqual(sections);
  expect(games).toEqual(order);
  expect(divide([])).toEqual([]);
});
