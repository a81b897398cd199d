import type { PointerEvent } from 'react';

/** A finger that has moved further than this scrolls. */
const STILL_PX = 10;
const FADE_MS = 100;

let start = { x: 0, y: 0 };

/**
 * Dims `element` under a finger that rests on it, and for a moment after a tap. Not at the first touch: most fingers that
 * come down on a card have come to scroll.
 */
export function showPress(element: HTMLElement, { type, clientX, clientY }: PointerEvent): void {
  if (type === 'pointerdown') {
    start = { x: clientX, y: clientY };
    element.dataset.pressed = 'true';
    return;
  }
  if (element.dataset.pressed !== 'true') return;
  if (type === 'pointermove' && Math.hypot(clientX - start.x, clientY - start.y) <= STILL_PX) return;
  element.dataset.pressed = 'false';
  if (type === 'pointerup') element.animate([{ opacity: 0.7 }, {}], FADE_MS);
}
