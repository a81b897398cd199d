import { type TouchEvent, useRef } from 'react';
import { keepNextTap } from './keep_next_tap';

const LEAST_PX = 50;
/** A swipe that begins at the edge of the screen goes back to the page before. */
const EDGE_PX = 24;

/** Tells of a swipe to the side: 1 brings in what comes next, -1 what came before. Needs `touch-action: pan-y`. */
export function useSwipe(onSwipe: (step: 1 | -1) => void) {
  const from = useRef<{ clientX: number; clientY: number }>(undefined);
  const hasScrolled = useRef(false);
  return {
    onTouchStart({ touches }: TouchEvent) {
      hasScrolled.current = false;
      const touch = touches[0];
      const isInside =
        touch && touch.clientX > EDGE_PX && touch.clientX < document.documentElement.clientWidth - EDGE_PX;
      from.current = touches.length === 1 && isInside ? touch : undefined;
    },
    /** The finger moves a strip of cards inside, which is no swipe. */
    onScrollCapture() {
      from.current = undefined;
    },
    /** The browser scrolls the page, which may move on by itself: the next tap stops it, and does nothing else. */
    onPointerCancel() {
      hasScrolled.current = true;
    },
    onTouchEnd({ changedTouches, currentTarget }: TouchEvent) {
      const touch = changedTouches[0];
      if (!from.current || !touch) return;
      const way = touch.clientX - from.current.clientX;
      const height = Math.abs(touch.clientY - from.current.clientY);
      from.current = undefined;
      if (Math.abs(way) < LEAST_PX || Math.abs(way) < 2 * height) return;
      if (!hasScrolled.current) keepNextTap();
      const isMirrored = getComputedStyle(currentTarget).direction === 'rtl';
      onSwipe(way < 0 === isMirrored ? -1 : 1);
    },
  };
}
