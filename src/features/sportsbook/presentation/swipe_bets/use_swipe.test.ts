// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import type { PointerEvent } from 'react';
import { expect, it, vi } from 'vitest';
import { useSwipe } from './use_swipe';

it('leaves a card where it is that a second finger touches', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  // Null sends the card back, so nothing is left to run after the test.
  const onLetGo = vi.fn(() => null);
  const { result } = renderHook(() => useSwipe({ onDrag: () => {}, mayStart: () => true, onLetGo }));
  const { onPointerDown, onPointerMove, onPointerUp } = result.current.handlers;
  // No element is attached to `card`, so only the state of the drag changes, not any style.
  const finger = (pointerId: number, clientX: number) =>
    ({ pointerId, isPrimary: pointerId === 1, clientX, clientY: 0 }) as PointerEvent;
  onPointerDown(finger(1, 100));
  // Ten pixels are more than the six a tap may move: the drag counts from here.
  onPointerMove(finger(1, 110));
  onPointerDown(finger(2, 300));
  onPointerMove(finger(2, 301));
  // The pointer's id doesn't match, so the drag of the first finger is kept.
  onPointerUp(finger(2, 301));
  expect(onLetGo).not.toHaveBeenCalled();
  // 200 - 100 = 100, beyond the 50 needed to throw the card.
  onPointerUp(finger(1, 200));
  expect(onLetGo).toHaveBeenCalledWith('right');
});
