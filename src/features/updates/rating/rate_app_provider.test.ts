/*
 * Checks when the rating question is due, on a faked clock. Providers made one after the other
 * share what is kept in the store, so each new one stands for another start of the client.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RateAppProvider } from './rate_app_provider';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const laterBy = (days: number) => vi.setSystemTime(Date.now() + days * 86_400_000);

it('asks after a week, a week later when the player puts it off, and once more for each version', () => {
  expect(new RateAppProvider({}, '1.0.0').shouldOpen).toBe(false);
  laterBy(7);
  const week = new RateAppProvider({}, '1.0.0');
  expect(week.shouldOpen).toBe(true);
  week.answer(true);
  expect(week.shouldOpen).toBe(false);
  // Fourteen days since the first start: 7 minimum days plus 7 for the postponement.
  laterBy(7);
  expect(week.shouldOpen).toBe(true);
  week.answer(false);
  expect(new RateAppProvider({}, '1.0.0').shouldOpen).toBe(false);
  expect(new RateAppProvider({}, '1.1.0').shouldOpen).toBe(true);
});
