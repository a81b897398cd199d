// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useKeptPlace } from './use_kept_place';

test('markets come back to where the player read them, and move nobody who has opened something meanwhile', () => {
  const page = document.createElement('div');
  // The hook looks for the scrolling parent of the markets, and this style makes the page one.
  page.style.overflowY = 'auto';
  const button = page.appendChild(document.createElement('button'));
  const markets = { current: page.appendChild(document.createElement('div')) };
  const { rerender } = renderHook(({ areAway }) => useKeptPlace(areAway, markets), {
    initialProps: { areAway: false },
  });
  // The place is read while rendering without the markets, so 900 has to be set before that. The 0
  // stands for a page that has become too short.
  const readAfter = (meanwhile: () => void) => {
    page.scrollTop = 900;
    rerender({ areAway: true });
    page.scrollTop = 0;
    meanwhile();
    rerender({ areAway: false });
    return page.scrollTop;
  };
  expect(readAfter(() => {})).toBe(900);
  // The click bubbles up to the page, where a control makes the hook forget the 900.
  expect(readAfter(() => button.click())).toBe(0);
  expect(readAfter(() => page.click())).toBe(900);
});
