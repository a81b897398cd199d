// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ValueNotifier } from '../notifier';
import { AppStateProvider } from './app_state_provider';

/**
 * One object plays the connection for all tests. `beforeEach` doesn't put back `inSession`,
 * `isRenewing` or `sessions`, so a test that changes them leaves them changed for the next one.
 */
const line = {
  closeSocket: vi.fn(),
  isHeard: vi.fn(),
  isAnswering: vi.fn(),
  reconnectNow: vi.fn(),
  inSession: true,
  isRenewing: false,
  sessions: 2,
  socketEnable: new ValueNotifier(true),
  isHoldingBack: new ValueNotifier(false),
};
/**
 * One entry for each time the host is asked, in that order: `answers[1]` settles the second
 * question.
 */
let answers: ((connected: boolean) => void)[];
let state: AppStateProvider;

beforeEach(() => {
  vi.useFakeTimers();
  line.closeSocket.mockClear();
  line.reconnectNow.mockClear();
  line.isHeard.mockClear();
  // `mockClear` forgets the calls but keeps the behaviour, so what an earlier test has set is
  // replaced here.
  line.isHeard.mockResolvedValue(false);
  line.socketEnable.value = true;
  answers = [];
  state = new AppStateProvider(() => new Promise((resolve) => answers.push(resolve)), line);
});
afterEach(() => {
  // Disposed while the fake timers are still in place, as `window`, `document` and `line` outlive
  // the test and would go on reaching this provider.
  state.dispose();
  vi.useRealTimers();
});

const answer = async (index: number, connected: boolean) => {
  // A question that was never asked is passed over in silence, and shows only in the expectations
  // that follow. Advancing by 0 lets promises settle without moving the clock.
  answers[index]?.(connected);
  await vi.advanceTimersByTimeAsync(0);
};

it('connects anew when the network is back', async () => {
  window.dispatchEvent(new Event('offline'));
  await answer(0, false);
  expect(state.networkStatus).toBe('off');
  // No event tells when a server is back in reach: the provider looks for itself.
  await vi.advanceTimersByTimeAsync(3_000);
  // There is a second question only if the provider has asked again within the three seconds.
  await answer(1, true);
  expect(state.networkStatus).toBe('on');
  expect(line.closeSocket).toHaveBeenCalledOnce();
});

it('finds out by itself that a lost line is due to the network, and tries it as soon as that is back', async () => {
  line.inSession = false;
  line.socketEnable.value = false;
  await vi.advanceTimersByTimeAsync(4_000);
  await answer(0, false);
  await answer(1, false);
  expect(state.loss).toBe('network');
  await vi.advanceTimersByTimeAsync(3_000);
  // The third question is still open here, and the line is left alone until it is answered.
  expect(line.reconnectNow).not.toHaveBeenCalled();
  await answer(2, true);
  expect(line.reconnectNow).toHaveBeenCalledOnce();
  // Put back by hand, for the tests that follow.
  line.inSession = true;
});

it('believes a new session at once, though the host of the files still gives no answer', async () => {
  line.socketEnable.value = false;
  await vi.advanceTimersByTimeAsync(4_000);
  await answer(0, false);
  await answer(1, false);
  expect(state.loss).toBe('network');
  await vi.advanceTimersByTimeAsync(3_000);
  line.socketEnable.value = true;
  // Nothing is awaited after the switch, so the provider has to react within the notifier's own
  // call.
  expect([state.loss, state.isConnected]).toEqual([null, true]);
  // The answer to a question from before the new session must not bring the loss back.
  await answer(2, false);
  expect([state.loss, state.isConnected]).toEqual([null, true]);
});

it('ends no session that has begun while the host was asked', async () => {
  line.inSession = false;
  window.dispatchEvent(new Event('online'));
  line.inSession = true;
  // The session begins between question and answer. A provider that went by the state at the time
  // of asking would act on the wrong one.
  line.sessions++;
  await answer(0, true);
  expect([line.closeSocket.mock.calls.length, line.reconnectNow.mock.calls.length]).toEqual([0, 1]);
});

it('says that a connection is missing which was lost before anybody listened', () => {
  line.socketEnable.value = false;
  // Built after the loss, so no change is left to hear: it has to read the value as it starts.
  // `afterEach` doesn't know this one, hence its own `dispose`.
  const later = new AppStateProvider(async () => true, line);
  vi.advanceTimersByTime(4_000);
  expect(later.loss).toBe('socket');
  later.dispose();
});

it('tells of no lost connection while the client changes its session on a slow line', () => {
  line.isRenewing = true;
  line.socketEnable.value = false;
  // Already over before any time passes: the provider must have noted the renewal at the moment of
  // the loss. A plain loss shows after 4 s, this one not after 6 s, but by 10 s.
  line.isRenewing = false;
  vi.advanceTimersByTime(6_000);
  expect([state.loss, state.isUpToDate]).toEqual([null, false]);
  vi.advanceTimersByTime(4_000);
  expect(state.loss).toBe('socket');
});

it('believes a connection on which something is heard, whatever the host of the files does', async () => {
  line.isHeard.mockResolvedValue(true);
  window.dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(0);
  await answer(0, false);
  window.dispatchEvent(new Event('online'));
  await answer(1, true);
  expect([state.networkStatus, line.closeSocket.mock.calls]).toEqual(['on', []]);
});

it('believes the latest check, not the slowest', async () => {
  window.dispatchEvent(new Event('offline'));
  window.dispatchEvent(new Event('online'));
  // Answered in reverse: the older question gets its "no" last, and that must not count.
  await answer(1, true);
  await answer(0, false);
  expect(state.networkStatus).toBe('on');
});

it('says that the line is slow when a tap brings nothing, until something is heard', async () => {
  // Hides the outer `answers`: these are what the line says to three successive waits.
  const answers = [false, false, true];
  line.isAnswering.mockImplementation(
    (ms) => new Promise((resolve) => setTimeout(() => resolve(answers.shift()), ms)),
  );
  void state.onTap();
  void state.onTap();
  const seen: boolean[] = [];
  for (let step = 0; step < 4; step++) {
    seen.push(state.isSlow);
    await vi.advanceTimersByTimeAsync(4_000);
  }
  expect(seen).toEqual([false, true, true, false]);
  // Two taps, but three waits in all: the second tap starts no round of its own.
  expect(line.isAnswering).toHaveBeenCalledTimes(3);
});

it('trusts no price after a sleep until the line is heard, or a new session has answered', async () => {
  let hear = (_: boolean) => {};
  line.isHeard.mockImplementation(
    () =>
      new Promise((resolve) => {
        hear = resolve;
      }),
  );
  const seen: boolean[] = [];
  // A laptop is opened, and then a page comes back into sight. The second time the line is dead.
  for (const isAlive of [true, false]) {
    // Moving the clock fires no timer. The second that follows lets a check like that of `onWake`
    // run, which finds six hours gone where it allows three seconds.
    vi.setSystemTime(Date.now() + 6 * 3_600_000);
    vi.advanceTimersByTime(1_000);
    seen.push(state.isUpToDate);
    hear(isAlive);
    await vi.advanceTimersByTimeAsync(0);
    seen.push(state.isUpToDate, state.isConnected);
  }
  line.socketEnable.value = false;
  line.socketEnable.value = true;
  // The prices are those of before the sleep until the new session has answered.
  seen.push(state.isUpToDate, state.isWakingUp);
  await vi.advanceTimersByTimeAsync(1_000);
  seen.push(state.isUpToDate, state.isWakingUp);
  // Three values for each round, then two pairs. In the second round the prices stay in doubt
  // while `isConnected` is still true, for the socket hasn't been reported lost yet.
  expect(seen).toEqual([false, true, true, false, false, true, false, true, true, false]);
});

it('has the line tried at once for a player who comes back, whatever the host of the files does', () => {
  document.dispatchEvent(new Event('visibilitychange'));
  expect(line.reconnectNow).toHaveBeenCalledOnce();
});

it('doubts the prices anew in each session, though the lost one was heard after a sleep', async () => {
  line.isHeard.mockResolvedValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(0);
  line.socketEnable.value = false;
  line.socketEnable.value = true;
  await vi.advanceTimersByTimeAsync(900);
  // A sign of life from the old session doesn't carry over: the new one is doubted at 900 ms and
  // believed at 1,000.
  expect([state.isUpToDate, state.isWakingUp]).toEqual([false, true]);
  await vi.advanceTimersByTimeAsync(100);
  expect([state.isUpToDate, state.isWakingUp]).toEqual([true, false]);
});

it('gives a new session time for its first prices, though a late timer tells of the sleep once more', async () => {
  vi.setSystemTime(Date.now() + 6 * 3_600_000);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(700);
  line.socketEnable.value = false;
  line.socketEnable.value = true;
  // The first sign of the new session needn't be a price.
  line.isHeard.mockResolvedValue(true);
  await vi.advanceTimersByTimeAsync(900);
  // One call is for the return, the other for the late timer, which fires 300 ms into the new
  // session. Its good answer must not cut the wait of a full second short.
  expect([line.isHeard.mock.calls.length, state.isUpToDate]).toEqual([2, false]);
  await vi.advanceTimersByTimeAsync(100);
  expect(state.isUpToDate).toBe(true);
});

it('locks at once what may be old, and covers the pages only when a loss lasts', async () => {
  const covers: unknown[] = [];
  // The third and fourth rows are one loss, 3 s and then 1 s, and the cover comes at 4 s. The
  // second row starts the count anew, or the cover would come earlier.
  for (const [isUp, seconds] of [
    [false, 3],
    [true, 3],
    [false, 3],
    [false, 1],
    [true, 1],
  ] as const) {
    line.socketEnable.value = isUp;
    await vi.advanceTimersByTimeAsync(1_000 * seconds);
    covers.push([state.isUpToDate, state.isWakingUp, state.cover]);
  }
  expect(covers).toEqual([
    [false, true, null],
    [true, false, null],
    [false, true, null],
    [false, false, 'socket'],
    [true, false, null],
  ]);
});

it('has patience anew with a line that was lost out of sight', async () => {
  line.socketEnable.value = false;
  const losses: unknown[] = [];
  for (const seconds of [4, 3, 1]) {
    await vi.advanceTimersByTimeAsync(1_000 * seconds);
    losses.push(state.loss);
    // The page counts as visible throughout, so this event reads as a return. The loss is taken
    // back and needs another 3 + 1 seconds to show.
    if (seconds === 4) document.dispatchEvent(new Event('visibilitychange'));
  }
  expect(losses).toEqual(['socket', null, 'socket']);
});

it('covers no page of others, which goes on without this connection', async () => {
  const leave = state.spareForeignPage();
  line.socketEnable.value = false;
  await vi.advanceTimersByTimeAsync(4_000);
  expect([state.cover, state.loss]).toEqual([null, 'socket']);
  leave();
  // The loss went on being counted meanwhile, so the cover is there at once, with no new wait.
  expect(state.cover).toBe('socket');
});
