// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { TabStore } from '@/core/storage/tab_store';
import { MainNavigator } from '@/navigation/main_navigator';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import { SLIP_KEY } from '../shared/slip_front';

beforeEach(() => {
  vi.useFakeTimers();
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
});
afterEach(() => {
  endPlayer();
  TabStore.delete(SLIP_KEY);
  PartnerConfig.setFromMap({});
  vi.useRealTimers();
});

it('asks until it knows what the legs of a game are worth together, and again in each session', async () => {
  const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
  const orbel = new ScriptedOrbel();
  const coupon = new CouponProvider(new SelectionLine(orbel));
  const tap = async (id: number) => {
    coupon.onOddTap({ eventId: id, gameId: 9, marketId: id, price: 2, isBetBuilderEvent: true });
    const event = { [id]: { id, name: `W${id}`, price: 2, type_id: id } };
    const game = { id: 9, market: { [id]: { id, event } } };
    orbel.feed(String(id), { sport: { 1: { id: 1, game: { 9: game } } } });
    await vi.advanceTimersByTimeAsync(500);
  };
  await tap(1);
  await tap(2);
  const legs = () => coupon.selectedEvents.map((leg) => [leg.isPriceOpen, leg.betBuilderCombinedCoefficient]);
  const asked = () => orbel.asked('get_bet_builder_odds').length;
  expect([asked(), legs()]).toEqual([1, Array(2).fill([true, null])]);
  // The answer is lost.
  await vi.advanceTimersByTimeAsync(21_000);
  expect(legs()).toEqual(Array(2).fill([true, null]));
  await vi.advanceTimersByTimeAsync(2_000);
  expect(asked()).toBe(2);
  orbel.answer('get_bet_builder_odds', { details: { TotalOdd: 3.72 } });
  await vi.advanceTimersByTimeAsync(0);
  expect(legs()).toEqual(Array(2).fill([false, 3.72]));
  orbel.reconnect();
  expect(asked()).toBe(3);
  const lacksOdds = () => coupon.selectedEvents.map((leg) => leg.lacksOdds);
  expect(lacksOdds()).toEqual([false, false]);
  // The back-end has refused. At the product of their odds the legs would pay less than the slip says.
  orbel.answer('get_bet_builder_odds', {}, 3);
  await vi.advanceTimersByTimeAsync(0);
  expect([legs(), lacksOdds()]).toEqual([Array(2).fill([true, null]), [true, true]]);
  await vi.advanceTimersByTimeAsync(2_000);
  expect(asked()).toBe(4);
  // A leg that was rejected beside another may go with the rest once that other one is off the slip.
  await tap(3);
  orbel.answer('get_bet_builder_odds', { details: { TotalOdd: 3.72, RejectedIds: [3] } });
  await vi.advanceTimersByTimeAsync(500);
  expect(coupon.selectedEvents.map((leg) => leg.betBuilderRejected)).toEqual([false, false, true]);
  expect(toast).toHaveBeenCalledOnce();
  coupon.remove(...coupon.selectedEvents.slice(0, 1));
  await vi.advanceTimersByTimeAsync(500);
  const { selections } = orbel.asked('get_bet_builder_odds').at(-1)?.params ?? {};
  expect(selections).toMatchObject([{ SelectionId: 2 }, { SelectionId: 3 }]);
  orbel.answer('get_bet_builder_odds', { details: { RejectedIds: [3] } });
  await vi.advanceTimersByTimeAsync(0);
  expect(toast).toHaveBeenCalledOnce();
  coupon.dispose();
});
