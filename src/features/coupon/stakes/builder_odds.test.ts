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

/** A slip with two legs of one game. `typeId`: without one, nobody can ask what they are worth together. */
async function takeLegs(typeId?: number) {
  // Both legs belong to game 9 but to different markets, so a rejection of one counts as news and
  // not as two outcomes that exclude each other.
  const orbel = new ScriptedOrbel();
  const coupon = new CouponProvider(new SelectionLine(orbel));
  const tap = async (id: number) => {
    coupon.onOddTap({ eventId: id, gameId: 9, marketId: id, price: 2, isBetBuilderEvent: true });
    const event = { [id]: { id, name: `W${id}`, price: 2, type_id: typeId } };
    const game = { id: 9, market: { [id]: { id, event } } };
    orbel.feed(String(id), { sport: { 1: { id: 1, game: { 9: game } } } });
    // Outlasts the 300 ms that GameOdds waits before asking again about changed legs.
    await vi.advanceTimersByTimeAsync(500);
  };
  await tap(1);
  await tap(2);
  // A pair of [true, null] means the legs still wait for a common price; [false, 3.72] means they
  // have one.
  const legs = () => coupon.selectedEvents.map((leg) => [leg.isPriceOpen, leg.betBuilderCombinedCoefficient]);
  const asked = () => orbel.asked('get_bet_builder_odds').length;
  return { orbel, coupon, tap, legs, asked };
}

it('lets odds from before a change hold for a second, and none from before a pause', async () => {
  const { orbel, coupon, legs, asked } = await takeLegs(1);
  const worth = () => legs()[0];
  const tell = async (totalOdd: number) => {
    orbel.answer('get_bet_builder_odds', { details: { TotalOdd: totalOdd } });
    await vi.advanceTimersByTimeAsync(0);
  };
  const change = async (game: object, ms = 100) => {
    orbel.push('1', { sport: { 1: { game: { 9: game } } } });
    await vi.advanceTimersByTimeAsync(ms);
  };
  const setPrice = (price: number, ms: number) => change({ market: { 1: { event: { 1: { price } } } } }, ms);
  await tell(3.72);
  // Prices move faster than the line answers.
  await setPrice(1.5, 900);
  // The first change starts the one-second limit on 3.72, and only 900 ms of it have passed.
  expect(worth()).toEqual([false, 3.72]);
  await setPrice(1.4, 400);
  // The second change doesn't restart that limit: at 1300 ms in all, the old odds have ended
  // although the latest price is only 400 ms old.
  expect(worth()).toEqual([true, null]);
  await tell(2.6);
  expect(worth()).toEqual([false, 2.6]);
  // Lifting the block makes follow() drop its key, so the 2.6 from before gets no second of grace
  // and the legs are open at once.
  await change({ is_blocked: 1 });
  await change({ is_blocked: 0 });
  expect(worth()).toEqual([true, null]);
  await tell(2.6);
  // The back-end has refused a bet: it may have other odds, though no leg's own price has moved.
  const before = asked();
  // Locking and freeing the slip leaves the key of legs and prices as it was; only the doubt
  // passed on by renew() brings the new question, after the usual 300 ms.
  coupon.lock(['1:regular', '2:regular']);
  coupon.lock([]);
  await vi.advanceTimersByTimeAsync(500);
  expect(asked()).toBe(before + 1);
  coupon.dispose();
});

it('never multiplies the odds of legs that nobody can ask about', async () => {
  // Without a type id the legs are never ready for a question, so GameOdds marks them as refused
  // instead of waiting, which shows as lacksOdds.
  const { coupon, legs, asked } = await takeLegs();
  expect([asked(), legs(), coupon.selectedEvents.map((leg) => leg.lacksOdds)]).toEqual([
    0,
    Array(2).fill([true, null]),
    [true, true],
  ]);
  coupon.dispose();
});

it('asks until it knows what the legs of a game are worth together, and again in each session', async () => {
  const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
  const { orbel, coupon, tap, legs, asked } = await takeLegs(1);
  expect([asked(), legs()]).toEqual([1, Array(2).fill([true, null])]);
  // The answer is lost.
  await vi.advanceTimersByTimeAsync(21_000);
  expect(legs()).toEqual(Array(2).fill([true, null]));
  // A lost answer is followed by another question 2 s after the request has failed.
  await vi.advanceTimersByTimeAsync(2_000);
  expect(asked()).toBe(2);
  orbel.answer('get_bet_builder_odds', { details: { TotalOdd: 3.72 } });
  await vi.advanceTimersByTimeAsync(0);
  expect(legs()).toEqual(Array(2).fill([false, 3.72]));
  orbel.reconnect();
  // A new session asks at once, without the 300 ms pause, and the known odds hold for up to a
  // second meanwhile. That is why no leg lacks odds yet.
  expect(asked()).toBe(3);
  const lacksOdds = () => coupon.selectedEvents.map((leg) => leg.lacksOdds);
  expect(lacksOdds()).toEqual([false, false]);
  // The back-end has refused. At the product of their odds the legs would pay less than the slip says.
  orbel.answer('get_bet_builder_odds', {}, 3);
  await vi.advanceTimersByTimeAsync(0);
  expect([legs(), lacksOdds()]).toEqual([Array(2).fill([true, null]), [true, true]]);
  await vi.advanceTimersByTimeAsync(2_000);
  expect(asked()).toBe(4);
  // Nor has it any odds if it answers without them.
  orbel.answer('get_bet_builder_odds', { details: { TotalOdd: 0, RejectedIds: [] } });
  await vi.advanceTimersByTimeAsync(0);
  expect([legs(), lacksOdds()]).toEqual([Array(2).fill([true, null]), [true, true]]);
  // The wait doubles with each failure in a row: 2 s after the refusal, 4 s after this empty
  // answer, and at most 60 s.
  await vi.advanceTimersByTimeAsync(4_000);
  expect(asked()).toBe(5);
  // A leg that was rejected beside another may go with the rest once that other one is off the slip.
  await tap(3);
  orbel.answer('get_bet_builder_odds', { details: { TotalOdd: 3.72, RejectedIds: [3] } });
  // Any rejection sets the total aside, even the 3.72 sent along with it, because the remaining
  // legs are another combination and need a price of their own.
  await vi.advanceTimersByTimeAsync(500);
  expect(coupon.selectedEvents.map((leg) => leg.betBuilderRejected)).toEqual([false, false, true]);
  expect(toast).toHaveBeenCalledOnce();
  // Losing a leg discards the game's verdict along with its rejected ids, so leg 3 is asked about
  // again beside leg 2.
  coupon.remove(...coupon.selectedEvents.slice(0, 1));
  await vi.advanceTimersByTimeAsync(500);
  const { selections } = orbel.asked('get_bet_builder_odds').at(-1)?.params ?? {};
  expect(selections).toMatchObject([{ SelectionId: 2 }, { SelectionId: 3 }]);
  orbel.answer('get_bet_builder_odds', { details: { RejectedIds: [3] } });
  await vi.advanceTimersByTimeAsync(0);
  // Leg 3 has stayed on the slip since the first toast, so it still counts as told and its second
  // rejection is silent.
  expect(toast).toHaveBeenCalledOnce();
  coupon.dispose();
});
