/*
 * Feeds a `LineHelper` whole answers and then partial updates, and checks the games it reads from
 * them. Much of it is about identity: what an update or a new answer leaves alone must remain the
 * same object, so that views can skip it. Updates can wait for the next step, so most tests call
 * `step` before they look. Each test starts with games 7 and 8 of one sport already in the line.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { LineHelper } from './line_helper';

/**
 * Selection 9 keeps its price in the updates below. Integer keys run in ascending order, so it
 * comes before 70 or 80 and is `events[0]`.
 */
const game = (id: number, price: number, rest: JsonMap = {}) => ({
  id,
  team1_name: `Home ${id}`,
  market: { 1: { id: 1, event: { [id * 10]: { id: id * 10, price }, 9: { id: 9, price: 5 } } } },
  ...rest,
});
const sport = (games: JsonMap, rest: JsonMap = {}) => ({
  sport: { 1: { id: 1, name: 'Football', ...rest, game: games } },
});
/**
 * An update holds just the path to what changed; everything it leaves out stays as it was.
 */
const price = (id: number, value: number) => ({ market: { 1: { event: { [id * 10]: { price: value } } } } });

let line: LineHelper;
const event = (id: number) => line.game(id)?.market[0]?.events.find((event) => event.id === id * 10);
const ids = () => line.games.map(({ id }) => id);
/**
 * Fake time must move on by this much before updates that were held back are told.
 */
const step = () => vi.advanceTimersByTime(100);

beforeEach(() => {
  vi.useFakeTimers();
  line = new LineHelper();
  line.setFlatLine(sport({ 7: game(7, 1.5), 8: game(8, 3) }));
});
afterEach(() => vi.useRealTimers());

it('gives another identity only to what an update changes, and tells at once, then once a step', () => {
  const heard = vi.fn();
  line.addListener(heard);
  const { games } = line;
  const [touched, untouched] = [line.game(7), line.game(8)];
  line.updateFlatLine(sport({ 7: price(7, 1.6) }));
  // No time has passed yet: the first update after a quiet spell shows at once.
  expect(event(7)?.price).toBe(1.6);
  line.updateFlatLine(sport({ 7: price(7, 1.7) }));
  line.updateFlatLine(sport({ 7: price(7, 1.8) }));
  expect(heard).toHaveBeenCalledOnce();
  step();
  expect(heard).toHaveBeenCalledTimes(2);
  // The prices 1.7 and 1.8 came within one step, so listeners hear of them together and see the
  // last. Status 1 marks a rise, -1 a fall, 0 no movement.
  expect(event(7)).toMatchObject({ price: 1.8, status: 1 });
  expect(line.game(7)?.market[0]?.events[0]).toBe(touched?.market[0]?.events[0]);
  expect(line.game(8)).toBe(untouched);
  expect(line.games).toBe(games);
});

it('reads again only the markets that an update touches, and those whose marks fade', () => {
  const market = (id: number, order = id) => ({ id, order, event: { [id]: { id, price: 2 } } });
  line.setFlatLine(sport({ 7: game(7, 2, { market: { 1: market(1), 2: market(2), 3: market(3) } }) }));
  const shown = () => line.game(7)?.market ?? [];
  const before = shown();
  // Null takes market 1 away, market 2 gets a price, and the text belongs to the game itself.
  // Market 3 must come through all this as the same object.
  line.updateFlatLine(
    sport({ 7: { text_info: 'Rain', market: { 2: { event: { 2: { price: 3 } } }, 1: null } } }),
  );
  step();
  const after = shown();
  expect(after.map(({ id, events }) => [id, events[0]?.price, events[0]?.status])).toEqual([
    [2, 3, 1],
    [3, 2, 0],
  ]);
  expect(after[1]).toBe(before[2]);
  // The mark on game 7 has to fade although the next update is about game 8 only.
  vi.advanceTimersByTime(5_000);
  line.updateFlatLine(sport({ 8: null }));
  step();
  expect(shown()[0]?.events[0]?.status).toBe(0);
  // This name is part of the context each market is read with, so both markets must be read again
  // although the update names neither.
  line.updateFlatLine(sport({ 7: { team1_reg_name: 'ES' } }));
  step();
  expect(shown().map(({ events }) => events[0]?.team1RegName)).toEqual(['ES', 'ES']);
});

it('shows a movement for a moment, and then until the next price that somebody sees change', () => {
  line.updateFlatLine(sport({ 7: price(7, 1.2) }));
  step();
  line.updateFlatLine(sport({ 8: price(8, 4) }));
  step();
  expect([event(7)?.status, event(8)?.status]).toEqual([-1, 1]);
  vi.advanceTimersByTime(1_400);
  // A new game is no price change, so both marks stay, though game 7 moved 1.6 s ago.
  line.updateFlatLine(sport({ 9: game(9, 2) }));
  step();
  expect([event(7)?.status, event(8)?.status]).toEqual([-1, 1]);
  // This is a price change, so the old mark of game 7 goes; game 8 has just moved again and keeps
  // one.
  line.updateFlatLine(sport({ 8: price(8, 5) }));
  step();
  expect([event(7)?.status, event(8)?.status]).toEqual([0, 1]);
});

it('keeps its order while games come, go and move', () => {
  line.updateFlatLine(sport({ 7: null, 6: game(6, 2), 9: game(9, 2, { start_ts: -1 }) }));
  step();
  // Game 9 starts at -1 and leads; 6 and 8 both start at 0, so their ids decide.
  expect(ids()).toEqual([9, 6, 8]);
  line.updateFlatLine(sport({ 6: { start_ts: 50 } }));
  step();
  expect(ids()).toEqual([9, 8, 6]);
  expect(line.game(7)).toBeUndefined();
});

// Both directions are needed: keys run in ascending order, so from 20 to 10 the arrival is met
// before the removal, and from 10 to 20 after it.
it.each([
  [20, 10],
  [10, 20],
])('follows a game that moves from competition %i to %i', (from, to) => {
  const place = (id: number, games: JsonMap) => ({ [id]: { id, game: games } });
  line.setFlatLine({ competition: { ...place(from, { 7: game(7, 2) }), ...place(to, { 8: game(8, 2) }) } });
  line.updateFlatLine({ competition: { ...place(from, { 7: null }), ...place(to, { 7: game(7, 2) }) } });
  step();
  expect(line.game(7)?.competitionId).toBe(to);
  // Its removal from there comes once more, or late.
  line.updateFlatLine({ competition: place(from, { 7: null }) });
  step();
  expect(ids()).toContain(7);
});

it('locks every price until a whole answer is here', () => {
  line.lock();
  expect([line.game(7)?.isBlocked, line.game(8)?.isBlocked]).toEqual([true, true]);
  // Only a whole answer brings prices that can be relied on again, and with it the lock ends.
  line.setFlatLine(sport({ 7: game(7, 1.5) }));
  expect(line.game(7)?.isBlocked).toBe(false);
});

it('carries a change of a level to every game below it', () => {
  expect(line.game(8)?.sportName).toBe('Football');
  // Each game carries its own copy of the sport's name, so a change that mentions no game still
  // has to renew them all.
  line.updateFlatLine({ sport: { 1: { name: 'Soccer' } } });
  step();
  expect(line.games.map(({ sportName }) => sportName)).toEqual(['Soccer', 'Soccer']);
  expect(line.game(8)?.sportName).toBe('Soccer');
});

it('forgets games whose sport goes in the same step as their last change', () => {
  line.updateFlatLine(sport({ 7: price(7, 9) }));
  // The price change just before must not bring game 7 back once its sport has gone.
  line.updateFlatLine({ sport: { 1: null, 2: { id: 2, game: { 5: game(5, 2) } } } });
  step();
  expect(ids()).toEqual([5]);
  expect(line.sports.map(({ id }) => id)).toEqual([2]);
});

it('keeps what a new answer says again, and drops what belongs to the old one', () => {
  const { games } = line;
  const [first, second] = [line.game(7), line.game(8)];
  // The price 9 belongs to the old answer, so after the step the 2 of the new answer must stand.
  line.updateFlatLine(sport({ 7: price(7, 9) }));
  line.setFlatLine(sport({ 7: game(7, 2), 8: game(8, 3) }));
  step();
  expect(event(7)?.price).toBe(2);
  expect(line.game(7)).not.toBe(first);
  // Game 8 is said again word for word and keeps its object, and so does the list, since no game
  // changed its place.
  expect(line.game(8)).toBe(second);
  expect(line.games).toBe(games);
});

it('reads games under regions and competitions, and without any level', () => {
  const competition = { id: 4, name: 'Cup', order: 2, game: { 7: game(7, 2) } };
  line.setFlatLine({
    sport: { 1: { id: 1, region: { 3: { id: 3, alias: 'spain', competition: { 4: competition } } } } },
  });
  expect(line.games).toMatchObject([{ id: 7, sportId: 1, regionAlias: 'spain', leagueName: 'Cup' }]);
  // With no levels above it, the game names its sport and competition itself.
  line.setFlatLine({ game: { 7: game(7, 2, { competition: { id: 4, name: 'Cup' }, sport: { id: 3 } }) } });
  expect(line.game(7)).toMatchObject({ sportId: 3, competitionId: 4, leagueName: 'Cup' });
});

it('skips what is no game, and keeps the rest', () => {
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // A string is no map and game 6 has no id; each costs one warning and leaves game 7 readable.
  line.setFlatLine(sport({ 5: 'game', 6: { market: {} }, 7: game(7, 2) }));
  expect(ids()).toEqual([7]);
  expect(log).toHaveBeenCalledTimes(2);
});

it('takes the score of cricket from its innings, of any other sport from its info', () => {
  const stats = { score_set1: { team1_value: 120, team2_value: 45 }, score_set2: { team2_value: 98 } };
  const info = { score1: '1', score2: '0' };
  const scores = (id: number, now: object = stats) => {
    line.setFlatLine({ sport: { [id]: { id, game: { 7: game(7, 2, { stats: now, info }) } } } });
    return [line.game(7)?.score1, line.game(7)?.score2];
  };
  expect(scores(19)).toEqual(['120', '98']);
  // The 45 beside the home side's 120 does not count as the away score, which stays 0 until the
  // second innings gives 98.
  expect(scores(19, { score_set1: stats.score_set1 })).toEqual(['120', '0']);
  // With 0 for the home side, the 149 of the first innings does count for the away side, and the
  // home score comes from the second.
  const awayFirst = { score_set1: { team1_value: 0, team2_value: 149 } };
  expect(scores(19, awayFirst)).toEqual(['0', '149']);
  expect(scores(19, { ...awayFirst, score_set2: { team1_value: 130 } })).toEqual(['130', '149']);
  expect(scores(1)).toEqual(['1', '0']);
});
