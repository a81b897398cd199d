import type { EmblaCarouselType } from 'embla-carousel';
import type { Disposer } from '@/core/notifier';

const PAUSE_MS = 5_100;

/** Moves a carousel on, unless the player holds it, works in it, can't see it or wants no motion. */
export function autoPlay(carousel: EmblaCarouselType, pauseMs = PAUSE_MS): Disposer {
  const root = carousel.rootNode();
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)');
  let isHeld = false;
  let timer: ReturnType<typeof setTimeout>;

  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(move, pauseMs);
  };
  const isInView = () => {
    const { top, bottom } = root.getBoundingClientRect();
    return top < innerHeight && bottom > 0 && !document.hidden;
  };
  // Asked first: to measure in a page that is out of sight has all of it laid out.
  const isCovered = () => root.closest('[inert], [data-still="true"], [data-state^="under"]');
  // A button keeps the focus after a tap, which must not stop the cards for good. That of the keyboard shows.
  const isInUse = () => isHeld || root.querySelector(':focus-visible');
  const move = () => {
    if (!isCovered() && !isInUse() && isInView() && !isCalm.matches) carousel.scrollNext();
    wait();
  };
  const hold = () => {
    isHeld = true;
  };
  const release = () => {
    isHeld = false;
    wait();
  };

  wait();
  carousel.on('pointerDown', hold).on('pointerUp', release);
  return () => {
    clearTimeout(timer);
    carousel.off('pointerDown', hold).off('pointerUp', release);
  };
}
