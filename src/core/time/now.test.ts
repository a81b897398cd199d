import { afterEach, expect, it, vi } from 'vitest';
import { learnTime, now } from './now';

const HOUR_MS = 3_600_000;
const NOON = Date.parse('2026-05-05T12:00:00Z');
const answer = (headers: Record<string, string>) => new Response('', { headers });

afterEach(() => {
  vi.useRealTimers();
});

it.each([
  ['three hours ahead', 3 * HOUR_MS, {}, 0],
  ['two hours behind, with an answer from a cache', -2 * HOUR_MS, { age: '600' }, 600_000],
  ['as right as they get', 5_000, {}, 5_000],
])('tells the time on a device whose clock is %s', (_, error, headers, expected) => {
  vi.useFakeTimers({ now: NOON + error });
  learnTime(answer({ date: new Date(NOON).toUTCString(), ...headers }));
  expect(now() - NOON).toBe(expected);
  learnTime(answer({}));
  expect(now() - NOON).toBe(expected);
});
