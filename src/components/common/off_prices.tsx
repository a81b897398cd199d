import type { ReactNode } from 'react';
import { isOutOfSight } from './is_out_of_sight';
import styles from './off_prices.module.css';

const LOOK_MS = 600;
/** The highest lift. The prices of a match take less room, and what lies between two matches is higher than a button. */
const MOST_PX = 144;
const STEP_PX = 12;
/** Not those of covered pages and of other main tabs, which would have to be laid out for it. */
const PRICES = '[data-front] [data-id]:not([data-front] [inert] *)';

/** Lifts `place` so far that no price lies under it. */
function liftOffPrices(place: HTMLElement | null) {
  if (!place) return;
  let lift = 0;
  const look = () => {
    if (document.hidden || isOutOfSight(place) || place.getAnimations().length > 0) return;
    const { left, right, top, bottom } = place.getBoundingClientRect();
    // Their places are asked for, and not what lies below the button: on weak phones that takes fifty times as long.
    const prices = [...document.querySelectorAll(PRICES)]
      .map((price) => price.getBoundingClientRect())
      .filter((price) => price.left < right && price.right > left);
    const isFree = (by: number) =>
      prices.every((price) => price.top >= bottom + lift - by || price.bottom <= top + lift - by);
    let next = 0;
    while (next < MOST_PX && !isFree(next)) next += STEP_PX;
    if (next === lift) return;
    lift = next;
    place.style.translate = `0 ${-lift}px`;
  };
  // Looks at intervals, since lists also move by themselves.
  const timer = setInterval(look, LOOK_MS);
  look();
  return () => clearInterval(timer);
}

/** A place for a button over whatever scrolls: a tap on a price must not open something else. */
export const OffPrices = ({ children, className = '' }: { children: ReactNode; className?: string }) => (
  <div ref={liftOffPrices} className={`${styles.place} ${className}`}>
    {children}
  </div>
);
