/*
 * Checks how markets become the lines of a list: headers, rows, names and advice, then the search
 * and the tabs. The helper `market` makes raw data with fresh ids, getMarketsByGroup turns it into
 * grids, and toItems or findMarkets works on those. Items and names are kept between calls for
 * each grid and each `Sides` object, so several tests ask twice with the same grid to see what is
 * worked out anew.
 */
import { expect, it } from 'vitest';
import { scoreFromHome } from '@/core/language/sides';
import { setTranslations } from '@/core/language/tr';
import { getMarketsByGroup, getMarketTabs } from '@/line/market_groups';
import { type MarketModel, readMarket } from '@/line/market_model';
import { findMarkets, findTabIndex, getVisibleTabs, type Sides, toItems } from './market_tabs';

const game = { gameId: 1, sportId: 1, regionId: 1, team1RegName: null, team2RegName: null };
/**
 * One object for all tests: names are kept by the identity of the sides, not by what they say.
 */
const SIDES = { team1Name: 'Lions', team2Name: 'Bears' };
let lastId = 0;

/**
 * Selection ids start at a hundred times the market's id, so those of two markets don't meet below
 * 100 selections. `more` is spread last and can replace the event made here, which is why some
 * tests ask for 0 selections.
 */
function market(name: string, selections: number, more: object = {}): MarketModel {
  const id = ++lastId;
  const event = Object.fromEntries(
    Array.from({ length: selections }, (_, index) => [
      index,
      { id: id * 100 + index, order: index, price: 2 },
    ]),
  );
  return readMarket({ id, name, order: id, market_type: name, col_count: 3, event, ...more }, game);
}

/**
 * An item without a row counts as a header. No advice is passed here, which would have no row
 * either.
 */
const lengths = (...markets: MarketModel[]) =>
  toItems(getMarketsByGroup(markets, 0), [], SIDES).map(({ row }) => row?.events.length ?? 'header');

it('lays a market out as a header and its rows, and leaves out one without prices', () => {
  // Five selections in three columns give two rows of three: the sixth cell is a filled place, and
  // it counts in the length.
  expect(lengths(market('Result', 3), market('Empty', 0), market('Score', 5))).toEqual([
    ...['header', 3],
    ...['header', 3, 3],
  ]);
  // Long names stand in pairs.
  expect(lengths(market('Specials', 3, { group_id: 498 }))).toEqual(['header', 2, 1]);
});

it('knows the rows of a market again when the line above them has gone', () => {
  const lines = [0.5, 1.5, 2.5].map((base) => market('Goals', 2, { base }));
  const keys = (...markets: MarketModel[]) =>
    toItems(getMarketsByGroup(markets, 0), [], SIDES).map(({ key }) => key);
  // The second key, that of the row for 0.5, is skipped. The keys of the other rows come from
  // their first selection and not from their position, so they have to stay the same.
  const [header, , ...others] = keys(...lines);
  expect(keys(...lines.slice(1))).toEqual([header, ...others]);
});

it('gives long names more lines, and longer ones fewer columns', () => {
  // All selections of the row get the same name. Without a width, toItems takes its own 390
  // pixels, which leaves (390 / 3 - 12) / 6.9 = 17.1 middling letters for each of three columns.
  const rows = (name: string, width?: number, count = 3) => {
    const event = Object.fromEntries(
      [0, 1, 2].slice(0, count).map((id) => [id, { id: id + 1, order: id, price: 2, name }]),
    );
    const grid = getMarketsByGroup([market('Result', 0, { event })], 0);
    return toItems(grid, [], SIDES, { width }).flatMap(({ row }) =>
      row ? [[row.events.length, row.lines]] : [],
    );
  };
  expect(rows('W1')).toEqual([[3, 1]]);
  // "W1" is measured as "Lions", and the whole name comes to 23.4 letters. That is more than 17.1,
  // so it takes a second line; at 800 pixels a column holds 36.9, and one line is enough.
  expect(rows('W1 or Draw & Over 2.5')).toEqual([[3, 2]]);
  // The number of characters doesn't decide. These 17 come to 21.2 because of the wide m and W,
  // while the 20 of the next name are mostly narrow and come to 14.45.
  expect(rows('Wimbledon WM Mamm')).toEqual([[3, 2]]);
  expect(rows('All till 1:1 (first)')).toEqual([[3, 1]]);
  expect(rows('W1 or Draw & Over 2.5', 800)).toEqual([[3, 1]]);
  expect(rows('W1 or Draw & Over', 320)).toEqual([[3, 2]]);
  // The padding doesn't shrink with the phone.
  expect(rows('Quarrwick Harriers (0.0)', 320, 2)).toEqual([[2, 2]]);
  // Three prices never stand as two and one.
  expect(rows('Either of the two sides to win & Over 2.5')).toEqual([
    [1, 1],
    [1, 1],
    [1, 1],
  ]);
  // Cut after the second line, "over" and "under" would look the same.
  const sides = 'Quarrwick Harriers II (Women) or Kestrbury Town Rovers II (Women)';
  // Two columns would need more than two lines, so each price gets a row of its own, where up to
  // four lines are allowed.
  expect(rows(`${sides} & Under 2.5 & Both teams to score`, 360, 2)).toEqual([
    [1, 3],
    [1, 3],
  ]);
  // Japanese letters are twice as wide, and a line may end behind each.
  expect(rows('マンチェスター・ユナイテッド (-1.5)', 360, 2)).toEqual([[2, 2]]);
  // A double has a line for each of its players.
  expect(rows('Schachermayer/Wojciechowski', 360)).toEqual([[3, 2]]);
  // A sign before a minus takes no room.
  expect(rows('Quarrwick Harriers (\u200e-2.5)', 380, 2)).toEqual(rows('Quarrwick Harriers (-2.5)', 380, 2));
});

it('names the sides of the match, also where another match has the same selections', () => {
  const grid = getMarketsByGroup([market('Result', 0, { event: { 1: { id: 1, price: 2, name: 'W1' } } })], 0);
  // The grid is the same for both matches, so rows kept for the first sides must not be given out
  // for the second.
  const names = (sides: Sides) => toItems(grid, [], sides).flatMap(({ row }) => row?.names ?? []);
  expect([...names(SIDES), ...names({ team1Name: 'Owls', team2Name: 'Bears' })]).toEqual(['Lions', 'Owls']);
});

it('writes scores anew once the page runs from right to left, though the line has sent no news', () => {
  const grid = getMarketsByGroup([market('Score', 0, { event: { 1: { id: 1, price: 2, name: '2-1' } } })], 0);
  const names = () => toItems(grid, [], SIDES).flatMap(({ row }) => row?.names ?? []);
  expect(names()).toEqual(['2-1']);
  // Neither the grid nor the sides change here. The direction of the page is the one thing that
  // tells toItems that its kept rows no longer hold.
  setTranslations(new Map(), 'ar', true);
  expect(names()).toEqual([scoreFromHome('2-1')]);
  // The language is shared by the whole module, and the tests below expect a page from left to
  // right.
  setTranslations(new Map(), 'en');
});

it('puts pinned markets first, in the order of the game', () => {
  // toItems goes through the markets twice, first for the pinned ones, so the order of the pinned
  // list has no effect, and a pinned name without a market adds nothing.
  const markets = getMarketsByGroup([market('A', 2), market('B', 2), market('C', 2)], 0);
  const names = toItems(markets, ['C', 'B', 'Gone'], SIDES).flatMap(({ row, market: { name }, isPinned }) =>
    row ? [] : `${name}${isPinned ? ' pinned' : ''}`,
  );
  expect(names).toEqual(['B pinned', 'C pinned', 'A']);
});

it('puts what speaks for a selection below its market, or alone', () => {
  const markets = getMarketsByGroup([market('Result', 3), market('Score', 2)], 0);
  const [event] = markets[1]?.eventsList[0] ?? [];
  const advice = [{ selection: event?.id ?? 0, marketId: event?.marketId ?? 0, text: 'won', marketName: '' }];
  // `own` is asked first, since an item with advice has no row and would else pass for a header.
  const kinds = (isAdviceOnly: boolean) =>
    toItems(markets, [], SIDES, { advice, isAdviceOnly }).map(({ market: { name }, row, advice: own }) =>
      own ? own[0]?.text : row ? 'row' : name,
    );
  expect(kinds(false)).toEqual(['Result', 'row', 'Score', 'row', 'won']);
  // With advice alone, a market keeps its header and loses its rows, and one without advice is
  // left out altogether.
  expect(kinds(true)).toEqual(['Score', 'won']);
});

it('finds markets by the names that are shown', () => {
  const markets = getMarketsByGroup([market('Team 1 Total', 2), market('Total', 2), market('إجمالي', 2)], 0);
  expect(findMarkets(markets, SIDES, 'TOTAL')).toHaveLength(2);
  expect(findMarkets(markets, SIDES, 'اجمالي')).toHaveLength(1);
  // The market is called "Team 1 Total" in the data. It is found because the search looks at the
  // name with the team put in.
  expect(findMarkets(markets, SIDES, 'lions').map(({ name }) => name)).toEqual(['Team 1 Total']);
});

it('finds one of many selections by its name', () => {
  const event = Object.fromEntries(
    ['Noor Castellane', 'Ilka Brandvik', 'Ada Østby', 'Ilka Moreau', 'W1 or Draw'].map((name, index) => [
      index,
      { id: index + 1, order: index, price: 2, name },
    ]),
  );
  const over = { 0: { id: 9, order: 0, price: 2, name: 'Over', base: 2.5 } };
  const markets = getMarketsByGroup([market('Winner', 0, { event }), market('Total', 2, { event: over })], 0);
  // No market here is called like the texts searched below, so each hit comes from the selections,
  // and the rows hold nothing but those that match.
  const names = (text: string) =>
    toItems(findMarkets(markets, SIDES, text), [], SIDES).flatMap(({ row }) => row?.names ?? []);
  expect(names('ostby')).toEqual(['Ada Østby']);
  expect(names('Ilka')).toEqual(['Ilka Brandvik', 'Ilka Moreau']);
  // "Ilka" does contain these letters, but so short a text isn't searched for among selections.
  expect(names('il')).toEqual([]);
  expect(names('lions')).toEqual(['Lions or Draw']);
  // The comma between digits is read as a point and the brackets are dropped, so both ways of
  // typing meet "Over (2.5)".
  expect([names('over 2.5'), names('Over 2,5')]).toEqual([['Over (2.5)'], ['Over (2.5)']]);
  // Other news of the match changes nothing here.
  expect(findMarkets(markets, SIDES, 'ilka')[0]).toBe(findMarkets(markets, SIDES, 'ilka')[0]);
});

it('shows no tab that is switched off, and keeps the selected one while others come and go', () => {
  const group = (id: number, name: string) =>
    market(name, 2, { group_id: id, group_name: name, group_order: id });
  const tabs = getVisibleTabs(
    getMarketTabs([
      group(3_942_342_385, 'Easy'),
      group(7, 'BET_INSIGHT'),
      group(2, 'Goals'),
      group(5, 'Cards'),
    ]),
  );
  expect(tabs.map(({ name }) => name)).toEqual(['ALL_MARKETS', 'Goals', 'Cards']);
  // The id wins over the index that was remembered: the tab has moved from 4 to 2.
  expect(findTabIndex(tabs, { id: 5, index: 4 })).toBe(2);
  expect(findTabIndex(tabs, { id: 99, index: 1 })).toBe(1);
  // An index behind the end falls back to the last tab.
  expect(findTabIndex(tabs, { id: 99, index: 8 })).toBe(2);
});
