/*
 * Follows one kept answer through sessions, refusals, wallets and listeners. Each test asks
 * through `load`, `look` or a reconnect, scripts what comes back, and compares the state with the
 * number of requests sent. The timers are fake, so that pauses of seconds can be measured to the
 * millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ChangeNotifier } from '../notifier';
import { walletChanges } from '../player';
import { KeptAnswer } from './kept_answer';
import { askForChange } from './orbel_request';
import { ScriptedOrbel } from './testing';

let orbel: ScriptedOrbel;
let kept: KeptAnswer<number>;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  orbel = new ScriptedOrbel();
  // Three ways to read: a number is of use, 0 included, 'broken' throws, and anything else gives
  // null.
  kept = new KeptAnswer(orbel, { command: 'count', params: {}, rid: 'COUNT' }, ({ count }) => {
    if (count === 'broken') throw new Error('unreadable');
    return typeof count === 'number' ? count : null;
  });
});
afterEach(() => {
  kept.dispose();
  vi.useRealTimers();
});

/**
 * Advancing by 0 ms runs the promises that wait for the answer, so that the state can be read
 * right after.
 */
const answer = async (count: unknown, code = 0) => {
  orbel.answer('COUNT', { count }, code);
  await vi.advanceTimersByTimeAsync(0);
};
const state = () => [kept.status, kept.data];

it('asks from the first load on, anew in each session, and keeps what it has meanwhile', async () => {
  kept.addListener(() => {});
  orbel.reconnect();
  // Nobody has called `load` yet, so the new session sends nothing, even with a listener.
  expect([state(), orbel.sent.length]).toEqual([['idle', null], 0]);
  void kept.load();
  expect(state()).toEqual(['loading', null]);
  await answer(0);
  orbel.reconnect();
  // The second request is still out: status and data stay as they were, and the 0 counts as data.
  expect([state(), orbel.sent.length]).toEqual([['loaded', 0], 2]);
  await answer(2);
  expect(state()).toEqual(['loaded', 2]);
  const looked = kept.look((count) => count);
  // The code 1 makes this a refusal: `look` gives null, and the 3 doesn't replace the 2.
  await answer(3, 1);
  expect([await looked, kept.data]).toEqual([null, 2]);
});

it('asks once more after a change, which the server that answers may not know of yet', async () => {
  kept.addListener(() => {});
  void askForChange(orbel, { command: 'add', params: {}, rid: 'ADD' });
  orbel.answer('ADD', {});
  await vi.advanceTimersByTimeAsync(0);
  void kept.load();
  await answer(1);
  // The first answer came right after the change, so a second request goes out within these five
  // seconds. The minute after it brings no third.
  await vi.advanceTimersByTimeAsync(5_000);
  await answer(2);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([kept.data, orbel.asked('COUNT').length]).toEqual([2, 2]);
});

it('forgets what belongs to another wallet, also what its line still says', async () => {
  kept.addListener(() => {});
  void kept.load();
  await answer(1);
  const looked = kept.look((count) => count);
  orbel.inSession = false;
  walletChanges.value++;
  expect(state()).toEqual(['loading', null]);
  // This answers the question asked before the wallet changed, so neither `look` nor the data may
  // take it.
  await answer(1);
  expect([await looked, ...state()]).toEqual([null, 'loading', null]);
  orbel.inSession = true;
  orbel.reconnect();
  await answer(2);
  // The three are the load, the look and the new session's request.
  expect([...state(), orbel.sent.length]).toEqual(['loaded', 2, 3]);
});

it('leaves together with the session that it waits for, once', async () => {
  orbel.inSession = false;
  void kept.load();
  orbel.inSession = true;
  orbel.reconnect();
  await answer(1);
  // The waiting load and the new session both call for a request, yet only one may leave.
  expect([state(), orbel.sent.length]).toEqual([['loaded', 1], 1]);
});

it('pauses longer and longer while it is refused or gets nothing of use', async () => {
  // Takes the chance out of the pauses, so that they are exactly 1, 2 and 4 seconds.
  vi.spyOn(Math, 'random').mockReturnValue(1);
  kept.addListener(() => {});
  void kept.load();
  for (const [pause, count, code] of [
    [1_000, 1, 3],
    [2_000, 'nonsense', 0],
    [4_000, 'broken', 0],
  ] as const) {
    const before = orbel.sent.length;
    await answer(count, code);
    // A poll must not cut the pause short: no request leaves until its last millisecond.
    kept.poll();
    expect(state()).toEqual(['error', null]);
    await vi.advanceTimersByTimeAsync(pause - 1);
    expect(orbel.sent).toHaveLength(before);
    await vi.advanceTimersByTimeAsync(1);
    // The new request is out, but the error stays until an answer of use comes.
    expect([kept.status, orbel.sent.length]).toEqual(['error', before + 1]);
  }
  await answer(1);
  expect([...state(), kept.errorText]).toEqual(['loaded', 1, '']);
});

it('rests while nobody listens, and asks again as soon as somebody does, also through a provider', async () => {
  class Page extends ChangeNotifier {
    /**
     * `handOn` listens to `kept` only while the page itself has a listener, so both rest together.
     */
    readonly count = this.handOn(kept);
  }
  const page = new Page();
  const heard = vi.fn();
  const leave = page.addListener(heard);
  void kept.load();
  await answer(1);
  expect(heard).toHaveBeenCalled();
  leave();
  orbel.reconnect();
  // Still the one request from `load`: the reconnect found nobody listening.
  expect(orbel.sent).toHaveLength(1);
  const { version } = page;
  page.addListener(heard);
  expect(orbel.sent).toHaveLength(2);
  await answer(2);
  // The version has grown since the page was left, which tells a view that it has to draw anew.
  expect([page.count.data, page.version > version]).toEqual([2, true]);
});
