// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { Provide } from '@/components/use_provider';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { SelectionLine } from '@/features/coupon/shared/selection_line';
import { readGame } from '@/line/game_card_model';
import { FOOTBALL } from '@/values/sport_ids';
import { BroadcastProvider } from '../../broadcast/broadcast_provider';
import { GameViewProvider, NO_CHOICE } from '../game_view_provider';
import { GameStatistics } from './game_statistics';

// Follows the chosen tab through two answers about streams, the first without one for this game
// and the second with one. The choice has to survive although its position in the row changes.
it('stays with what the player looks at when a stream begins later', () => {
  Element.prototype.scrollTo = () => {};
  const orbel = new ScriptedOrbel();
  locator.register(BroadcastProvider, () => new BroadcastProvider(orbel), 'client');
  const create = () =>
    new GameViewProvider(orbel, 7, new CouponProvider(new SelectionLine(orbel)), {
      ...NO_CHOICE,
      isCentreOpen: true,
    });
  const game = readGame({ id: 7, sport_id: FOOTBALL, is_live: 1, info: { current_game_state: 'set1' } });
  render(
    <Provide type={GameViewProvider} create={create}>
      <GameStatistics game={game} isGone={false} />
    </Provide>,
  );
  // An empty list of ids still makes an answer: streams are then known, and there are none.
  const streams = (ids: readonly number[]) => ({
    stream_configs: Object.fromEntries(ids.map((id) => [id, [{ provider_id: 7, video_id: 'v' }]])),
  });
  const tabs = () => screen.getAllByRole('tab').map((tab) => tab.getAttribute('aria-selected'));
  act(() => orbel.feed('GET_PARTNER_STREAMS_CONFIG', streams([])));
  // Football gives three tabs here: comparison, table and events. The first is chosen as soon as
  // the streams are known.
  expect(tabs()).toEqual(['true', 'false', 'false']);
  act(() => orbel.push('GET_PARTNER_STREAMS_CONFIG', streams([7])));
  // The stream goes in front, so comparison moves from index 0 to 1 and stays selected.
  expect(tabs()).toEqual(['false', 'true', 'false', 'false']);
});
