import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SocketHandlers } from './mobile_web_socket';
import type { CustomOrbelAnswer } from './orbel_answer';
import { OrbelHub } from './orbel_hub';
import { askOrbel } from './orbel_request';
import { Subscription } from './subscription';

/** Connections that a test opens, answers and cuts by hand. */
class Line {
  readonly sent: { command: string; rid?: string; params: Record<string, unknown> }[] = [];
  constructor(
    readonly url: string,
    readonly handlers: SocketHandlers,
  ) {}
  send = (text: string) => void this.sent.push(JSON.parse(text));
  close = () => this.handlers.onDone();
  answer = (rid: string | undefined, data: unknown = {}, code = 0) =>
    this.handlers.onData(JSON.stringify({ code, rid, data }));
  startSession = () => this.answer('CREATE_SESSION', { sid: 'S' });
  commands = () => this.sent.map(({ command }) => command);
}

let lines: Line[];
let heard: CustomOrbelAnswer[];
let hub: OrbelHub;
const line = () => lines.at(-1) as Line;
const request = { command: 'get', params: { what: null, where: { a: null, b: [null] } }, rid: 'GAMES' };

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  lines = [];
  heard = [];
  hub = new OrbelHub({
    urls: () => ['one', 'two', 'three'],
    sessionRequest: () => ({ command: 'request_session', params: {}, rid: 'CREATE_SESSION' }),
    openSession: () => true,
    connect: (url, handlers) => {
      lines.push(new Line(url, handlers));
      return line();
    },
  });
  hub.channelStream.subscribe((answer) => heard.push(answer));
  hub.boot();
});
afterEach(() => vi.useRealTimers());

it('sends what waited for the session, without nulls, and announces the session', () => {
  hub.sinkSendCommand.next(request);
  hub.sinkSendCommand.next(request);
  expect(line().commands()).toEqual(['request_session']);
  line().startSession();
  expect(line().commands()).toEqual(['request_session', 'get', 'get']);
  expect(line().sent[1]?.params).toEqual({ where: { b: [null] } });
  expect(heard.map(({ rid }) => rid)).toEqual(['CREATE_SESSION', 'RECONNECT']);
  vi.advanceTimersByTime(10_000);
  expect(heard).toHaveLength(2);
});

it('restores the login before anything else of a session', async () => {
  const restore = { command: 'restore_login', params: {}, rid: 'RESTORE_LOGIN' };
  const restored = vi.fn();
  hub.addSessionStep(async (orbel) => restored((await askOrbel(orbel, restore)).madeUp));
  const answer = askOrbel(hub, request);
  line().startSession();
  expect([hub.inSession, line().commands()]).toEqual([false, ['request_session', 'restore_login']]);
  line().answer(line().sent.at(-1)?.rid);
  await vi.advanceTimersByTimeAsync(0);
  expect([hub.inSession, line().commands()[2]]).toEqual([true, 'get']);
  line().answer(lastRid(), { fine: 1 });
  await expect(answer).resolves.toMatchObject({ data: { fine: 1 } });
  expect(restored.mock.calls).toEqual([[undefined]]);
});

it('goes on without a step that fails or never ends', async () => {
  hub.addSessionStep(() => Promise.reject(new Error('no login')));
  hub.addSessionStep(() => new Promise(() => {}));
  line().startSession();
  await vi.advanceTimersByTimeAsync(7_999);
  expect(hub.inSession).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  expect(hub.inSession).toBe(true);
});

it('tells the sender of a request that never left', () => {
  hub.sinkSendCommand.next(request);
  hub.sinkSendCommand.next({ command: 'unsubscribe', params: {} });
  line().close();
  vi.advanceTimersByTime(10_000);
  expect(heard).toMatchObject([{ rid: 'GAMES', error: true, madeUp: 'notSent' }]);
  line().startSession();
  expect(line().commands()).toEqual(['request_session']);
});

it('walks the addresses until one answers, also past one that hangs', () => {
  line().close();
  vi.advanceTimersByTime(3_000);
  vi.advanceTimersByTime(10_000 + 3_000);
  expect(lines.map(({ url }) => url)).toEqual(['one', 'two', 'three']);
  line().startSession();
  expect(hub.socketEnable.value).toBe(true);
  line().close();
  expect(hub.socketEnable.value).toBe(false);
  vi.advanceTimersByTime(3_000);
  expect(line().url).toBe('two');
});

it('connects to the same address at once when it is closed on purpose', () => {
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  hub.closeSocket();
  expect(lines.map(({ url }) => url)).toEqual(['one', 'two', 'two']);
});

it('goes on to the next address when the session is refused', () => {
  for (let pause = 0; pause < 3; pause++) {
    line().answer('CREATE_SESSION', {}, 5);
    vi.advanceTimersByTime(3_000);
  }
  expect(lines.map(({ url }) => url)).toEqual(['one', 'two', 'three', 'one']);
});

it('gives up a connection that has gone silent, and only such a one', () => {
  line().startSession();
  vi.advanceTimersByTime(60_000);
  hub.sinkSendCommand.next(request);
  vi.advanceTimersByTime(19_000);
  line().answer('0', {});
  vi.advanceTimersByTime(60_000);
  expect(hub.inSession).toBe(true);
  hub.sinkSendCommand.next(request);
  vi.advanceTimersByTime(20_000);
  expect(hub.inSession).toBe(false);
});

it('keeps its session through late news of an older connection', () => {
  const [old] = lines;
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  old?.handlers.onDone();
  old?.answer('LATE');
  expect(hub.inSession).toBe(true);
  expect(heard.map(({ rid }) => rid)).not.toContain('LATE');
});

it('survives frames that are no answers', () => {
  line().startSession();
  for (const frame of ['{', '5', 'null', new ArrayBuffer(2)]) line().handlers.onData(frame);
  line().answer('AFTER');
  expect(heard.at(-1)?.rid).toBe('AFTER');
});

function subscribe() {
  const listener = { onData: vi.fn(), onUpdate: vi.fn(), onError: vi.fn() };
  return { ...listener, subscription: new Subscription(hub, request, listener) };
}
const lastRid = () => line().sent.findLast(({ command }) => command === 'get')?.rid as string;

it('hands on the data of a subscription and its updates, each to its own', () => {
  const early = subscribe();
  line().startSession();
  expect(line().commands()).toEqual(['request_session', 'get']);
  line().answer(lastRid(), { subid: '7', data: { game: {} } });
  const late = subscribe();
  line().answer(lastRid(), { subid: '8', data: {} });
  line().answer('0', { 7: { game: { 1: null } } });
  expect(early.onData.mock.calls).toEqual([[{ game: {} }]]);
  expect(early.onUpdate.mock.calls).toEqual([[{ game: { 1: null } }]]);
  expect(late.onUpdate).not.toHaveBeenCalled();
});

it('asks again after a loss, and ends what it held', () => {
  line().startSession();
  const { onData, subscription } = subscribe();
  line().answer(lastRid(), { subid: '7', data: {} });
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  line().answer(lastRid(), { subid: '9', data: { again: 1 } });
  expect(onData).toHaveBeenLastCalledWith({ again: 1 });
  subscription.dispose();
  expect(line().sent.filter(({ command }) => command === 'unsubscribe')).toMatchObject([
    { params: { subid: '7' } },
    { params: { subid: '9' } },
  ]);
});

it('ends a subscription whose answer comes too late, and keeps it from the listener', () => {
  line().startSession();
  const { onData, subscription } = subscribe();
  subscription.dispose();
  line().answer(lastRid(), { subid: '7', data: {} });
  expect(onData).not.toHaveBeenCalled();
  expect(line().sent.at(-1)).toMatchObject({ command: 'unsubscribe', params: { subid: '7' } });
});

it('reports a refused and an unanswered subscription, and asks again when told', () => {
  line().startSession();
  const { onError, onData, subscription } = subscribe();
  line().answer(lastRid(), {}, 3);
  expect(onError).toHaveBeenCalledOnce();
  subscription.ask();
  vi.advanceTimersByTime(15_000);
  expect(onError).toHaveBeenCalledTimes(2);
  line().answer(lastRid(), { subid: '7', data: {} });
  expect(onData).toHaveBeenCalledOnce();
});

it('ends every one-off request: by its answer, by a loss, by time', async () => {
  const early = askOrbel(hub, request);
  line().startSession();
  line().answer(lastRid(), { fine: 1 });
  await expect(early).resolves.toMatchObject({ error: false, data: { fine: 1 } });

  const lost = askOrbel(hub, request);
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  await expect(lost).resolves.toMatchObject({ error: true, madeUp: 'noAnswer' });

  const unanswered = askOrbel(hub, request);
  vi.advanceTimersByTime(20_000);
  await expect(unanswered).resolves.toMatchObject({ madeUp: 'noAnswer' });
});
