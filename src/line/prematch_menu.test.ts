/*
 * Checks how the prematch menu counts and orders its tree, what it keeps between reads, and how
 * sport tabs get their counts. `region` and `sport` build small inputs. The second read of the
 * menu relies on the first, because it tests which regions are reused.
 */
import { expect, it } from 'vitest';
import { readGameHead } from './game_card_model';
import { PrematchMenu } from './prematch_menu';
import type { SportModel } from './sport_model';
import { getLiveSportsTab, getSportsTabFromSportModel } from './sport_tabs';

const region = (id: number, competitions: [id: number, order: number, games: unknown][]) => ({
  id,
  order: id,
  competition: Object.fromEntries(competitions.map(([own, order, game]) => [own, { id: own, order, game }])),
});

it('counts games upwards, and offers all of a region where it has several competitions', () => {
  const tree = {
    sport: {
      1: {
        id: 1,
        region: {
          2: region(2, [
            [21, 2, 5],
            [22, 1, { 7: {}, 8: {} }],
          ]),
          1: region(1, [
            [11, 1, 4],
            [12, 2, undefined],
          ]),
          3: region(3, [[31, 1, 1]]),
          4: region(4, []),
        },
      },
      2: { id: 2, order: -1 },
    },
  };
  const menu = new PrematchMenu();
  // The sport without regions has order -1 and comes first, so it is skipped here.
  const [, sport] = menu.read(tree, []);
  expect(sport?.gamesCount).toBe(12);
  // Region 4 has no competitions and is left out. Region 3 has just one, so it gets no entry with
  // id 0. The games of competition 22 come as a map and count by its keys: 2.
  expect(
    sport?.regionsList.map(({ competitions }) => competitions.map(({ id, game }) => [id, game])),
  ).toEqual([
    [
      [0, 4],
      [11, 4],
      [12, 0],
    ],
    [
      [0, 7],
      [22, 2],
      [21, 5],
    ],
    [[31, 1]],
  ]);

  const changed = tree.sport[1].region[3];
  // The map is changed in place because the menu remembers regions by the map object. Unless it is
  // passed as changed, the old count of 1 would stay; now the sum is 4 + 7 + 2 = 13.
  changed.competition = region(3, [[31, 1, 2]]).competition;
  const [, next] = menu.read(tree, [changed]);
  expect(next?.gamesCount).toBe(13);
  expect(next?.regionsList[0]).toBe(sport?.regionsList[0]);
});

const sport = (id: number, order: number, alias = ''): SportModel => ({
  id,
  order,
  alias,
  name: '',
  gamesCount: 0,
});

it('makes one tab for each sport, with its own count or that of the games at hand', () => {
  const games = [3, 1, 3].map((sport_id, id) => readGameHead({ id, sport_id, sport_order: -sport_id }, {}));
  const tabs = (list: { sportId: number; gamesCount: number }[]) =>
    list.map((tab) => [tab.sportId, tab.gamesCount]);
  expect(tabs(getLiveSportsTab(games))).toEqual([
    [3, 2],
    [1, 1],
  ]);
  const sports = [{ ...sport(3, 2), gamesCount: 5 }, sport(1, 1), sport(3, 0), sport(9, 3)];
  // Sport 3 is listed twice and the first entry wins, with order 2 and count 5. Sport 1 has a
  // count of 0 and takes that of its one game at hand.
  expect(tabs(getSportsTabFromSportModel(games, sports))).toEqual([
    [1, 1],
    [3, 5],
    [9, 0],
  ]);
});
