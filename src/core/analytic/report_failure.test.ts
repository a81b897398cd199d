/*
 * Feeds one error to `reportFailure` three times and reads what arrives through `takeReports`.
 */
import { expect, it, vi } from 'vitest';
import { takeReports } from './main_analytic';
import { reportFailure } from './report_failure';

it('tells of each failure once, and gives no address away', () => {
  const heard = vi.fn();
  takeReports(heard);
  vi.spyOn(console, 'warn').mockReturnValue();
  const lost = new TypeError('could not load https://bet.example/a.js?token=5 for "anna');
  // The second round repeats both place and text and is dropped, while `main` makes another key.
  // The quote that never closes is cut through to the end.
  for (const where of ['PageBoundary', 'PageBoundary', 'main']) reportFailure(where, 'a page failed', lost);
  expect(heard.mock.calls.map(([[name, [where, text]]]) => [name, where, text])).toEqual([
    ['clientError', 'PageBoundary', 'TypeError: could not load … for …'],
    ['clientError', 'main', 'TypeError: could not load … for …'],
  ]);
});
