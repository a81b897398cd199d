// @vitest-environment jsdom
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

test('a sum rolls when it changes, and not again when its page comes back into sight', async () => {
  // Replaced by the observer's callback once the first counter is mounted, so the test itself can
  // report what is in sight.
  let tell = (_: object[]) => {};
  class Sight {
    observe = vi.fn();
    unobserve = vi.fn();
    constructor(hear: typeof tell) {
      tell = hear;
    }
  }
  vi.stubGlobal('IntersectionObserver', Sight);
  const { AnimatedFlipCounter } = await import('./animated_flip_counter');
  const { getByRole, rerender } = render(<AnimatedFlipCounter value={1} />);
  const target = getByRole('img');
  // Finds the first strip by its inline --steps: the digit before the point, which is the one that
  // changes here.
  const isAtRest = () => target.querySelector<HTMLElement>('[style*=steps]')?.style.animation === 'none';
  rerender(<AnimatedFlipCounter value={5} />);
  expect(isAtRest()).toBe(false);
  tell([{ target, isIntersecting: false }]);
  // Coming back stops the strip that stands there. The 7 then brings a new strip, without that
  // inline style, so it rolls.
  tell([{ target, isIntersecting: true }]);
  expect(isAtRest()).toBe(true);
  rerender(<AnimatedFlipCounter value={7} />);
  expect(isAtRest()).toBe(false);
});
