// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MainNavigator } from '../main_navigator';
import { openOutside } from './open_outside';

const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  vi.stubGlobal('open', vi.fn());
  // Without focus `offerHere` stays silent, and the first case would see no toast.
  vi.spyOn(document, 'hasFocus').mockReturnValue(true);
});

afterEach(() => {
  vi.useRealTimers();
  toast.mockClear();
});

it.each([
  ['nothing opens', 'https://help.example', 'visible', 1],
  ['a tab covers this one, also if the player is back before the timer', 'https://help.example', 'hidden', 0],
  ['the phone is to call somebody', 'tel:112', 'visible', 0],
] as const)('offers to open a page here where %s: %s', (_, address, state, times) => {
  openOutside(address);
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
  // Comes after `openOutside`, which is what registers the listener for a pause. In the hidden
  // case it cancels the timer.
  document.dispatchEvent(new Event('visibilitychange'));
  // Well past the 1,500 ms that a tab may take, so a missing toast means none is coming.
  vi.advanceTimersByTime(5_000);
  expect(toast).toHaveBeenCalledTimes(times);
});
