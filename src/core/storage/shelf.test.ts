/*
 * Runs the shelf on fake timers against a mocked `get`, whose one promise stays open until the
 * test resolves it.
 */
import { get } from 'idb-keyval';
import { expect, it, vi } from 'vitest';
import { Shelf } from './shelf';

vi.mock('idb-keyval', () => ({ createStore: () => {}, get: vi.fn() }));

it('waits only once for a browser that doesn’t answer, and takes what it says later', async () => {
  vi.useFakeTimers();
  let answer = (_: unknown) => {};
  vi.mocked(get).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const reading = Shelf.get('texts').then(() => Shelf.get('form'));
  // Enough for 3,000 ms on the first key and 200 on the second; two full waits would take 6,000.
  await vi.advanceTimersByTimeAsync(3_500);
  expect(await reading).toBeUndefined();
  answer('late');
  expect(await Shelf.get('texts')).toBe('late');
  vi.useRealTimers();
});
