import type { UseEmblaCarouselType } from 'embla-carousel-react';
import type { Disposer } from '@/core/notifier';

const PAUSE_MS = 5_100;

/** Moves a carousel on, unless the player holds it, works in it, can't see it or wants no motion. */
export function autoPlay(carousel: NonNullable<UseEmblaCarouselType[1]>): Disposer {
  const root = carousel.rootNode();
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)');
  let isHeld = false;
  let timer: ReturnType<typeof setTimeout>;

  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(move, PAUSE_MS);
  };
  const move = () => {
    const isCovered = document.hidden || !root.checkVisibility() || root.closest('[inert]');
    if (!isHeld && !isCovered && !isCalm.matches && !root.contains(document.activeElement))
      carousel.scrollNext();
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
