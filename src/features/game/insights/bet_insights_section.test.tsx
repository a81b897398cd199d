// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { Provide, useProvider } from '@/components/use_provider';
import { PartnerConfig } from '@/core/config/partner_config';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { SelectionLine } from '@/features/coupon/shared/selection_line';
import { GameViewProvider } from '../presentation/game_view_provider';
import { BetInsightsSection } from './bet_insights_section';

/**
 * Draws nothing until the view has a game, which the test feeds in after the first render.
 */
function Match() {
  const game = useProvider(GameViewProvider, (view) => view.game);
  return game && <BetInsightsSection game={game} />;
}

it('offers no price beside the bet builder, where a tap would be a bet of its own', () => {
  vi.useFakeTimers();
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  const orbel = new ScriptedOrbel();
  const view = new GameViewProvider(orbel, 7, new CouponProvider(new SelectionLine(orbel)));
  // Set directly, with no notice to listeners, as nothing is drawn yet. Market 1 and selection 11
  // are the ones fed below, so the insight finds its price.
  view.insights.insights = [{ marketId: 1, selection: 11, text: 'Five wins in a row', marketName: 'Winner' }];
  render(
    <Provide type={GameViewProvider} create={() => view}>
      <Match />
    </Provide>,
  );
  const market = { 1: { id: 1, available_for_betbuilder: true, event: { 11: { id: 11, price: 2 } } } };
  act(() => orbel.feed('SUBS_GAME_7', { game: { 7: { id: 7, sport: { id: 1 }, market } } }));
  // A hidden price is still in the document, so the test can't look for a missing element. It
  // looks for an inert ancestor instead: `closest` gives null when there is none, and the price
  // can be tapped.
  const isOffered = () => screen.getByText('2.00').closest('[inert]') === null;
  expect(isOffered()).toBe(true);
  // `void` keeps the result of `setEnabled` from `act`, which would take a returned promise for an
  // asynchronous step to be awaited.
  act(() => void view.betBuilder.setEnabled(true));
  expect(isOffered()).toBe(false);
});
