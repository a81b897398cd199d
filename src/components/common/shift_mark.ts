import { type RefObject, useLayoutEffect, useRef } from 'react';
import { LATE_TAP_MS } from '../tap_guard/late_tap';

const marks = new WeakMap<HTMLElement, ReturnType<typeof setTimeout>>();

/**
 * Sets `data-shifted` on a box for a moment, since other cards stand where a finger may be on its way to. Its style sheet
 * keeps taps off them meanwhile.
 */
export function markShifted(box: HTMLElement): void {
  clearTimeout(marks.get(box));
  box.dataset.shifted = '';
  marks.set(
    box,
    setTimeout(() => delete box.dataset.shifted, LATE_TAP_MS),
  );
}

/**
 * For the box around a few cards: whenever `shown` are others than before, the box is marked for a moment, and its style
 * sheet keeps taps off the cards.
 */
export function useShiftMark(shown: unknown): RefObject<HTMLDivElement | null> {
  const box = useRef<HTMLDivElement>(null);
  const last = useRef(shown);
  useLayoutEffect(() => {
    if (last.current !== shown && box.current) markShifted(box.current);
    last.current = shown;
  }, [shown]);
  return box;
}
