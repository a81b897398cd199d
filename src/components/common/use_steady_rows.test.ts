// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { useLayoutEffect } from 'react';
import { expect, it } from 'vitest';
import { useSteadyRows } from './use_steady_rows';

const ROW = 57;
/**
 * Passed as `scrollMargin`. It is less than the default `bars` of 166, so at scroll position 0 the
 * top of the list counts as in sight.
 */
const TOP = 120;

/** A list with one price in each row. `first`: the ids of the prices. */
function listOf(first: readonly number[]) {
  const page = document.createElement('div');
  let prices = first;
  const virtualizer = {
    getVirtualItems: () =>
      toRows(prices).filter(({ start, end }) => end > page.scrollTop && start < page.scrollTop + 800),
    // A getter, since the hook reads it in its layout effect and must get the places of the newest
    // prices.
    get measurementsCache() {
      return toRows(prices);
    },
    scrollElement: page,
    options: { scrollMargin: TOP },
    isScrolling: false,
  };
  const { rerender } = renderHook(
    ({ items }) => {
      // Runs before the hook's own layout effect and plays the browser, which pulls the page up
      // when the list gets too short: 39 rows allow at most 120 + 39 * 57 - 800 = 1543.
      useLayoutEffect(() => {
        page.scrollTop = Math.min(page.scrollTop, TOP + items.length * ROW - 800);
      });
      useSteadyRows(virtualizer as never, { items });
    },
    { initialProps: { items: first } },
  );
  return {
    page,
    show(next: readonly number[], isScrolling = false) {
      // Set before the draw, so that the virtualizer already holds the new rows when the hook
      // compares them with the old.
      prices = next;
      virtualizer.isScrolling = isScrolling;
      rerender({ items: next });
    },
  };
}

const toRows = (prices: readonly number[]) =>
  prices.map((key, index) => {
    const start = TOP + index * ROW;
    return { key, index, start, size: ROW, end: start + ROW, lane: 0 };
  });

it('keeps the rows in sight where they are when some come above them, also out of sight', () => {
  const prices = Array.from({ length: 40 }, (_, index) => index + 1);
  const list = listOf(prices);
  const { page } = list;
  page.scrollTop = 1000;
  // The same items again: nothing is corrected, but the rows in sight at 1000 are recorded for the
  // next change.
  list.show(prices);
  const more = [99, ...prices];
  list.show(more);
  // The edge is 1000 + 166 = 1166, and the first row at or below it starts at 1203. With one more
  // above, it starts at 1260, so the page follows by 57.
  expect(page.scrollTop).toBe(1000 + ROW);

  // Browsers scroll a tab to its top as it goes, and back to its place when it returns.
  Object.assign(page, { scrollTop: 0 }).dataset.still = 'true';
  list.show(more, true);
  Object.assign(page, { scrollTop: 1000 + ROW }).dataset.still = 'false';
  // Back, but scrolling with the same items: the rows recorded earlier are kept, and the next
  // change is corrected although `isScrolling` is true.
  list.show(more, true);
  list.show([98, ...more], true);
  expect(page.scrollTop).toBe(1000 + 2 * ROW);
});

it('also when more come while the page is still being corrected, but not while the player scrolls', () => {
  const prices = Array.from({ length: 40 }, (_, index) => index + 1);
  const list = listOf(prices);
  const { page } = list;
  page.scrollTop = 1000;
  list.show(prices);
  list.show([97, ...prices]);
  list.show([98, 97, ...prices], true);
  expect(page.scrollTop).toBe(1000 + 2 * ROW);
  // Moved away from the corrected place, the page counts as scrolled by the player, and the next
  // row is left uncorrected.
  page.scrollTop += 10;
  list.show([99, 98, 97, ...prices], true);
  expect(page.scrollTop).toBe(1000 + 2 * ROW + 10);
});

it('keeps them there near the end, where the browser moves a list that is shorter now', () => {
  const prices = Array.from({ length: 40 }, (_, index) => index + 1);
  const list = listOf(prices);
  const { page } = list;
  // 1590, which is 10 short of the end.
  const top = TOP + 40 * ROW - 800 - 10;
  page.scrollTop = top;
  list.show(prices);
  // The page is pulled to 1543 first. The hook still ends at 1590 - 57 = 1533, because it read the
  // position while drawing, before that pull.
  list.show(prices.slice(1));
  expect(page.scrollTop).toBe(top - ROW);
});

it('lets the player see what comes at the top of the page', () => {
  const prices = Array.from({ length: 40 }, (_, index) => index + 1);
  const list = listOf(prices);
  list.show([99, ...prices]);
  expect(list.page.scrollTop).toBe(0);
});
