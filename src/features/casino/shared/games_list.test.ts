/*
 * Drives a `GamesList` through a fake `fetchPage` whose answers are held back until a test gives
 * them. So each test decides in which order pages arrive, succeed or fail, and then looks at the
 * list's state and at how many pages were asked for, and which.
 */
import { expect, it, vi } from 'vitest';
import { type ApiResult, Failure, Success } from '@/core/http/api_result';
import { LanguageSystem } from '@/core/language/language_system';
import type { FoundGames } from './catalogue';
import { readGame } from './game_model';
import { GamesList } from './games_list';

/** `count`: of all pages. */
const page = (from: number, length: number, count = length) => ({
  games: Array.from({ length }, (_, i) => readGame({ id: from + i, name: `Game ${from + i}` })),
  count,
});

/** Each page is answered by hand. */
function newList() {
  // Holds one resolver per request in the order of the calls: `answer(1, …)` settles the second
  // request, even before the first.
  const answers: ((result: ApiResult<FoundGames>) => void)[] = [];
  const fetchPage = vi.fn(() => new Promise<ApiResult<FoundGames>>((answer) => answers.push(answer)));
  const answer = async (i: number, result: ApiResult<FoundGames>) => {
    answers[i]?.(result);
    // Gives the list's own steps after the promise their turn before anything is expected.
    await Promise.resolve();
    await Promise.resolve();
  };
  return { list: new GamesList(fetchPage), fetchPage, answer };
}

it('adds page to page, and ends with a short one', async () => {
  const { list, fetchPage, answer } = newList();
  list.show({ category: '5' });
  // Neither the same query again nor `more` starts a second request while the first page is on its
  // way.
  list.show({ category: '5' });
  list.more();
  expect(fetchPage).toHaveBeenCalledTimes(1);
  await answer(0, new Success(page(1, 24)));
  // A full page isn't taken for the last, even though its count of 24 is reached.
  expect(list).toMatchObject({ status: 'loaded', isWhole: false });

  list.more();
  list.more();
  expect(fetchPage).toHaveBeenCalledTimes(2);
  expect(fetchPage).toHaveBeenLastCalledWith({ category: '5' }, 2, expect.anything());
  // The last game of the first page has moved on to the second.
  await answer(1, new Success(page(24, 10)));
  // The second page brings games 24 to 33. Game 24 is here already and is kept once, which makes
  // 33 games, not 34.
  expect(list.games.map(({ id }) => Number(id))).toEqual(page(1, 33).games.map(({ id }) => Number(id)));
  expect(list.isWhole).toBe(true);
  list.more();
  expect(fetchPage).toHaveBeenCalledTimes(2);
});

it('goes on after a short page, and at once after an empty one, as long as the catalogue has more games', async () => {
  const { list, answer } = newList();
  list.show({});
  // A count of 72 means three pages of 24. With nothing to show from the first, the list asks for
  // the second by itself and stays `loading`.
  await answer(0, new Success(page(1, 0, 72)));
  expect(list.status).toBe('loading');
  // 23 games are a short page, but 72 is more than the 48 places of two pages, so the list goes
  // on.
  await answer(1, new Success(page(25, 23, 72)));
  expect(list).toMatchObject({ status: 'loaded', isWhole: false });
  list.more();
  await answer(2, new Success(page(49, 23, 72)));
  // Three pages cover all 72, so the list is whole with the 0 + 23 + 23 games it got.
  expect([list.isWhole, list.games.length]).toEqual([true, 46]);
});

it('shows what was asked for last, whatever is answered last', async () => {
  const { list, answer } = newList();
  list.show({ providers: ['A'] });
  list.show({ providers: ['B'] });
  await answer(1, new Success(page(50, 3)));
  // The late answer belongs to provider A, which is no longer asked for, and must not replace B's
  // games.
  await answer(0, new Success(page(1, 24)));
  expect(list.games.map(({ id }) => id)).toEqual(['50', '51', '52']);
});

it('tells a failed page from an empty one, and asks for it again', async () => {
  const { list, fetchPage, answer } = newList();
  list.show({});
  await answer(0, new Failure(new Error('offline')));
  expect(list).toMatchObject({ status: 'error', games: [] });
  // After a failure the same query does start a new request, unlike after a success.
  list.show({});
  await answer(1, new Success(page(1, 24)));
  list.more();
  await answer(2, new Failure(new Error('offline')));
  // A later page that fails shows only in `nextStatus`: the games already here stay `loaded`.
  expect(list).toMatchObject({ status: 'loaded', nextStatus: 'error', isWhole: false });
  // Asks for page 2 again, not for the whole list.
  list.retry();
  expect(fetchPage).toHaveBeenLastCalledWith({}, 2, expect.anything());
});

it('asks for its games anew in another language and after some hours, and only once', async () => {
  const { list, fetchPage, answer } = newList();
  list.show({ category: '5' });
  await answer(0, new Success(page(1, 24)));
  // Nothing has failed or grown old, so `retry` asks for nothing.
  list.retry();
  expect(fetchPage).toHaveBeenCalledTimes(1);
  vi.spyOn(LanguageSystem, 'getLangCode').mockReturnValue('ger');
  list.retry();
  expect(fetchPage).toHaveBeenCalledTimes(2);
  // In another language the list starts over from page 1 with the same query.
  expect(fetchPage).toHaveBeenLastCalledWith({ category: '5' }, 1, expect.anything());
  list.show({ category: '5' });
  expect(fetchPage).toHaveBeenCalledTimes(2);
  await answer(1, new Success(page(1, 24)));
  // Sets the clock five hours on, which makes the loaded games too old.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 5 * 3_600_000);
  list.show({ category: '5' });
  // The `show` before it has already sent the request, so this adds none.
  list.retry();
  expect(fetchPage).toHaveBeenCalledTimes(3);
});
