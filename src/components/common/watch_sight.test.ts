/*
 * Puts a stub in place of `IntersectionObserver` and keeps its callback in `report`, so the test
 * itself decides which changes arrive together. The real global is put back after each test.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { watchSight } from './watch_sight';

afterEach(() => void vi.unstubAllGlobals());

it('goes by the last of several changes that come at once', () => {
  let report = (_: readonly { isIntersecting: boolean }[]) => {};
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(tell: typeof report) {
        report = tell;
      }
      observe() {}
    },
  );
  const tell = vi.fn();
  watchSight({} as Element, tell);
  report([{ isIntersecting: false }, { isIntersecting: true }]);
  report([{ isIntersecting: false }]);
  expect(tell.mock.calls).toEqual([[true], [false]]);
});
