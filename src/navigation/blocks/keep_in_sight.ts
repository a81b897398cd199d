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

interface Place {
  block: HTMLElement;
  top: number;
  bottom: number;
}

const isBlock = (child: Element): child is HTMLElement => child instanceof HTMLElement;

const placesIn = (blocks: HTMLElement): Place[] =>
  [...blocks.children].filter(isBlock).map((block) => {
    const top = block.offsetTop;
    return { block, top, bottom: top + block.offsetHeight };
  });

/**
 * A ref for the box around the blocks of a page. Blocks come late, and a finger may be on its way to a price: what is in
 * sight stays where it is when one above it changes its height.
 */
export const keepInSight: RefCallback<HTMLElement> = (blocks) => {
  if (!blocks) return;
  let scroller: HTMLElement | null = null;
  let places: Place[] = [];
  let scrolled = 0;
  let scrolledAt = 0;
  let height = 0;
  const onScroll = () => {
    // The browser can have kept in place what is in sight, by scrolling itself: then nothing is left to do here.
    places = placesIn(blocks);
    height = blocks.offsetHeight;
    scrolled = scroller?.scrollTop ?? 0;
    scrolledAt = performance.now();
  };

  const settle = () => {
    // Measuring blocks out of sight has the whole page laid out. That waits until they are back.
    if (isOutOfSight(blocks)) return;
    if (!scroller) {
      scroller = scrollParent(blocks);
      scroller?.addEventListener('scroll', onScroll, { passive: true });
    }
    if (!scroller) return;
    const end = scrolled + scroller.clientHeight;
    const before = places;
    places = placesIn(blocks);
    const grown = blocks.offsetHeight - height;
    height += grown;
    const first = before.find(({ top, bottom }) => bottom > Math.max(top, scrolled + BAR) && top < end);
    const moved = first?.block.isConnected ? first.block.offsetTop - first.top : 0;
    const isResting = performance.now() - scrolledAt > REST_MS;
    // What lies below all blocks, like the games of a lobby, moves by as much as the blocks have grown.
    const areAbove = before.length > 0 && before.every(({ bottom }) => bottom <= scrolled + BAR);
    const shift = first ? moved : areAbove ? grown : 0;
    // At the top of the page nothing is kept in place: the player sees what comes.
    // Nor is a place set that is right: that would end a slow movement which has only just begun.
    if (shift && scrolled > 0 && isResting && scroller.scrollTop === scrolled) scroller.scrollTop += shift;
    scrolled = scroller.scrollTop;
  };

  const sizes = new ResizeObserver(settle);
  sizes.observe(blocks);
  // A block that appears is heard of at once: a tap may come before the next frame, and would find it already there.
  const changes = new MutationObserver(() => follow());
  const follow = () => {
    for (const block of [blocks, ...blocks.children]) changes.observe(block, { childList: true });
    settle();
  };
  follow();
  // Blocks can have grown beneath another page. They are in sight again a frame after that has closed.
  const settleSoon = () => void afterFrame(() => afterFrame(settle));
  const stops = [pageStack, NavigationValueNotifier.appIndex].map((own) => own.addListener(settleSoon));
  return () => {
    for (const stop of stops) stop();
    sizes.disconnect();
    changes.disconnect();
    scroller?.removeEventListener('scroll', onScroll);
  };
};
