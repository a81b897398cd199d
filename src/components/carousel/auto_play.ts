import type { EmblaCarouselType } from 'embla-carousel';
import type { Disposer } from '@/core/notifier';
import { hasReducedMotion } from '@/platform/motion';
import { isOutOfSight } from '../common/is_out_of_sight';
import { markShifted } from '../common/shift_mark';

const PAUSE_MS = 5_100;
/** A card this near to its place counts as there. */
const REST_PX = 4;
const TOUCHES = ['touchstart', 'touchend', 'touchcancel'] as const;
const PASSING = { capture: true, passive: true };
/** Nobody sees a card move less than this, and that last bit takes nearly half of all frames. */
const UNSEEN_PX = 0.25;

/**
 * Moves a carousel on, unless the player holds it, works in it, can't see it or wants no motion. While a card moves by
 * itself, and a moment longer, the carousel is marked as shifted.
 */
export function autoPlay(carousel: EmblaCarouselType, pauseMs = PAUSE_MS): Disposer {
  const root = carousel.rootNode();
  const cards = carousel.containerNode().style;
  let isHeld = false;
  let isTouched = false;
  let isMoving = false;
  let isLate = false;
  let timer: ReturnType<typeof setTimeout>;

  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(move, pauseMs);
  };
  const isInView = () => {
    const { top, bottom } = root.getBoundingClientRect();
    return top < innerHeight && bottom > 0 && !document.hidden;
  };
  // Asked before `isInView`, which measures: in a page that is out of sight, that would have all of it laid out.
  const isCovered = () => isOutOfSight(root);
  // After a tap a button keeps the focus, which must not stop the cards for good. Only the keyboard's focus is visible.
  const isInUse = () => isHeld || isTouched || root.querySelector(':focus-visible');
  const canMove = () =>
    !hasReducedMotion() && carousel.scrollSnapList().length > 1 && !isCovered() && !isInUse() && isInView();
  const move = () => {
    if (canMove()) {
      isMoving = true;
      markShifted(root);
      // Else the browser paints the cards anew for each frame. At rest it should: their words are sharper then.
      cards.willChange = 'transform';
      // Two cards are too few to go round: from the last one it goes back to the first.
      if (carousel.canScrollNext()) carousel.scrollNext();
      else carousel.scrollTo(0);
    }
    wait();
  };
  const follow = () => {
    const { target, location, scrollBody } = carousel.internalEngine();
    const left = Math.abs(target.get() - location.get());
    isMoving &&= left > REST_PX;
    if (isMoving) markShifted(root);
    // After a quick swipe the cards pass their place first, and swing back.
    const isSlow = Math.abs(scrollBody.velocity()) < UNSEEN_PX;
    // Without a duration, the cards stand in their place with the next frame.
    // biome-ignore lint/correctness/useHookAtTopLevel: it only has the name of a hook
    if (left < UNSEEN_PX && isSlow && !isHeld) scrollBody.useDuration(0);
  };
  const settle = () => {
    cards.willChange = '';
  };
  const hold = () => {
    isHeld = true;
    isLate = root.dataset.shifted !== undefined;
  };
  const release = () => {
    isHeld = false;
    // The finger came down while the cards were moving. If it lifts late, they are long at rest, and its tap would count.
    if (isLate) markShifted(root);
    wait();
  };
  // A finger that scrolls the page lets go of the cards, and may rest on them for long.
  const noteFingers = ({ touches }: TouchEvent) => {
    const wasTouched = isTouched;
    isTouched = Array.from(touches).some(({ target }) => root.contains(target as Node));
    if (wasTouched && !isTouched) wait();
  };
  // A carousel that gets other cards, or another width, stands still, and forgets the finger on it.
  const forget = () => {
    isHeld = false;
    isMoving = false;
  };

  wait();
  // At the window: if the price under a finger goes, no event tells that the finger has lifted, but the next
  // touch does.
  for (const touch of TOUCHES) addEventListener(touch, noteFingers, PASSING);
  carousel
    .on('pointerDown', hold)
    .on('pointerUp', release)
    .on('reInit', forget)
    .on('scroll', follow)
    .on('settle', settle);
  return () => {
    clearTimeout(timer);
    for (const touch of TOUCHES) removeEventListener(touch, noteFingers, PASSING);
    carousel
      .off('pointerDown', hold)
      .off('pointerUp', release)
      .off('reInit', forget)
      .off('scroll', follow)
      .off('settle', settle);
    settle();
  };
}
