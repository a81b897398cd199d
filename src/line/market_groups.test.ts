/*
 * Pins down how markets become grids of rows, and groups become tabs. Markets are built through
 * the real `readMarket`, so the tests cover reading and grouping together. The table checks the
 * layout of a single market; the tests after it cover merged lines, gaps, reuse of grids and the
 * order of tabs.
 */
import { describe, expect, it } from 'vitest';
import type { JsonMap } from '@/core/json';
import { getMarketsByGroup, getMarketTabs } from './market_groups';
import { type MarketModel, readMarket } from './market_model';

const game = { gameId: 1, sportId: 1, regionId: 1, team1RegName: null, team2RegName: null };

/** `events`: a number for as many plain selections, or what each says of itself. */
function market(map: JsonMap, events: number | JsonMap[] = 2): MarketModel {
  // A fresh object for each selection, with nothing of its own: the defaults below fill it.
  const list = typeof events === 'number' ? Array.from({ length: events }, () => ({})) : events;
  // `own` comes last, so a case can override the price or the order. Ids count from 1, which
  // leaves 0 free to stand for a gap in the expected rows.
  const event = Object.fromEntries(
    list.map((own, index) => [index, { id: index + 1, order: index, price: 2, ...own }]),
  );
  return readMarket({ ...map, event }, game);
}

describe('rows', () => {
  const columns = (...numbers: number[]) => numbers.map((display_column) => ({ display_column }));
  const scores = (...texts: string[]) =>
    texts.map((text) => {
      // '-1:0' gives a home value of -1, the form that stands for any other score.
      const [home_value, away_value] = text.split(':').map(Number);
      return { home_value, away_value };
    });

  // Each case holds a title, the fields of the market, its selections, and the ids expected in
  // each row, where 0 is an empty cell.
  it.each<[string, JsonMap, number | JsonMap[], number[][]]>([
    ['one line that fits', { col_count: 3 }, 3, [[1, 2, 3]]],
    [
      'one line in turn',
      { col_count: 3 },
      5,
      [
        [1, 2, 3],
        [4, 5, 0],
      ],
    ],
    [
      'winners in two columns',
      { type: 'Winner', col_count: 2 },
      3,
      [
        [1, 2],
        [3, 0],
      ],
    ],
    [
      'winners in three for any other count',
      { type: 'Winner', col_count: 4 },
      5,
      [
        [1, 2, 3],
        [4, 5, 0],
      ],
    ],
    [
      'a long line without columns',
      { col_count: 0 },
      4,
      [
        [1, 2],
        [3, 4],
      ],
    ],
    [
      'halves by their own columns',
      { type: 'HalfTimeFullTime', col_count: 3 },
      columns(3, 1, 1, 2),
      [
        [2, 4, 1],
        [3, 0, 0],
      ],
    ],
    [
      'scores by who wins',
      { type: 'CorrectScore', col_count: 3 },
      scores('0:1', '1:0', '0:0', '2:1'),
      [
        [2, 3, 1],
        [4, 0, 0],
      ],
    ],
    [
      'scores in two columns: no draws, any other score at home',
      { type: 'CorrectScore', col_count: 2 },
      scores('0:0', '-1:0', '0:2'),
      [[2, 3]],
    ],
    [
      'scores whose 0 is written as none',
      { type: 'CorrectScore', col_count: 2 },
      [{ away_value: 1 }, { home_value: 2 }, {}],
      [
        [2, 1],
        [3, 0],
      ],
    ],
    [
      'scores without values by column',
      { type: 'CorrectScore', col_count: 2 },
      columns(2, 1, 1),
      [
        [2, 1],
        [3, 0],
      ],
    ],
    [
      'without what has no price',
      { col_count: 3 },
      [{}, { price: 0 }, {}, {}, {}],
      [
        [1, 3, 4],
        [5, 0, 0],
      ],
    ],
    [
      'a double chance of which the first is gone',
      { type: '1X12X2', col_count: 3 },
      [{ type: '12' }, { type: 'X2' }],
      [[0, 1, 2]],
    ],
    ['scores in any other number of columns', { type: 'CorrectScore', col_count: 4 }, 5, []],
  ])('%s', (_, map, events, rows) => {
    // Tab 0 is the one for all markets. The last case expects an empty list and not undefined, so
    // a market that cannot be laid out must still yield a grid, only without rows.
    const [grid] = getMarketsByGroup([market({ id: 1, ...map }, events)], 0);
    expect(grid?.eventsList.map((row) => row.map(({ id }) => id))).toEqual(rows);
  });
});

/**
 * Lines made by this share name, type and group, so they merge unless `map` says otherwise.
 */
const total = (id: number, map: JsonMap = {}) =>
  market({
    id,
    order: id,
    name: 'Total',
    market_type: 'MatchTotal',
    group_id: 5,
    group_name: 'Goals',
    ...map,
  });

it('merges the lines of one market, each a row, under its group and under all', () => {
  // Market 3 has the same name but another type and no group: it must neither join the totals that
  // stand on both sides of it nor appear under group 5.
  const markets = [total(2), market({ id: 3, order: 3, name: 'Total', market_type: 'HalfTotal' }), total(4)];
  const rows = (tabId: number) =>
    getMarketsByGroup(markets, tabId).map(({ id, eventsList }) => [id, eventsList.length]);
  // The merged grid takes the id of its first line, 2, and has a row for each of the two lines.
  expect(rows(5)).toEqual([[2, 2]]);
  expect(rows(0)).toEqual([
    [2, 2],
    [3, 1],
  ]);
});

it('leaves a gap where a selection of a line is gone, and no row for a line without any', () => {
  const line = (id: number, ...types: string[]) =>
    market(
      { id, order: id, name: 'Total', market_type: 'MatchTotal', col_count: 2 },
      types.map((type) => ({ type })),
    );
  const rows = (...markets: MarketModel[]) =>
    getMarketsByGroup(markets, 0)[0]?.eventsList.map((row) => row.map(({ type }) => type));
  expect(rows(line(1, 'Over', 'Under'), line(2, 'Under'), line(3), line(4, 'Over'))).toEqual([
    ['Over', 'Under'],
    ['', 'Under'],
    ['Over', ''],
  ]);
  // No other line is there to show that 'Over' is missing, yet 'Under' must still stand in the
  // second column.
  expect(rows(line(2, 'Under'))).toEqual([['', 'Under']]);
});

it('keeps the grid whose markets are the same', () => {
  const markets = [total(1), total(2), market({ id: 3, name: 'Winner' })];
  const before = getMarketsByGroup(markets, 0);
  // The new `total(1)` has equal contents but is another object, so its grid is made anew, while
  // the grid of market 3 must be the very same one as before.
  const after = getMarketsByGroup([total(1), ...markets.slice(1)], 0);
  expect(after.map((grid, index) => grid === before[index])).toEqual([false, true]);
});

it('makes a tab for each group, in their order, behind the one for all', () => {
  // Group 5 comes first in the list but has the higher order, so 'Corners' must overtake it.
  // Market 3 has no group and adds no tab.
  const markets = [
    total(1, { group_order: 2 }),
    total(2, { group_id: 3, group_name: 'Corners', group_order: 0, available_for_betbuilder: true }),
    market({ id: 3 }),
  ];
  // One market that allows the bet builder is enough for the tab of all markets to allow it too.
  expect(getMarketTabs(markets).map(({ name, betBuilderAvailable }) => [name, betBuilderAvailable])).toEqual([
    ['ALL_MARKETS', true],
    ['Corners', true],
    ['Goals', false],
  ]);
  // Without markets even the tab for all is left out.
  expect(getMarketTabs([])).toEqual([]);
});
