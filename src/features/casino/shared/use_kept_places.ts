import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import type { Disposer } from '@/core/notifier';

/** The height of the bar on top of the page. */
const BAR = 56;

const belowBar = (box: Element, scroller: Element): number =>
  box.getBoundingClientRect().top - scroller.getBoundingClientRect().top - BAR;

/**
 * Brings the bar behind `start` to where it rests: what is searched for would else be found below the keyboard. At once:
 * the keyboard that comes up would end a slow movement halfway.
 */
export function pinBar(start: Element | null): void {
  const scroller = start && scrollParent(start);
  const distance = scroller ? belowBar(start, scroller) : 0;
  if (distance > 0) scroller?.scrollBy({ top: distance, behavior: 'instant' });
}

const TAKES_OVER = ['pointerdown', 'wheel', 'keydown'] as const;

/** Holds the bar behind `start` where it rests, whatever still comes or goes above it, until the player takes over. */
export function holdBar(start: Element, onEnd: () => void): Disposer {
  const scroller = scrollParent(start);
  // At once: a slow movement would be ended by each list that comes meanwhile. It also goes back: lists that turn out
  // to be empty give up their places, and the first games would lie above the bar.
  const sizes = new ResizeObserver(() =>
    scroller?.scrollBy({ top: belowBar(start, scroller), behavior: 'instant' }),
  );
  if (start.parentElement) sizes.observe(start.parentElement);
  for (const event of TAKES_OVER) addEventListener(event, onEnd, true);
  return () => {
    sizes.disconnect();
    for (const event of TAKES_OVER) removeEventListener(event, onEnd, true);
  };
}

/**
 * Lists that take turns below a bar that stays in view: each is found where it was left, and a new one at its beginning.
 * The box that this returns a reference for lies before that bar. Nothing moves while the bar hasn't come to rest yet.
 */
export function useKeptPlaces(shown: string): RefObject<HTMLDivElement | null> {
  const start = useRef<HTMLDivElement>(null);
  const places = useRef(new Map<string, number>());
  const last = useRef({ shown, place: 0, top: Number.POSITIVE_INFINITY });

  useEffect(() => {
    const scroller = start.current && scrollParent(start.current);
    // Notes the place before a tap or a letter changes the list: another one may be too short for the place, which is
    // then lost. To read it with each step of a scroll would cost a layout each time.
    const keep = () => {
      last.current.place = scroller?.scrollTop ?? 0;
    };
    const events = ['click', 'input'] as const;
    for (const event of events) scroller?.addEventListener(event, keep, { capture: true });
    return () => {
      for (const event of events) scroller?.removeEventListener(event, keep, { capture: true });
    };
  }, []);

  useLayoutEffect(() => {
    const { shown: before, place } = last.current;
    const scroller = start.current && scrollParent(start.current);
    if (before === shown || !start.current || !scroller) return;
    last.current.shown = shown;
    // What stands above the bar may grow meanwhile.
    const top = scroller.scrollTop + belowBar(start.current, scroller);
    places.current.set(before, Math.max(0, place - top));
    // Where the bar rested until then counts as well.
    const rest = Math.floor(Math.min(top, last.current.top));
    last.current.top = top;
    if (place < rest) return;
    scroller.scrollTo({ top: top + (places.current.get(shown) ?? 0), behavior: 'instant' });
  }, [shown]);

  return start;
}
