import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { LineHelper } from './line_helper';

const game = (id: number, price: number, rest: JsonMap = {}) => ({
  id,
  team1_name: `Home ${id}`,
  market: { 1: { id: 1, event: { [id * 10]: { id: id * 10, price } } } },
  ...rest,
});
const sport = (games: JsonMap, rest: JsonMap = {}) => ({
  sport: { 1: { id: 1, name: 'Football', ...rest, game: games } },
});
const price = (id: number, value: number) => ({ market: { 1: { event: { [id * 10]: { price: value } } } } });

let line: LineHelper;
const event = (id: number) => line.game(id)?.market[0]?.events[0];
const step = () => vi.advanceTimersByTime(100);

beforeEach(() => {
  vi.useFakeTimers();
  line = new LineHelper();
  line.setFlatLine(sport({ 7: game(7, 1.5), 8: game(8, 3) }));
});
afterEach(() => vi.useRealTimers());

it('reads anew only what an update touches, and tells once a step', () => {
  const heard = vi.fn();
  line.addListener(heard);
  const { games } = line;
  const untouched = line.game(8);
  line.updateFlatLine(sport({ 7: price(7, 1.6) }));
  line.updateFlatLine(sport({ 7: price(7, 1.8) }));
  step();
  expect(heard).toHaveBeenCalledOnce();
  expect(event(7)).toMatchObject({ price: 1.8, status: 1 });
  expect(line.game(8)).toBe(untouched);
  expect(line.games).toBe(games);
});

it('shows a movement for a moment, and then until the next change', () => {
  line.updateFlatLine(sport({ 7: price(7, 1.2) }));
  step();
  line.updateFlatLine(sport({ 8: price(8, 4) }));
  step();
  expect([event(7)?.status, event(8)?.status]).toEqual([-1, 1]);
  vi.advanceTimersByTime(1_400);
  line.updateFlatLine(sport({ 8: price(8, 5) }));
  step();
  expect([event(7)?.status, event(8)?.status]).toEqual([0, 1]);
});

it('follows games that come, go and kick off', () => {
  line.updateFlatLine(sport({ 7: null, 6: game(6, 2) }));
  step();
  expect(line.games.map(({ id }) => id)).toEqual([6, 8]);
  const { games } = line;
  line.updateFlatLine(sport({ 8: { type: 1 } }));
  step();
  expect(line.games).not.toBe(games);
  expect(line.games.map(({ type }) => type)).toEqual([0, 1]);
});

it('carries a change of a level to every game below it', () => {
  line.updateFlatLine({ sport: { 1: { name: 'Soccer' } } });
  step();
  expect(line.games.map(({ sportName }) => sportName)).toEqual(['Soccer', 'Soccer']);
});

it('drops what belongs to an older line', () => {
  line.updateFlatLine(sport({ 7: price(7, 9) }));
  line.setFlatLine(sport({ 5: game(5, 2) }));
  step();
  expect(line.games.map(({ id }) => id)).toEqual([5]);
});

it('takes the score of cricket from its innings, of any other sport from its info', () => {
  const stats = { score_set1: { team1_value: 120 }, score_set2: { team2_value: 98 } };
  const info = { score1: '1', score2: '0' };
  const scores = (id: number) => {
    line.setFlatLine({ sport: { [id]: { id, game: { 7: game(7, 2, { stats, info }) } } } });
    return [line.games[0]?.score1, line.games[0]?.score2];
  };
  expect(scores(19)).toEqual(['120', '98']);
  expect(scores(1)).toEqual(['1', '0']);
});
