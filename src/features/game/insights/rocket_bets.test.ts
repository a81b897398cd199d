/*
 * Checks how RocketBets shares requests, waits after a failure and merges collections, with faked
 * timers and scripted answers in place of the back-end.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RequestSystem } from '@/core/http/request_system';
import { readGame } from '@/line/game_card_model';
import { GameEdition } from '../settings';
import { RocketBets } from './rocket_bets';

beforeEach(() => {
  vi.useFakeTimers();
  // While this is off, load returns without a request.
  vi.spyOn(GameEdition, 'isRocketBetEnabled', 'get').mockReturnValue(true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('asks once for all matches, and after a failure not before a while', async () => {
  // Taken from the front, one for each request: the first has no data and counts as a failure.
  const answers: unknown[] = [
    { error: 'down' },
    { data: { 7: [{ market_id: 1, selection: 2, text: { en: 'Unbeaten' } }, 'odd'], 8: [], 9: 'odd' } },
  ];
  const get = vi.spyOn(RequestSystem, 'get').mockImplementation(async () => answers.shift() as never);
  const bets = new RocketBets();
  // Both calls get the same promise, and the next one finds it still kept, so there is one
  // request.
  await Promise.all([bets.load('en'), bets.load('en')]);
  await bets.load('en');
  expect(get).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(60_000);
  await bets.load('en');
  await bets.load('en');
  expect(get).toHaveBeenCalledTimes(2);

  expect(bets.of(7, 'en').map(({ text }) => text)).toEqual(['Unbeaten']);
  expect(bets.of(7, 'de')).toEqual([]);
  const isAvailable = (id: number, state: string) =>
    bets.isAvailable(readGame({ id, info: { current_game_state: state } }), 'en');
  // Before the start only readable advice counts: 8 has an empty list, 9 no list, and 10 is
  // unknown.
  expect([7, 8, 9, 10].map((id) => isAvailable(id, 'notstarted'))).toEqual([true, false, false, false]);
  // In play it is enough that the collection knows the match, so 8 counts even without advice.
  expect([8, 10].map((id) => isAvailable(id, 'set1'))).toEqual([true, false]);

  answers.push({ data: { 10: [] } });
  await vi.advanceTimersByTimeAsync(3 * 3_600_000);
  await bets.load('en');
  // The second collection names only 10, yet 8 stays, since new games are merged over the old
  // ones.
  expect([8, 10].map((id) => isAvailable(id, 'set1'))).toEqual([true, true]);
});
