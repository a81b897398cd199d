/*
 * Plays a server through the `date` header of made-up responses and a device through the fake
 * system time, then checks what `now` and `clockShift` make of the two. The module keeps what it
 * has learned from one test to the next, so the test of the unlearned state comes first, and
 * another imports a fresh copy.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clockShift, earliestNow, learnTime, midnightAfter, now } from './now';

const HOUR_MS = 3_600_000;
const NOON = Date.parse('2026-05-05T12:00:00Z');
/** How far a clock with Nepal's time is ahead of one in the zone of these tests. */
const NEPAL = 5.75 * HOUR_MS + new Date(NOON).getTimezoneOffset() * 60_000;
const answer = (time: number, headers = {}) =>
  new Response('', { headers: { date: new Date(time).toUTCString(), ...headers } });

beforeEach(() => void vi.useFakeTimers({ now: NOON }));
afterEach(() => {
  vi.useRealTimers();
});

it('trusts no device clock for what must not be missed', () => {
  expect([now(), earliestNow()]).toEqual([NOON, NOON - 24 * HOUR_MS]);
});

// The columns are the title, the device's error, extra headers, how far past noon `now()` should
// be, and the shift. In the second row an `age` of 600 seconds turns a date of 12:00 into 12:10;
// the device says 10:10, hence two hours behind. In the last, the odd minute is corrected but left
// out of the shift.
it.each([
  ['three hours ahead', 3 * HOUR_MS, {}, 0, 3 * HOUR_MS],
  [
    'two hours behind, with an answer from a cache',
    600_000 - 2 * HOUR_MS,
    { age: '600' },
    600_000,
    -2 * HOUR_MS,
  ],
  ['three seconds slow', -3_000, {}, 0, 0],
  ['sixteen minutes ahead, which is no time zone', 960_000, {}, 0, 0],
  ['a day ahead, which is no time zone', 24 * HOUR_MS, {}, 0, 0],
  ['two years behind', -730 * 24 * HOUR_MS + 2 * HOUR_MS, {}, 0, 0],
  ['set to Nepal’s time', NEPAL + 60_000, {}, 0, NEPAL],
])('tells the time on a device whose clock is %s', (_, error, headers, expected, shift) => {
  vi.setSystemTime(NOON + error);
  learnTime(answer(NOON, headers));
  // Headers tell no parts of a second.
  expect(Math.abs(now() - NOON - expected)).toBeLessThanOrEqual(500);
  expect(clockShift.value).toBe(shift);
  const known = now();
  // An answer without a date must change nothing.
  learnTime(new Response(''));
  // The device's clock is put right, or wrong.
  vi.setSystemTime(NOON + 5 * HOUR_MS);
  expect(now()).toBe(known);
  vi.advanceTimersByTime(HOUR_MS);
  expect(now()).toBe(known + HOUR_MS);
});

it('says so once when the clock turns out to be of another day, though no time zone explains it', async () => {
  vi.resetModules();
  const fresh = await import('./now');
  vi.setSystemTime(NOON + 25 * HOUR_MS + 960_000);
  const hear = vi.fn();
  fresh.clockShift.addListener(hear);
  for (let answers = 0; answers < 2; answers++) fresh.learnTime(answer(NOON));
  expect([Math.abs(fresh.now() - NOON) < 1_000, fresh.clockShift.value]).toEqual([true, 0]);
  // The shift is 0 before and after, so only this call tells listeners of the correction.
  expect(hear).toHaveBeenCalledTimes(1);
});

it('says so when a day begins, once for each', () => {
  learnTime(answer(NOON));
  const hear = vi.fn();
  const stop = clockShift.addListener(hear);
  vi.advanceTimersByTime(midnightAfter(NOON) - NOON - 1_000);
  expect(hear).not.toHaveBeenCalled();
  // Starting one second before midnight, 25 hours pass that midnight and the next.
  vi.advanceTimersByTime(25 * HOUR_MS);
  expect(hear).toHaveBeenCalledTimes(2);
  // `clockShift` is shared, so a listener left behind would go on hearing in later tests.
  stop();
});

it('says nothing of the minutes that a phone has slept, whose own count stands still meanwhile', () => {
  learnTime(answer(NOON));
  const hear = vi.fn();
  const stop = clockShift.addListener(hear);
  // Only the system time jumps; `performance.now()` stays, as in sleep.
  vi.setSystemTime(NOON + 1_200_000);
  learnTime(answer(NOON + 1_200_000));
  expect([now() >= NOON + 1_200_000, hear.mock.calls.length]).toEqual([true, 0]);
  stop();
});

it('is a whole number: what is stored with it is read as one', () => {
  vi.advanceTimersByTime(0.3);
  learnTime(answer(NOON - HOUR_MS), performance.now() - 0.25);
  expect(Number.isInteger(now())).toBe(true);
});

it('stays as it is while it can be right: answers take their time', () => {
  learnTime(answer(NOON));
  const known = now();
  const askedAt = performance.now();
  vi.advanceTimersByTime(4_000);
  // Dated one second after the question but read after four: the other three may be the way back,
  // so nothing is corrected.
  learnTime(answer(NOON + 1_000), askedAt);
  expect(now()).toBe(known + 4_000);
});

it('ends the day where the player does', () => {
  vi.setSystemTime(NOON + 2 * HOUR_MS);
  learnTime(answer(NOON));
  const midnight = new Date(NOON).setHours(24, 0, 0, 0);
  // The device is two hours ahead, so its midnight comes two hours earlier in true time.
  expect(midnightAfter(NOON)).toBe(midnight - 2 * HOUR_MS);
});
