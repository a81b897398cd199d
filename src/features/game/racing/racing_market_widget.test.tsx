// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { Provide, useProvider } from '@/components/use_provider';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { SelectionLine } from '@/features/coupon/shared/selection_line';
import { GameViewProvider } from '../presentation/game_view_provider';
import { RacingMarketWidget } from './racing_market_widget';

// jsdom has no `scrollTo` on elements, so a call from the rendered widget would throw.
Element.prototype.scrollTo = () => {};

/**
 * Reads the game from the provider, so that each pushed change reaches the widget as a new prop.
 * Draws nothing until the game is there.
 */
function Race() {
  const game = useProvider(GameViewProvider, (view) => view.game);
  return game && <RacingMarketWidget game={game} />;
}

it('keeps runners in their places while prices move, until one is withdrawn', () => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel();
  const view = new GameViewProvider(orbel, 7, new CouponProvider(new SelectionLine(orbel)));
  render(
    <Provide type={GameViewProvider} create={() => view}>
      <Race />
    </Provide>,
  );
  const runner = (id: number, price: number) => ({ id, name: `Runner ${id}`, price, original_order: id });
  const event = { 1: runner(1, 2), 2: runner(2, 3), 3: runner(3, 4) };
  const market = { 1: { id: 1, name: 'Winner', type: 'Winner', event } };
  act(() => orbel.feed('SUBS_GAME_7', { game: { 7: { id: 7, sport: { id: 31 }, market } } }));
  // Sends only the changed fields of runners in market 1. The faked clock then moves on 100 ms
  // inside `act`, so that updates waiting for a timer are drawn before the next check.
  const news = (changes: object) =>
    act(() => {
      orbel.push('SUBS_GAME_7', { game: { 7: { market: { 1: { event: changes } } } } });
      vi.advanceTimersByTime(100);
    });
  const runners = () =>
    screen.getAllByRole('article').map(({ textContent }) => /Runner \d/.exec(textContent ?? '')?.[0]);

  // Runner 3 falls from 4 to 1.5 and now has the lowest price, but Runner 1 keeps the top place.
  news({ 3: { price: 1.5 } });
  expect(runners()[0]).toBe('Runner 1');
  // The withdrawal makes Runner 2 unlike its former self, so the new order is taken: Runner 3 at
  // 1.5 before Runner 1 at 2.
  news({ 2: { nonrunner: 1 } });
  expect(runners()[0]).toBe('Runner 3');

  // Other markets stay open.
  act(() => {
    // Null removes an entry: the winner market stays without runners while a second market
    // arrives.
    const place = { id: 2, name: 'Place', event: { 4: runner(4, 2) } };
    orbel.push('SUBS_GAME_7', {
      game: { 7: { market: { 1: { event: { 1: null, 2: null, 3: null } }, 2: place } } },
    });
    vi.advanceTimersByTime(100);
  });
  fireEvent.click(screen.getByRole('tab', { name: 'Place' }));
  expect(runners()).toEqual(['Runner 4']);
  act(() => {
    orbel.push('SUBS_GAME_7', { game: { 7: { market: { 1: null, 2: null } } } });
    vi.advanceTimersByTime(100);
  });
  // With no market left there are no tabs, but the race had runners before, so the text speaks of
  // suspended bets and not of an empty race.
  expect(screen.getByText('GAME_VIEW.BETS_SUSPENDED_TITLE')).toBeTruthy();
});
