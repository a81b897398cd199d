/*
 * Checks how a search joins several catalogue lists into one. The catalogue's search is replaced
 * in each test, so paging, counts and failures follow from the mocks alone. A test starts a
 * search, which waits for further letters, then calls ask to load at once. Answers come
 * asynchronously, so results are awaited with vi.waitFor.
 */
import { expect, it, vi } from 'vitest';
import { Failure, Success } from '@/core/http/api_result';
import { CasinoCatalogue } from './catalogue';
import { readGame } from './game_model';
import { GamesSearch } from './games_search';

it('finds all that the catalogue has, page after page, and tells how many from the first on', async () => {
  // 30 slots and 2 live tables.
  const ask = vi.spyOn(CasinoCatalogue, 'search').mockImplementation(async ({ view }, page) => {
    const count = view ? 2 : 30;
    // Pages hold 24 games: for 30 slots, page 1 gives 24, page 2 gives 30 - 24 = 6, and from page
    // 3 on the result is held at 0.
    const left = Math.max(0, Math.min(24, count - (page - 1) * 24));
    const games = Array.from({ length: left }, (_, i) => readGame({ id: `${view} ${page} ${i}` }));
    return new Success({ games, count });
  });
  const search = new GamesSearch();
  search.search('wolf ', [{ view: '' }, { view: '28' }]);
  // Aborts the load that search began. That one wakes after its pause, finds its signal aborted
  // and never reaches the catalogue, so it adds nothing to the calls counted below.
  search.ask();
  await vi.waitFor(() => expect([search.found.games.length, search.count]).toEqual([26, 32]));
  expect(ask.mock.calls[0]?.[0].name).toBe('wolf');
  search.found.more();
  // Returns at once, because the next page is already loading.
  search.found.more();
  await vi.waitFor(() => expect(search.found.games).toHaveLength(32));
  // Trimmed, the text equals the one in force, so the list stays as it is.
  search.search('wolf', [{ view: '' }, { view: '28' }]);
  expect([search.found.status, search.found.games.length]).toEqual(['loaded', 32]);
  // The live tables had one page only.
  expect(ask).toHaveBeenCalledTimes(3);
  search.found.more();
  expect(ask).toHaveBeenCalledTimes(3);

  // Another category was tapped while only two letters were left.
  search.search('wo', [{ view: '28' }]);
  search.ask();
  await vi.waitFor(() => expect([search.text, search.found.games.length]).toEqual(['wolf', 2]));
});

it('shows what one list has while another one fails, until both are there', async () => {
  const search = new GamesSearch();
  let isDown = true;
  vi.spyOn(CasinoCatalogue, 'search').mockImplementation(async ({ view }) =>
    view && isDown
      ? new Failure(new Error('down'))
      : new Success({ games: [readGame({ id: `${view}` })], count: 1 }),
  );
  search.search('wolf', [{ view: '' }, { view: '28' }]);
  search.ask();
  // The failed answer still puts the other list's game into found before the error is reported.
  await vi.waitFor(() => expect([search.found.status, search.found.games.length]).toEqual(['error', 1]));
  isDown = false;
  search.ask();
  await vi.waitFor(() => expect([search.found.status, search.found.games.length]).toEqual(['loaded', 2]));
});

it('goes on by itself while the catalogue tells only of games that are there already', async () => {
  const games = Array.from({ length: 100 }, (_, i) => readGame({ id: i, name: `Temple ${i}` }));
  vi.spyOn(CasinoCatalogue, 'search').mockImplementation(
    async (_, page) => new Success({ games: games.slice((page - 1) * 24, page * 24), count: 100 }),
  );
  const search = new GamesSearch();
  // Pages 1 and 2 bring only the 48 known games, so the list asks on. Page 3 adds 24, which makes
  // 72, and there it stops.
  search.search('temple', [{}], games.slice(0, 48));
  expect([search.found.status, search.count]).toEqual(['loading', 48]);
  search.ask();
  await vi.waitFor(() => expect(search.found.games).toHaveLength(72));
  expect(search.found.nextStatus).toBe('loaded');
});
