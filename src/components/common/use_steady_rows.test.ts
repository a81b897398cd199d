// @vitest-environment jsdom
import type { Virtualizer } from '@tanstack/react-virtual';
import { renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useSteadyRows } from './use_steady_rows';

const ROW = 57;
const TOP = 300;

/** Rows of one price each, by the ids of these. */
function listOf(first: number[]) {
  const page = { scrollTop: 0 };
  let rows = toRows(first);
  const virtualizer = {
    getVirtualItems: () => rows,
    get measurementsCache() {
      return rows;
    },
    scrollElement: page,
    scrollRect: { height: 800 },
    options: { scrollMargin: TOP },
    isScrolling: false,
  } as unknown as Virtualizer<HTMLElement, Element>;
  const { rerender } = renderHook(({ items }) => useSteadyRows(virtualizer, { items }), {
    initialProps: { items: first },
  });
  return {
    page,
    show(prices: number[]) {
      rows = toRows(prices);
      rerender({ items: prices });
    },
  };
}

const toRows = (prices: number[]) =>
  prices.map((key, index) => {
    const start = TOP + index * ROW;
    return { key, index, start, size: ROW, end: start + ROW, lane: 0 };
  });

it('keeps the rows in sight where they are when some come above them', () => {
  const prices = Array.from({ length: 40 }, (_, index) => index + 1);
  const list = listOf(prices);
  list.page.scrollTop = 1000;
  list.show([99, ...prices]);
  expect(list.page.scrollTop).toBe(1000 + ROW);
});
