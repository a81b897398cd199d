import { type RefObject, useLayoutEffect, useRef } from 'react';

interface Pages {
  ref: RefObject<HTMLDivElement | null>;
  onScroll: () => void;
  onPointerDown: () => void;
  onWheel: () => void;
  onKeyDown: () => void;
}

// In a right-to-left language a strip scrolls to negative places.
const pageInView = ({ scrollLeft, clientWidth }: HTMLElement) =>
  Math.round(Math.abs(scrollLeft) / (clientWidth || 1));

/**
 * Pages side by side in a strip that the player scrolls: keeps the strip on the page `index`, and tells when the player
 * has brought another one in.
 */
export function usePages(index: number, onChanged: (index: number) => void): Pages {
  const ref = useRef<HTMLDivElement>(null);
  // A strip also scrolls when it is put on a page, and when the layout turns round. Nobody has chosen that.
  const isPlayers = useRef(false);
  const found = useRef<number>(null);

  useLayoutEffect(() => {
    const strip = ref.current;
    const isThere = found.current === index;
    found.current = null;
    if (!strip || isThere) return;
    isPlayers.current = false;
    const side = getComputedStyle(strip).direction === 'rtl' ? -1 : 1;
    // At once: browsers leave a glide that is interrupted between two pages.
    strip.scrollTo({ left: side * index * strip.clientWidth, behavior: 'instant' });
  }, [index]);

  const take = () => {
    isPlayers.current = true;
  };
  return {
    ref,
    onScroll() {
      if (!isPlayers.current || !ref.current) return;
      const page = pageInView(ref.current);
      if (page === index) return;
      found.current = page;
      onChanged(page);
    },
    onPointerDown: take,
    onWheel: take,
    onKeyDown: take,
  };
}
