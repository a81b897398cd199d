// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useReadPrice } from './use_read_price';
import { useSettled } from './use_settled';

// Both hooks measure with `performance.now()`, so the faked clock has to move that one too.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('takes no tap that was meant for what stood there before, unless the player agrees to the change', () => {
  const action = vi.fn();
  const { result, rerender } = renderHook(
    (offer: number) => useSettled(offer, action, (before) => offer > before),
    { initialProps: 50 },
  );
  result.current();
  rerender(60);
  result.current();
  expect(action).toHaveBeenCalledTimes(2);
  // Both 50 and 60 still count as recent, and 5 is above neither, so this tap is dropped.
  rerender(5);
  result.current();
  expect(action).toHaveBeenCalledTimes(2);
  // No new draw is needed: the function filters by the clock at the moment it is called.
  vi.advanceTimersByTime(500);
  result.current();
  expect(action).toHaveBeenCalledTimes(3);
});

it('compares with what the player has read, however many small steps lead away from it', () => {
  const action = vi.fn();
  const { result, rerender } = renderHook(
    (offer: number) => useSettled(offer, action, (before) => offer >= before && offer <= before * 1.05),
    { initialProps: 50 },
  );
  // From 50 the limit is 52.5, so 52 passes and 54 does not. 56 would pass from 54 (56.7), but it
  // is refused for the sake of 52 (54.6) and 50.
  for (const [offer, times] of [
    [52, 1],
    [54, 1],
    [56, 1],
  ] as const) {
    rerender(offer);
    result.current();
    expect(action).toHaveBeenCalledTimes(times);
    vi.advanceTimersByTime(100);
  }
  vi.advanceTimersByTime(300);
  result.current();
  expect(action).toHaveBeenCalledTimes(2);
});

it('knows the price that was read, until the new one has stood for a moment', () => {
  const offer = (price: number, { id = 1, base = 2.5 } = {}) => ({ id, price, base });
  const { result, rerender } = renderHook(useReadPrice, { initialProps: offer(2) });
  rerender(offer(1.8));
  rerender(offer(1.7));
  // The second change comes while 2 still counts as read, so `before` stays 2 and never becomes
  // 1.8.
  expect(result.current()).toEqual(offer(2));
  vi.advanceTimersByTime(500);
  expect(result.current()).toEqual(offer(1.7));
  // The line moves, and the price stays.
  rerender(offer(1.7, { base: 3.5 }));
  expect(result.current()).toEqual(offer(1.7));
  vi.advanceTimersByTime(500);
  expect(result.current()).toEqual(offer(1.7, { base: 3.5 }));
  rerender(offer(1.7));
  // A goal pauses the selection.
  rerender(offer(0));
  vi.advanceTimersByTime(5_000);
  rerender(offer(1.1));
  // By now the pause itself is the last offer read, and its price is 0, so the hook falls back on
  // the `before` kept from ahead of the pause.
  expect(result.current().price).toBe(1.7);
  // Another selection, which was paused.
  rerender(offer(0, { id: 2 }));
  rerender(offer(3, { id: 2 }));
  // A new id drops the old history, and a `before` without a price is never given out.
  expect(result.current().price).toBe(3);
});
