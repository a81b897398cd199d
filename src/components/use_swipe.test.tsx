// @vitest-environment jsdom
import { fireEvent, render } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useSwipe } from './use_swipe';

const turn = vi.fn();
const Tab = () => (
  <div {...useSwipe(turn)}>
    <p>Cards</p>
  </div>
);

it('hears of a swipe, but for one that moves cards within', () => {
  // jsdom lays nothing out and would report a width of 0, which puts each touch at the edge. With
  // 390, a start at 300 lies within 24 to 366.
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(390);
  const cards = render(<Tab />).getByText('Cards');
  const swipe = (move = () => {}) => {
    fireEvent.touchStart(cards, { touches: [{ clientX: 300, clientY: 0 }] });
    move();
    fireEvent.touchEnd(cards, { changedTouches: [{ clientX: 100, clientY: 0 }] });
  };
  swipe(() => fireEvent.scroll(cards));
  expect(turn).not.toHaveBeenCalled();
  swipe();
  // From 300 to 100 is 200 px to the left, which is 1 where text runs from left to right.
  expect(turn).toHaveBeenCalledWith(1);
});
