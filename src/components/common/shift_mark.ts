import { type RefObject, useLayoutEffect, useRef } from 'react';

/** A tap this soon after another price has taken the place of one was meant for the one before. */
const LATE_TAP_MS = 400;

const marks = new WeakMap<HTMLElement, ReturnType<typeof setTimeout>>();

/**
 * Sets `data-shifted` on a list for a moment, since other prices stand where a finger may be on its way to. The list's
 * style sheet keeps taps off its rows meanwhile.
 */
export function markShifted(list: HTMLElement): void {
  clearTimeout(marks.get(list));
  list.dataset.shifted = '';
  marks.set(
    list,
    setTimeout(() => delete list.dataset.shifted, LATE_TAP_MS),
  );
}

/**
 * For the box around a few rows or prices, whose style sheet keeps taps off them while it is marked: from the moment that
 * `shown` are others than before.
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
