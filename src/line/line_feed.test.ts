/*
 * Drives a `LineFeed` against a scripted hub under fake timers. The tests change the request, let
 * views come and go, put the client out of sight and fail answers, then look at status, game ids
 * and `isBlocked`, and at what the hub still holds or was asked. `isClientInSight` is shared by
 * all feeds, so a test that turns it off has to turn it on again.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { isClientInSight, LineFeed } from './line_feed';

const request = (rid: string) => ({ command: 'get', params: {}, rid });
/**
 * No game has a start time, so lists fall back to the order of their ids.
 */
const games = (...ids: number[]) => ({
  sport: { 1: { id: 1, game: Object.fromEntries(ids.map((id) => [id, { id }])) } },
});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('keeps a part in sight until the next is here, with its prices locked when that takes long', () => {
  const orbel = new ScriptedOrbel();
  const feed = new LineFeed(orbel);
  const shown = () => [feed.status, ...feed.games.map(({ id }) => id)];
  feed.change(request('MONDAY'));
  expect(shown()).toEqual(['loading']);
  orbel.feed('MONDAY', games(1));

  feed.change(request('TUESDAY'));
  expect([...shown(), feed.isChanging, feed.game(1)?.isBlocked]).toEqual(['loaded', 1, true, false]);
  vi.advanceTimersByTime(600);
  // The second change must not start the wait again: 600 ms and the 400 ms below make up the one
  // second after which old prices lock. Monday's game stays throughout, as the answer for Tuesday
  // comes after its subscription was disposed of.
  feed.change(request('WEDNESDAY'));
  orbel.feed('TUESDAY', games(2));
  vi.advanceTimersByTime(400);
  expect([...shown(), feed.game(1)?.isBlocked]).toEqual(['loaded', 1, true]);
  orbel.feed('WEDNESDAY', games(1, 3));
  expect([...shown(), feed.isChanging, feed.game(1)?.isBlocked]).toEqual(['loaded', 1, 3, false, false]);

  // The games of the last request are no answer to this one.
  feed.change(request('THURSDAY'));
  // An error during a change empties the list, because the games in sight belong to the request
  // before.
  orbel.answer('THURSDAY', {}, 3);
  expect([...shown(), feed.isChanging]).toEqual(['error', false]);

  // An empty answer to the last request is no answer to this one, either.
  feed.change(request('FRIDAY'));
  orbel.feed('FRIDAY', {});
  // Friday's answer was loaded but empty, so `change` acts like `open` and the status goes back to
  // loading.
  feed.change(request('SATURDAY'));
  expect(shown()).toEqual(['loading']);
  feed.dispose();
  expect([...orbel.held.values()]).toEqual([]);
});

it('rests a minute after the last view has gone, and has the prices told anew when one is back', () => {
  const orbel = new ScriptedOrbel();
  const feed = new LineFeed(orbel);
  const shown = () => [feed.status, ...feed.games.map(({ id }) => id), feed.game(1)?.isBlocked];
  feed.open(request('LIVE'));
  orbel.feed('LIVE', games(1));
  let leave = feed.use();
  leave();
  vi.advanceTimersByTime(59_000);
  // A view that returns after 59 s stops the timer, so the feed is still held 60 s later.
  leave = feed.use();
  vi.advanceTimersByTime(60_000);
  expect([orbel.held.size, ...shown()]).toEqual([1, 'loaded', 1, false]);
  leave();
  vi.advanceTimersByTime(60_000);
  orbel.reconnect();
  // A feed at rest has no subscription, so neither the reconnect nor `retry` asks anything; the
  // count of requests stays at 1.
  feed.retry();
  expect([orbel.held.size, orbel.asked('LIVE').length, ...shown()]).toEqual([0, 1, 'loaded', 1, true]);
  feed.use();
  orbel.feed('LIVE', games(1, 2));
  expect([orbel.held.size, ...shown()]).toEqual([1, 'loaded', 1, 2, false]);
  feed.dispose();
});

it('rests while the whole client is out of sight, and stays at rest after that where nobody looks', () => {
  const orbel = new ScriptedOrbel();
  const [seen, left, late] = [new LineFeed(orbel), new LineFeed(orbel), new LineFeed(orbel)];
  seen.open(request('SEEN'));
  left.open(request('LEFT'));
  late.open(request('LATE'));
  for (const rid of ['SEEN', 'LEFT', 'LATE']) orbel.feed(rid, games(1));
  seen.use();
  left.use()();
  isClientInSight.value = false;
  // A view that opens while the client is out of sight starts the minute of rest as well.
  const leave = late.use();
  vi.advanceTimersByTime(59_000);
  expect(orbel.held.size).toBe(3);
  vi.advanceTimersByTime(1_000);
  expect([orbel.held.size, seen.game(1)?.isBlocked]).toEqual([0, true]);
  leave();
  isClientInSight.value = true;
  // Only `seen` still has a view listening, so it alone asks a second time.
  expect([orbel.asked('SEEN').length, orbel.asked('LEFT').length]).toEqual([2, 1]);
  orbel.feed('SEEN', games(1));
  isClientInSight.value = false;
  // Back in sight before the minute is over, the timer is cleared and nothing has to be asked
  // again.
  isClientInSight.value = true;
  vi.advanceTimersByTime(60_000);
  expect([orbel.held.size, seen.game(1)?.isBlocked]).toEqual([1, false]);
  for (const feed of [seen, left, late]) feed.dispose();
});

it('is empty when all of it has gone meanwhile, and keeps what it had after an error', () => {
  const orbel = new ScriptedOrbel();
  const feed = new LineFeed(orbel);
  const heard = vi.fn();
  feed.open(request('MATCH'));
  orbel.feed('MATCH', games(1));
  orbel.reconnect();
  orbel.answer('MATCH', {}, 3);
  expect([feed.status, feed.games.length, feed.game(1)?.isBlocked]).toEqual(['loaded', 1, true]);

  orbel.reconnect();
  feed.addListener(heard);
  // An answer without an error, but with nothing to follow.
  orbel.answer('MATCH', { data: {} });
  expect([feed.status, feed.games.length, heard.mock.calls.length]).toEqual(['loaded', 0, 1]);
  const asked = orbel.sent.length;
  vi.advanceTimersByTime(60_000);
  expect(orbel.sent).toHaveLength(asked);
  feed.dispose();
});
