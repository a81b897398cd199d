// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { pageStack } from '../page_stack';
import { comeUp } from './come_up';

// The numbers are the milliseconds from touch to opening, those from opening to showing, and the
// expected rest. In the first row 50 is below the limit of 300, so the short rest applies although
// the dialog shows 850 ms after the touch.
it.each([
  ['that was asked for, and is shown late by a slow phone', 50, 800, false, 500],
  ['that comes by itself', 900, 20, false, 1_000],
  ['that comes by itself in the moment of a tap', 50, 20, true, 1_000],
])('a dialog %s takes no fingers at first', async (_, touchedBefore, shownAfter, isUnasked, ms) => {
  vi.useFakeTimers();
  document.body.click();
  await vi.advanceTimersByTimeAsync(touchedBefore);
  // Opening is the moment at which `come_up` judges whether a touch is being answered.
  void pageStack.open({ kind: 'dialog', name: 'AlertSystem', args: {} });
  await vi.advanceTimersByTimeAsync(shownAfter);
  const dialog = document.createElement('dialog');
  if (isUnasked) dialog.dataset.unasked = 'true';
  comeUp(dialog);
  await vi.advanceTimersByTimeAsync(ms - 10);
  expect(dialog.dataset.resting).toBe('true');
  // The time counts from when the dialog can be seen, which is a frame later.
  await vi.advanceTimersByTimeAsync(50);
  expect(dialog.dataset.resting).toBeUndefined();
  vi.useRealTimers();
});
