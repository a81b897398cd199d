import type { EmblaCarouselType } from 'embla-carousel';
import { type ReactElement, useLayoutEffect, useRef } from 'react';

/** Cards with prices come and go, and a finger may be on its way to one. The card in view stays there when others do. */
export function useSteadyCard(
  carousel: EmblaCarouselType | undefined,
  items: readonly ReactElement[],
  index: number,
): void {
  const last = useRef({ index, key: items[index]?.key });
  useLayoutEffect(() => {
    const before = last.current;
    last.current = { index, key: items[index]?.key };
    if (!carousel || !before.key || items[before.index]?.key === before.key) return;
    const place = items.findIndex(({ key }) => key === before.key);
    if (place >= 0) carousel.reInit({ startIndex: place });
  });
}
