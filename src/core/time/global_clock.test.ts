/*
 * Checks on fake timers when the clock starts, ticks and rests, and which time it tells.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { GlobalClock } from './global_clock';

afterEach(() => {
  vi.useRealTimers();
});

it('runs one timer, and only while somebody listens', () => {
  // The first tick is due after 600 ms, at 11,000, and the second at 12,000; the test stops at
  // 12,100.
  vi.useFakeTimers({ now: 10_400 });
  const clock = new GlobalClock();
  expect(vi.getTimerCount()).toBe(0);
  const heard: number[] = [];
  const ticks = clock.listener.subscribe((time) => heard.push(time.getTime()));
  const stop = clock.addListener(() => {});
  expect(vi.getTimerCount()).toBe(1);
  vi.advanceTimersByTime(1_700);
  expect(heard).toEqual([11_000, 12_000]);
  expect(clock.version).toBe(2);
  ticks.unsubscribe();
  stop();
  expect(vi.getTimerCount()).toBe(0);
});

it('tells the time, not the ticks, after a pause of the browser', () => {
  vi.useFakeTimers({ now: 0 });
  const heard: number[] = [];
  const ticks = new GlobalClock().listener.subscribe((time) => heard.push(time.getTime()));
  vi.advanceTimersByTime(1_000);
  // Moves the time without running timers, so ten minutes pass with a single tick still due.
  vi.setSystemTime(600_000);
  vi.advanceTimersByTime(1_000);
  expect(heard).toEqual([1_000, 601_000]);
  ticks.unsubscribe();
});
