/*
 * Plays through the life of a CluesProvider without a network or real waiting: timers are faked
 * and the global WebSocket is replaced. Fake sockets gather in one list in the order of their
 * making, so a test can count connections and speak as the server through a socket's handlers. The
 * list is emptied before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CluesProvider } from './clues_provider';

const sockets: FakeSocket[] = [];

class FakeSocket {
  static readonly CONNECTING = 0;
  static readonly OPEN = 1;
  /**
   * Open from the start, since the fake never reports an opening.
   */
  readyState = FakeSocket.OPEN;
  readonly sent: string[] = [];
  onmessage = (_: { data: unknown }) => {};
  onclose = (_: { code: number }) => {};
  constructor() {
    sockets.push(this);
  }
  send(text: string) {
    this.sent.push(text);
  }
  /**
   * Reports nothing back: a test calls onclose itself where a line is to end.
   */
  close() {}
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', FakeSocket);
  sockets.length = 0;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const clue = (text: string) => [{ market_id: 1, selection: 2, text }];

it('follows a match in play over lost connections, and hears of no other match', async () => {
  const orbel = new ScriptedOrbel();
  const clues = new CluesProvider(orbel, 7, {
    fetch: async () => [],
    socket: () => 'wss://clues.example',
    greeting: () => ({ partner_id: 4 }),
  });
  clues.follow(true, 'en');
  expect(JSON.parse(sockets[0]?.sent[0] ?? '')).toMatchObject({
    subscription_type: 'event',
    match_id: '7',
    lang: 'en',
    action: 'subscribe',
    partner_id: 4,
  });
  const say = (match_id: unknown, text: string) =>
    sockets.at(-1)?.onmessage({ data: JSON.stringify({ match_id, data: { clues: clue(text) } }) });
  const texts = () => clues.insights?.map(({ text }) => text);
  say('8', 'another');
  sockets[0]?.onmessage({ data: 'no JSON' });
  // Both messages are dropped, so insights is still null, not an empty list. No time has passed
  // yet, so the patience hasn't run out either.
  expect(texts()).toBeUndefined();
  const { language } = clues;
  say('7', 'first');
  expect(clues.language).toBe(language);
  sockets[0]?.onclose({ code: 1006 });
  // Long enough for the first retry, which starts from 3 seconds. The patience of 3 seconds also
  // ends here, but it fills in an empty list only where insights is null, so 'first' stays.
  await vi.advanceTimersByTimeAsync(4_500);
  expect([sockets.length, texts()]).toEqual([2, ['first']]);
  say('7', 'second');
  expect(texts()).toEqual(['second']);

  // In another network the old line would hear nothing more, and its end is told only minutes later.
  orbel.reconnect();
  // The new session has already replaced this socket. Its late end must not start another retry,
  // or there would be four sockets.
  sockets[1]?.onclose({ code: 1006 });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sockets).toHaveLength(3);

  clues.dispose();
  // After dispose neither the end of the last socket nor a new session may connect again.
  sockets[2]?.onclose({ code: 1006 });
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sockets).toHaveLength(3);
});

it('leaves nothing from before the start beside live prices', async () => {
  const clues = new CluesProvider(new ScriptedOrbel(), 7, {
    fetch: async () => [{ marketId: 1, selection: 2, text: 'Never lost here', marketName: '' }],
    socket: () => 'wss://clues.example',
    greeting: () => ({}),
  });
  clues.follow(false, 'en');
  await vi.advanceTimersByTimeAsync(3_000);
  expect(clues.insights).toHaveLength(1);
  clues.follow(true, 'en');
  // Going live sets insights to null at once. The socket stays silent, so after 3 seconds the
  // patience puts an empty list there.
  await vi.advanceTimersByTimeAsync(3_000);
  expect(clues.insights).toEqual([]);
  clues.dispose();
});

it('takes silence for nothing to say', async () => {
  const clues = new CluesProvider(new ScriptedOrbel(), 7, {
    // Never settles, so only the patience can end the wait.
    fetch: () => new Promise(() => {}),
    socket: () => '',
    greeting: () => ({}),
  });
  clues.follow(false, 'en');
  await vi.advanceTimersByTimeAsync(3_000);
  expect(clues.insights).toEqual([]);
});
