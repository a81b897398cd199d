import { expect, it, vi } from 'vitest';
import { Success } from '@/core/http/api_result';
import { CasinoCatalogue } from './catalogue';
import { readGame } from './game_model';
import { GamesSearch } from './games_search';

it('finds all that the catalogue has, page after page, and tells how many from the first on', async () => {
  // 30 slots and 2 live tables.
  const ask = vi.spyOn(CasinoCatalogue, 'search').mockImplementation(async ({ view }, page) => {
    const count = view ? 2 : 30;
    const left = Math.max(0, Math.min(24, count - (page - 1) * 24));
    const games = Array.from({ length: left }, (_, i) => readGame({ id: `${view} ${page} ${i}` }));
    return new Success({ games, count });
  });
  const search = new GamesSearch();
  search.search('wolf ', [{ view: '' }, { view: '28' }]);
  await search.ask();
  expect([search.games.length, search.count]).toEqual([26, 32]);
  expect(ask.mock.calls[0]?.[0].name).toBe('wolf');
  search.more();
  search.more();
  await vi.waitFor(() => expect(search.games).toHaveLength(32));
  search.search('wolf', [{ view: '' }, { view: '28' }]);
  expect([search.status, search.games.length]).toEqual(['loaded', 32]);
  // The live tables had one page only.
  expect(ask).toHaveBeenCalledTimes(3);
  search.more();
  expect(ask).toHaveBeenCalledTimes(3);
});
