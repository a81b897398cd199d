// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BetItemModel } from '../domain/bet_item';
import { useSettledBets } from './use_settled_bets';

// The wait runs on a clock that the tests move by hand.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * At 2.1 the bet needs no consent and `changesOf` leaves it out; at another price its odds become
 * part of what has to stand still.
 */
const bet = (newPrice: number) =>
  ({
    isValid: true,
    needsConsent: newPrice !== 2.1,
    odds: { odds: newPrice },
    takenAway: [],
    on: new Set(),
    draft: { switchers: new Set() },
    selections: [{ eventTypeEnum: 'regular', newPrice }],
  }) as unknown as BetItemModel;

it('takes no tap that was meant for other odds, though the button says the same', () => {
  const place = vi.fn();
  const { result, rerender } = renderHook(
    ({ text, price }) => useSettledBets(text, [bet(price)], () => place(price)),
    { initialProps: { text: 'Place bet', price: 2.1 } },
  );
  // `place` gets the price of its render, and the list holds the arguments of all calls so far, so
  // an empty one means that no tap has counted yet.
  const tapAfter = (ms: number) => {
    vi.advanceTimersByTime(ms);
    result.current();
    return place.mock.calls.flat();
  };
  rerender({ text: 'Accept odds and place bet', price: 2.05 });
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  expect(tapAfter(150)).toEqual([]);
  expect(toast).toHaveBeenCalledWith('ORBEL_ERRORS.PRICE_WAS_CHANGED', expect.anything());
  vi.advanceTimersByTime(1000);
  // The text stays the same here, so only the new odds can start the wait again.
  rerender({ text: 'Accept odds and place bet', price: 1.2 });
  expect(tapAfter(150)).toEqual([]);
  // The waits add up: 150 + 300 = 450 ms since the price became 1.2.
  expect(tapAfter(300)).toEqual([1.2]);
});

// At 2.1 there are no changes to consent to, so only the worth, going from 30 to 2, holds the tap
// back.
it('takes no tap that was meant for what an edited bet was worth just before', () => {
  const place = vi.fn();
  const edited = (oldBetAmount: number) => ({ ...bet(2.1), editBet: { oldBetAmount } }) as BetItemModel;
  const { result, rerender } = renderHook(
    ({ worth }) => useSettledBets('Save bet', [edited(worth)], () => place(worth)),
    { initialProps: { worth: 30 } },
  );
  rerender({ worth: 2 });
  result.current();
  expect(place).not.toHaveBeenCalled();
  // A tap at exactly 400 ms already counts.
  vi.advanceTimersByTime(400);
  result.current();
  expect(place).toHaveBeenCalledWith(2);
});

it('takes no tap that was meant for a treble, when a selection has just left the slip by itself', () => {
  const place = vi.fn();
  const { result, rerender } = renderHook(
    ({ lost }) => useSettledBets('Place bet', [bet(2.1)], () => place(lost), lost),
    { initialProps: { lost: 0 } },
  );
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  // Text and bets stay equal; `lostCount` alone restarts the wait. With neither changed odds nor
  // an edited bet, the message falls through to `COUPON.PLACING.CHANGED`.
  rerender({ lost: 1 });
  result.current();
  expect(place).not.toHaveBeenCalled();
  expect(toast).toHaveBeenCalledWith('COUPON.PLACING.CHANGED', expect.anything());
  vi.advanceTimersByTime(400);
  result.current();
  expect(place).toHaveBeenCalledWith(1);
});

it('takes no tap that was meant for the stake before the largest one came', () => {
  const place = vi.fn();
  const staked = (stake: string, fillIns?: number) =>
    ({
      ...bet(2.1),
      slot: 'multiple',
      draft: { stake, fillIns, switchers: new Set() },
    }) as unknown as BetItemModel;
  const { result, rerender } = renderHook(({ own }) => useSettledBets('Place bet', [own], place), {
    initialProps: { own: staked('5') },
  });
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  // The stake differs too, which `isOwnDoing` takes for the player's own change, but `fillIns` is
  // part of the other wait, which has no such exception.
  rerender({ own: staked('100.00', 1) });
  result.current();
  expect(place).not.toHaveBeenCalled();
  expect(toast).toHaveBeenCalledWith('COUPON.PLACING.CHANGED', expect.anything());
  vi.advanceTimersByTime(400);
  // `fillIns` stays 1, so typing 7 over the filled-in stake starts no new wait and the tap counts
  // at once.
  rerender({ own: staked('7', 1) });
  result.current();
  expect(place).toHaveBeenCalledTimes(1);
});

it('takes no tap that was meant for the main balance, when the bonus balance pays without the player’s doing', () => {
  const place = vi.fn();
  const paid = (on: string[], stake: string) =>
    ({ ...bet(2.1), on: new Set(on), draft: { stake, switchers: new Set() } }) as unknown as BetItemModel;
  const { result, rerender } = renderHook(
    ({ on, stake }) => useSettledBets('Place bet', [paid(on, stake)], place),
    { initialProps: { on: [] as string[], stake: '5' } },
  );
  // The stake and the chosen switchers are as before, so the change of payer isn't the player's
  // doing and has to settle.
  rerender({ on: ['bonusBalanceSwitcher'], stake: '5' });
  result.current();
  expect(place).not.toHaveBeenCalled();
  vi.advanceTimersByTime(400);
  result.current();
  expect(place).toHaveBeenCalledTimes(1);
  rerender({ on: [], stake: '2' });
  // The bonus balance steps in again, but together with a new stake: `isOwnDoing` finds another
  // `set` than before, and the tap needs no wait.
  rerender({ on: ['bonusBalanceSwitcher'], stake: '50' });
  result.current();
  expect(place).toHaveBeenCalledTimes(2);
});
