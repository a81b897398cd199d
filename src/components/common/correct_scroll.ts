const tops = new WeakMap<Element, number>();

/** Scrolls a page so that what the player reads stays in its place. */
export function correctScroll(page: Element, top: number): void {
  page.scrollTop = top;
  tops.set(page, page.scrollTop);
}

/** Nobody has scrolled the page since it was corrected. */
export const isCorrected = (page: Element): boolean => tops.get(page) === page.scrollTop;
