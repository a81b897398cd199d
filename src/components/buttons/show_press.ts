import type { PointerEvent } from 'react';
import { afterFrame } from '../after_frame';

/** A finger that has moved further than this scrolls. */
const STILL_PX = 10;
/** After this time a finger that came to scroll has moved. */
const REST_MS = 80;
const FADE_MS = 100;

/** Events of fingers whose tap won't count, though they may scroll. A button that dimmed under them would seem tapped. */
export const unmeant = new WeakSet<Event>();

let start = { x: 0, y: 0 };
/** The element under the finger. Null once the finger has moved away: its release shows nothing then. */
let held: HTMLElement | null = null;
let rest: ReturnType<typeof setTimeout> | undefined;

/**
 * Dims `element` under a finger that rests on it, and for a moment after a tap. Nothing is dimmed while the finger comes
 * down or leaves: the browser would work out the layers of the page before it hands on the tap.
 */
export function showPress(element: HTMLElement, { type, clientX, clientY, nativeEvent }: PointerEvent): void {
  if (unmeant.has(nativeEvent)) return;
  if (type === 'pointerdown') {
    start = { x: clientX, y: clientY };
    held = element;
    clearTimeout(rest);
    rest = setTimeout(() => {
      element.dataset.pressed = 'true';
    }, REST_MS);
    return;
  }
  if (held !== element) return;
  if (type === 'pointermove' && Math.hypot(clientX - start.x, clientY - start.y) <= STILL_PX) return;
  held = null;
  clearTimeout(rest);
  afterFrame(() => {
    if (element.dataset.pressed) element.dataset.pressed = 'false';
    if (type === 'pointerup') element.animate([{ opacity: 0.7 }, {}], FADE_MS);
  });
}
