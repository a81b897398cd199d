import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { LineHelper } from '@/line/line_helper';
import { GameViewProvider } from './game_view_provider';

let orbel: ScriptedOrbel;
let view: GameViewProvider;
const rid = 'SUBS_GAME_7';
const step = () => vi.advanceTimersByTime(100);
const market = (id: number, group: string) => ({
  id,
  order: id,
  name: `Market ${id}`,
  group_id: id,
  group_name: group,
  group_order: id,
  event: { [id]: { id, price: 2 } },
});
const game = { id: 7, team1_name: 'Lions', market: { 1: market(1, 'Goals') } };

beforeEach(() => {
  vi.useFakeTimers();
  orbel = new ScriptedOrbel();
});
afterEach(() => {
  view.dispose();
  vi.useRealTimers();
});

it('opens with what a list knows, and goes on with its own answer', () => {
  const list = new LineHelper();
  list.setFlatLine({ game: { 7: game } });
  view = new GameViewProvider(orbel, 7);
  expect([view.status, view.game?.team1Name, view.isWhole]).toEqual(['loaded', 'Lions', false]);
  list.dispose();

  orbel.feed(rid, { game: { 7: { ...game, team1_name: 'Bears' } } });
  expect([view.game?.team1Name, view.isWhole]).toEqual(['Bears', true]);
  const { tabs } = view;
  orbel.push(rid, { game: { 7: { market: { 1: { event: { 1: { price: 3 } } } } } } });
  step();
  expect(view.game?.market[0]?.events[0]?.price).toBe(3);
  // The bar with the tabs isn't drawn anew for a price.
  expect(view.tabs).toBe(tabs);
  orbel.push(rid, { game: { 7: { market: { 2: market(2, 'Cards') } } } });
  step();
  expect(view.tabs.map(({ name }) => name)).toEqual(['ALL_MARKETS', 'Goals', 'Cards']);
});

it('says when the game has left the line, and keeps how it stood', () => {
  view = new GameViewProvider(orbel, 7);
  expect(view.status).toBe('loading');
  orbel.feed(rid, { game: { 7: game } });
  orbel.push(rid, { game: { 7: null } });
  step();
  expect([view.status, view.game?.team1Name]).toEqual(['gameNotFound', 'Lions']);
});

it('tells a game that does not exist from an answer that failed, which can be asked for again', () => {
  view = new GameViewProvider(orbel, 7);
  orbel.feed(rid, { game: {} });
  expect(view.status).toBe('gameNotFound');
  view.dispose();
  view = new GameViewProvider(orbel, 7);
  orbel.answer(rid, {}, 3);
  expect(view.status).toBe('error');
  view.retry();
  expect(view.status).toBe('loading');
  orbel.feed(rid, { game: { 7: game } });
  expect(view.status).toBe('loaded');
});
