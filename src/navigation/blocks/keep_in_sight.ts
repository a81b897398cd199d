import type { RefCallback } from 'react';
import { afterFrame } from '@/components/after_frame';
import { isOutOfSight } from '@/components/common/is_out_of_sight';
import { scrollParent } from '@/components/common/scroll_parent';
import { NavigationValueNotifier } from '../navigation_value_notifier';
import { pageStack } from '../page_stack';

/** The height of the page's bar, which lies over the top of what scrolls. */
const BAR = 56;
/** Without an event for this long, the page stands still. */
const REST_MS = 150;

/**
 * A ref for the box around blocks or matches. They come late, and end, and a finger may be on its way to a price: what is
 * in sight stays where it is when something above it comes, goes or grows. Safari alone doesn't see to that itself.
 */
export const keepInSight: RefCallback<HTMLElement> = (box) => {
  if (!box || 'overflowAnchor' in box.style) return;
  let scroller: HTMLElement | null = null;
  let first: HTMLElement | undefined;
  let place = 0;
  let scrolled = 0;
  let rest: ReturnType<typeof setTimeout> | undefined;

  // Once all of the box is above, its end tells how far it moves what lies below.
  const placeOf = (element: HTMLElement) =>
    element === box ? box.offsetTop + box.offsetHeight : element.offsetTop;
  const look = (page: HTMLElement) => {
    scrolled = page.scrollTop;
    first = undefined;
    // At the top of the page nothing is kept in place: the player sees what comes.
    if (scrolled <= 0) return;
    const edge = box.offsetTop + page.getBoundingClientRect().top + BAR - box.getBoundingClientRect().top;
    // What slides, like the cards of a carousel, has a box of its own that it is placed in.
    const isFirst = (element: HTMLElement) =>
      element.offsetParent === box.offsetParent && element.offsetTop >= edge && element.offsetHeight > 0;
    first = placeOf(box) <= edge ? box : [...box.querySelectorAll<HTMLElement>('*')].find(isFirst);
    place = first ? placeOf(first) : 0;
  };
  const onScroll = () => {
    if (scroller?.scrollTop === scrolled) return;
    clearTimeout(rest);
    rest = setTimeout(() => {
      rest = undefined;
      if (scroller && !isOutOfSight(box)) look(scroller);
    }, REST_MS);
  };
  const settle = () => {
    // Who moves a page that rolls stops it. One out of sight would have to be laid out to be measured.
    if (rest || isOutOfSight(box)) return;
    if (!scroller) {
      scroller = scrollParent(box);
      scroller?.addEventListener('scroll', onScroll, { passive: true });
    }
    if (!scroller) return;
    if (first?.offsetParent === box.offsetParent) {
      const moved = placeOf(first) - place;
      // A page that is shorter now has been moved by the browser. Whoever else has moved it knows better.
      const left = Math.min(scrolled, scroller.scrollHeight - scroller.clientHeight);
      // To set a place that is right would end a slow movement which has only just begun.
      if (moved && Math.abs(scroller.scrollTop - left) < 1) scroller.scrollTop = scrolled + moved;
    }
    look(scroller);
  };

  const sizes = new ResizeObserver(settle);
  sizes.observe(box);
  // What appears is heard of at once: a tap may come before the next frame, and would find it already there.
  const changes = new MutationObserver(settle);
  changes.observe(box, { childList: true, subtree: true });
  // The box can have grown beneath another page. It is in sight again a frame after that has closed.
  const settleSoon = () => void afterFrame(() => afterFrame(settle));
  const stops = [pageStack, NavigationValueNotifier.appIndex].map((own) => own.addListener(settleSoon));
  return () => {
    for (const stop of stops) stop();
    clearTimeout(rest);
    sizes.disconnect();
    changes.disconnect();
    scroller?.removeEventListener('scroll', onScroll);
  };
};
