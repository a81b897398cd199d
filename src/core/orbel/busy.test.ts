/*
 * Holds actions open by promises that the tests settle by hand, to see how long an id stays busy.
 */
import { expect, it, vi } from 'vitest';
import { Busy } from './busy';

it('sends nothing for a second tap, and lets go when the first has ended or has thrown', async () => {
  const busy = new Busy<number>();
  let fail = (_: Error) => {};
  const first = busy.run(1, () => new Promise((_, reject) => (fail = reject)));
  const again = async () => 'again';
  // Only the same id is held back: 1 gives null while 2 runs.
  expect([await busy.run(1, again), await busy.run(2, again)]).toEqual([null, 'again']);
  fail(new Error('no code'));
  await expect(first).rejects.toThrow('no code');
  expect([busy.has(1), await busy.run(1, again)]).toEqual([false, 'again']);
});

it('stays until what was tapped has been read anew, and tells the outcome before', async () => {
  const busy = new Busy<number>();
  let arrive = () => {};
  const claim = async () => 'done';
  // The outcome arrives although `until` is still open; only the id waits for it.
  expect(await busy.run(1, claim, () => new Promise<void>((resolve) => (arrive = resolve)))).toBe('done');
  expect(busy.has(1)).toBe(true);
  arrive();
  // The id goes in a `finally` of the promise, a moment after `arrive`.
  await vi.waitFor(() => expect(busy.has(1)).toBe(false));
});
