// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { useInGoodTime } from './use_in_good_time';

test('what comes late waits until the player scrolls, but for what comes before the markets', () => {
  const box = { current: null as HTMLElement | null };
  const { result, rerender } = renderHook(({ value }) => useInGoodTime(value, 'all', box), {
    initialProps: { value: 'nothing' },
  });
  // A second is past the 500 ms in which anything is shown at once, so only the empty box lets the
  // early advice through.
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 1_000);
  rerender({ value: 'early advice' });
  expect(result.current).toBe('early advice');
  // From here on there are markets to push down, and the same late clock makes the value wait.
  box.current = document.createElement('div');
  rerender({ value: 'late advice' });
  expect(result.current).toBe('early advice');
});
