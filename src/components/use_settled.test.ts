// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useSettled } from './use_settled';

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
  rerender(5);
  result.current();
  expect(action).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(500);
  result.current();
  expect(action).toHaveBeenCalledTimes(3);
});
