// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { MonthView } from './month_view';

it('turns the month by a swipe, and not by a finger that scrolls the page', () => {
  // jsdom lays nothing out and would report a width of 0.
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(390);
  const [first, last, initial] = [new Date(2026, 0), new Date(2026, 11), new Date(2026, 5, 15)];
  render(<MonthView first={first} last={last} initial={initial} isChosen={() => false} onTap={() => {}} />);
  // Swipes from (200, 400) to the given point, then reads the month list, whose values count from
  // 0: "5" is June.
  const monthAfter = (clientX: number, clientY: number) => {
    const day = screen.getByText('15');
    fireEvent.touchStart(day, { touches: [{ clientX: 200, clientY: 400 }] });
    fireEvent.touchEnd(day, { changedTouches: [{ clientX, clientY }] });
    return screen.getByLabelText<HTMLSelectElement>('NAVIGATION.DATE.MONTH').value;
  };
  // The first finger goes 70 to the left but 250 up, so June stays. The second goes 100 left and
  // only 10 up, which brings July.
  expect([monthAfter(130, 150), monthAfter(100, 390)]).toEqual(['5', '6']);
});
