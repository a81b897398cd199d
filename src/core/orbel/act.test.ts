/*
 * Plays the back-end for `act`: a test starts the action without waiting for it, then scripts an
 * answer, a refusal or a new connection, and reads the outcome last. `sent` shows that a lost
 * answer never makes the request go out twice. Player and account are module state, which
 * `beforeEach` leaves as the last test had it.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { accountId, playerNumber } from '../player';
import { act } from './act';
import { ScriptedOrbel } from './testing';

const request = { command: 'join', params: {}, rid: 'JOIN' };
let orbel: ScriptedOrbel;
beforeEach(() => {
  orbel = new ScriptedOrbel();
});

it('ends with what the back-end says, and sends nothing while offline', async () => {
  const done = act(orbel, request);
  // `act` gets as far as its request without a pause, so the request is already out when this
  // answer comes.
  orbel.answer('JOIN', { place: 3 });
  expect(await done).toEqual({ is: 'done', data: { place: 3 } });
  const refused = act(orbel, request);
  orbel.answer('JOIN', {}, 16);
  expect(await refused).toMatchObject({ is: 'refused', code: '16' });
  orbel.inSession = false;
  // The 2 are the requests above; the one made offline has added none.
  expect([await act(orbel, request), orbel.sent.length]).toEqual([{ is: 'notSent' }, 2]);
});

it.each([
  [undefined, 'unknown'],
  [true, 'done'],
  [false, 'notSent'],
  [null, 'unknown'],
] as const)('asks in the next session what became of a lost answer: %s is %s', async (found, is) => {
  const look = vi.fn(async () => found ?? null);
  // Undefined stands for an action without `look`, null for a `look` that can't tell.
  const acting = act(orbel, request, found === undefined ? {} : { look });
  orbel.inSession = false;
  // This connection has no session yet: the answer is lost, but `look` must wait for the second
  // one.
  orbel.reconnect();
  await vi.waitFor(() => expect(orbel.sent).toHaveLength(1));
  expect(look).not.toHaveBeenCalled();
  orbel.inSession = true;
  orbel.reconnect();
  expect((await acting).is).toBe(is);
  expect(orbel.sent).toHaveLength(1);
});

it('looks again where the first server hasn’t heard of the request yet', async () => {
  // One entry for each look: after false, `act` pauses for SECOND_LOOK_MS and looks again, and
  // then finds the change.
  const found = [false, true];
  const acting = act(orbel, request, { look: async () => found.shift() ?? null });
  orbel.reconnect();
  expect((await acting).is).toBe('done');
});

it.each([
  [true, 'done'],
  [false, 'refused'],
  [null, 'refused'],
] as const)('looks into a refusal of what another device may have done: %s is %s', async (found, is) => {
  // This refusal is the back-end's own, so `act` looks into it only because of `mayBeDone`, and
  // only once. Null falls back to the refusal.
  const acting = act(orbel, request, { look: async () => found, mayBeDone: true });
  orbel.answer('JOIN', {}, 16);
  expect((await acting).is).toBe(is);
});

it('looks only into the account that it left from', async () => {
  const look = vi.fn(async () => true);
  const acting = act(orbel, request, { look });
  // The account changes but `playerNumber` doesn't, so the action still ends, though without a
  // look.
  accountId.value = '8';
  orbel.reconnect();
  expect([await acting, look.mock.calls]).toEqual([{ is: 'unknown' }, []]);
});

it('sends nothing once the player has gone over to another account while something was read first', async () => {
  const acting = act(orbel, request, async () => {
    accountId.value = '9';
    return {};
  });
  expect([await acting, orbel.sent]).toEqual([{ is: 'notSent' }, []]);
});

it.each([1000, 99, 2455])('takes %i, which leaves open what was done, for a lost answer', async (code) => {
  for (const [found, is] of [
    [true, 'done'],
    [false, 'refused'],
    [null, 'unknown'],
  ] as const) {
    // False gives 'refused' and not 'notSent', since these answers carry an error code.
    const acting = act(orbel, request, { look: async () => found });
    orbel.answer('JOIN', {}, code);
    expect((await acting).is).toBe(is);
  }
});

it('tells nobody once the player has left', async () => {
  const told = vi.fn();
  void act(orbel, request).then(told);
  playerNumber.value++;
  orbel.answer('JOIN');
  // One turn of the timers lets all waiting promises go on, so `told` would have been called by
  // now.
  await new Promise((done) => setTimeout(done));
  expect(told).not.toHaveBeenCalled();
});

it('tells nobody who has come while a lost answer was looked up', async () => {
  const told = vi.fn();
  // The look changes the player and still gives true: without the check after it, the newcomer
  // would hear 'done'.
  void act(orbel, request, { look: async () => Boolean(++playerNumber.value) }).then(told);
  orbel.reconnect();
  await new Promise((done) => setTimeout(done));
  expect(told).not.toHaveBeenCalled();
});

it('hears the answer that a phone has kept while it slept, though its time is over', async () => {
  vi.useFakeTimers();
  const acting = act(orbel, request);
  const awake = performance.now;
  // The clock gets 60 seconds ahead of the timers, as it does when a device has slept.
  vi.spyOn(performance, 'now').mockImplementation(() => awake() + 60_000);
  vi.advanceTimersByTime(20_000);
  orbel.answer('JOIN', { place: 3 });
  expect((await acting).is).toBe('done');
  vi.restoreAllMocks();
  vi.useRealTimers();
});
