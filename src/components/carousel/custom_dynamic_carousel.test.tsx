// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { CustomDynamicCarousel } from './custom_dynamic_carousel';

it('stays with the page in view when others go, and is as high as the one that takes its place', () => {
  let measured: Element | undefined;
  // jsdom has no ResizeObserver. This one only notes the element watched last, and never reports a
  // change.
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe(page: Element) {
        measured = page;
      }
      disconnect() {}
    },
  );
  Element.prototype.scrollTo = () => {};
  // Each letter is a page with itself as the key, so going from "ABC" to "BC" takes away page A.
  const pages = (names: string) => (
    <CustomDynamicCarousel>
      {[...names].map((name) => (
        <p key={name}>{name}</p>
      ))}
    </CustomDynamicCarousel>
  );
  const { container, rerender } = render(pages('ABCD'));
  const shown = () =>
    [...container.querySelectorAll('p')]
      .filter((page) => !page.closest('[data-aside="true"]'))
      .map((page) => page.textContent);
  // A moves from place 0 to 1 and is found there by its key.
  rerender(pages('XABCD'));
  expect(shown()).toEqual(['A']);
  rerender(pages('ABC'));
  expect(shown()).toEqual(['A']);
  // A is gone, so place 0 stays in view, and B has moved into it.
  rerender(pages('BC'));
  expect(shown()).toEqual(['B']);
  // No key is left from before. The place in view is still 0 but holds a new element, so the
  // measuring must start again on that one.
  rerender(pages('XY'));
  expect(measured?.textContent).toBe(shown()[0]);
  vi.unstubAllGlobals();
});

it('turns to a page whose button gets the focus, and leaves no focus behind when the player swipes on', () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  const cards = ['A', 'B', 'C'].map((name) => (
    <button key={name} type="button">
      {name}
    </button>
  ));
  render(<CustomDynamicCarousel label="Cards">{cards}</CustomDynamicCarousel>);
  const strip = screen.getByRole('group', { name: 'Cards' });
  const front = () => strip.querySelector('[data-aside="false"]')?.textContent;
  // B stands at place 1, out of view. The focus alone turns to it, without a swipe.
  act(() => screen.getByRole('button', { name: 'B' }).focus());
  expect(front()).toBe('B');
  fireEvent.pointerDown(strip);
  strip.scrollLeft = 2;
  fireEvent.scroll(strip);
  // B had the focus and is now aside, so the strip itself must have taken it over.
  expect([front(), document.activeElement]).toEqual(['C', strip]);
  vi.unstubAllGlobals();
});
