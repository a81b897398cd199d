import { type RefObject, useLayoutEffect, useRef } from 'react';

interface Pages {
  ref: RefObject<HTMLDivElement | null>;
  onScroll: () => void;
  onPointerDown: () => void;
  onWheel: () => void;
  onKeyDown: () => void;
  onClick: () => void;
}

// In a right-to-left language a strip scrolls to negative places.
const pageInView = ({ scrollLeft, clientWidth }: HTMLElement) =>
  Math.round(Math.abs(scrollLeft) / (clientWidth || 1));

function putOn(strip: HTMLElement, index: number): void {
  const side = getComputedStyle(strip).direction === 'rtl' ? -1 : 1;
  // At once: browsers leave a glide that is interrupted between two pages.
  strip.scrollTo({ left: side * index * strip.clientWidth, behavior: 'instant' });
}

/**
 * Pages side by side in a strip that the player scrolls: keeps the strip on the page `index`, and tells when the player
 * has brought another one in.
 */
export function usePages(index: number, onChanged: (index: number) => void): Pages {
  const ref = useRef<HTMLDivElement>(null);
  // Whether the player scrolls the strip. It also scrolls when it is put on a page, when the layout turns round, and when
  // the browser brings something into view.
  const isPlayers = useRef(false);
  const found = useRef<number>(null);

  useLayoutEffect(() => {
    const strip = ref.current;
    const isThere = found.current === index;
    found.current = null;
    if (!strip || isThere) return;
    isPlayers.current = false;
    putOn(strip, index);
  }, [index]);

  const take = () => {
    isPlayers.current = true;
  };
  return {
    ref,
    onScroll() {
      const strip = ref.current;
      if (!strip) return;
      const page = pageInView(strip);
      if (page === index) return;
      if (!isPlayers.current) return putOn(strip, index);
      found.current = page;
      onChanged(page);
    },
    onPointerDown: take,
    onWheel: take,
    onKeyDown: take,
    // The finger has tapped, and swiped nothing.
    onClick() {
      isPlayers.current = false;
    },
  };
}
