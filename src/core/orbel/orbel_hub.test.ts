/*
 * These tests run an OrbelHub against hand-made connections and a fake clock, so that a test
 * decides what the back-end says and when time passes. A request goes in through the hub,
 * askOrbel, upload or Subscription, shows up as a parsed frame in the newest Line, and the test
 * plays the answer back through that Line's handlers. beforeEach boots a fresh hub whose first
 * connection is already open when a test begins, but without a session until startSession is
 * called. Delivery and closing are synchronous, while pauses need the fake clock to move and
 * promise callbacks need an await or an async advance.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { errorKeys, loadErrorKeys } from './error_keys';
import type { SocketHandlers } from './mobile_web_socket';
import type { CustomOrbelAnswer } from './orbel_answer';
import { type HubOptions, OrbelHub } from './orbel_hub';
import { askOrbel } from './orbel_request';
import { Subscription } from './subscription';
import { upload } from './upload';

// With spy, the real functions stay in place but are wrapped, so a test can override a single call
// of them with mockReturnValueOnce.
vi.mock('./error_keys', { spy: true });
beforeAll(() => loadErrorKeys());

/** Connections that a test opens, answers and cuts by hand. */
class Line {
  /**
   * Holds the frames as parsed from the text handed over, in sending order, so that checks see
   * what really went over the line.
   */
  readonly sent: { command: string; rid?: string; params: Record<string, unknown> }[] = [];
  constructor(
    readonly url: string,
    readonly handlers: SocketHandlers,
  ) {}
  /**
   * As a field rather than a prototype method, this can be replaced on one connection, which the
   * upload tests do to let frames vanish.
   */
  send = (text: string) => void this.sent.push(JSON.parse(text));
  /**
   * Reports the end during the call itself, so the hub hears of it in the same way whether the
   * test cuts the line or the hub closes it.
   */
  close = () => this.handlers.onDone();
  /**
   * A test sets this amount by hand. As unsent reads it anew at every call, lowering it looks to
   * the hub like data moving out.
   */
  waiting = 0;
  unsent = () => this.waiting;
  /**
   * An undefined rid is left out by JSON.stringify, so such a frame has no rid at all. Code 0 is
   * the good case; the tests pass other codes to refuse something.
   */
  answer = (rid: string | undefined, data: unknown = {}, code = 0) =>
    this.handlers.onData(JSON.stringify({ code, rid, data }));
  /**
   * The rid has to match that of sessionRequest in the options below, or the hub couldn't relate
   * this answer to its request for a session.
   */
  startSession = () => this.answer('CREATE_SESSION', { sid: 'S' });
  commands = () => this.sent.map(({ command }) => command);
}

let lines: Line[];
const onNoSession = vi.fn();
let heard: CustomOrbelAnswer[];
let hub: OrbelHub;
/**
 * Looks up the newest connection at every call. After a reconnect the same expression means
 * another Line, so a test that still needs the older one must keep it beforehand.
 */
const line = () => lines.at(-1) as Line;
/**
 * The nulls sit at three places, directly in params, in a nested object and in an array, because
 * they aren't all treated alike when the request is sent.
 */
const request = { command: 'get', params: { what: null, where: { a: null, b: [null] } }, rid: 'GAMES' };

const options: HubOptions = {
  urls: () => ['one', 'two', 'three'],
  onNoSession,
  signOfLifeRequest: () => ({ command: 'sign', params: {} }),
  sessionRequest: () => ({ command: 'request_session', params: {}, rid: 'CREATE_SESSION' }),
  openSession: () => true,
  connect: (url, handlers) => {
    lines.push(new Line(url, handlers));
    return line();
  },
};

beforeEach(() => {
  vi.useFakeTimers();
  // Fixes anything drawn at random, so that the waits in the tests can be exact. Real calls stay
  // below 1, so this value lies just above their range.
  vi.spyOn(Math, 'random').mockReturnValue(1);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  onNoSession.mockClear();
  lines = [];
  heard = [];
  // The clock must be faked and the lists emptied before the hub exists, and the listener must be
  // in place before boot, so that no timer runs on real time and no answer is missed.
  hub = new OrbelHub(options);
  hub.channelStream.subscribe((answer) => heard.push(answer));
  hub.boot();
});
afterEach(() => vi.useRealTimers());

it('asks for the session once it is booted, on the connection that stands by then', () => {
  const early = new OrbelHub(options);
  early.prepare();
  // The first of the two connections belongs to the hub from beforeEach. The second comes from
  // prepare, which opens it but sends nothing yet.
  expect([lines.length, line().sent]).toEqual([2, []]);
  early.boot();
  expect([lines.length, line().commands()]).toEqual([2, ['request_session']]);
});

it('sends what waited for the session, without nulls, and announces the session', () => {
  hub.sinkSendCommand.next(request);
  hub.sinkSendCommand.next(request);
  expect(line().commands()).toEqual(['request_session']);
  line().startSession();
  expect(line().commands()).toEqual(['request_session', 'get', 'get']);
  // The null entries of objects are gone, at the top as well as inside where. The one in the array
  // stays, since dropping it would shift the positions after it.
  expect(line().sent[1]?.params).toEqual({ where: { b: [null] } });
  // The back-end has sent just one frame here, so RECONNECT comes from the hub itself, as its
  // announcement of the session.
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
  // No time passes here, but the promise callbacks get their turn: the step can finish, and only
  // then does the hub count as in session and release the waiting request.
  await vi.advanceTimersByTimeAsync(0);
  expect([hub.inSession, line().commands()[2]]).toEqual([true, 'get']);
  line().answer(lastRid(), { fine: 1 });
  await expect(answer).resolves.toMatchObject({ data: { fine: 1 } });
  // One call with undefined: the step got a real answer and not one made up for a failure.
  expect(restored.mock.calls).toEqual([[undefined]]);
});

it('asks for prices while a step takes long, and goes on without one that fails or never ends', async () => {
  hub.addSessionStep(() => Promise.reject(new Error('no login')));
  hub.addSessionStep(() => new Promise(() => {}));
  line().startSession();
  hub.sinkSendCommand.next({ command: 'get', params: { source: 'user' } });
  hub.sinkSendCommand.next({ command: 'get', params: { source: 'betting' } });
  const sources = () => line().sent.map(({ params }) => params.source);
  expect(sources()).toEqual([undefined]);
  await vi.advanceTimersByTimeAsync(1_500);
  // After 1.5 s the session counts although a step is still running. The request for betting goes
  // out, while the one for user stays held back. The leading undefined is the session request,
  // which has no source.
  expect([hub.inSession, hub.isHoldingBack.value, sources()]).toEqual([true, true, [undefined, 'betting']]);
  // This makes 8 s since the session started. By then the hub no longer waits for the step that
  // never ends, and the request for user leaves as well.
  await vi.advanceTimersByTimeAsync(6_500);
  expect([hub.isHoldingBack.value, sources().at(-1)]).toEqual([false, 'user']);
});

it('takes nothing over into the next session that has waited for a login in this one', async () => {
  hub.addSessionStep(() => new Promise(() => {}));
  line().startSession();
  await vi.advanceTimersByTimeAsync(1_500);
  const bet = askOrbel(hub, { command: 'create_bets', params: {} });
  void askOrbel(hub, { command: 'get', params: { source: 'betting' } });
  // For another player. Nobody waits for the prices that are on their way.
  hub.closeSocket();
  expect(lines).toHaveLength(2);
  await expect(bet).resolves.toMatchObject({ madeUp: 'notSent' });
  line().startSession();
  // The step that never ends runs in the new session, too, so 8 s must pass before held-back
  // requests are released. An earlier check would pass even if the bet were still queued.
  await vi.advanceTimersByTimeAsync(8_000);
  expect(line().commands()).not.toContain('create_bets');
});

it('tells the sender of a request that never left', () => {
  hub.sinkSendCommand.next(request);
  hub.sinkSendCommand.next({ command: 'unsubscribe', params: {} });
  line().close();
  vi.advanceTimersByTime(10_000);
  // The array must match in length as well, so the unsubscribe request, which has no rid, leads to
  // no made-up answer. The later session shows that neither request is sent belatedly.
  expect(heard).toMatchObject([{ rid: 'GAMES', error: true, madeUp: 'notSent' }]);
  line().startSession();
  expect(line().commands()).toEqual(['request_session']);
});

it('walks the addresses without a pause until one answers, also past one that hangs', () => {
  line().close();
  vi.advanceTimersByTime(1);
  // The second address neither answers nor closes. Its silence alone must make the hub move on to
  // the third.
  vi.advanceTimersByTime(10_001);
  expect(lines.map(({ url }) => url)).toEqual(['one', 'two', 'three']);
  line().startSession();
  expect(hub.socketEnable.value).toBe(true);
  line().close();
  expect(hub.socketEnable.value).toBe(false);
  vi.advanceTimersByTime(3_000);
  expect(line().url).toBe('two');
});

it('asks a back-end that is down ever more rarely', () => {
  for (let tenths = 0; tenths < 1_200; tenths++) {
    // During a pause this is still the connection that was closed last, so onDone is reported for
    // it again and again. Such repeats must not lead to extra tries.
    line().close();
    vi.advanceTimersByTime(100);
  }
  // All three addresses at once, after 3 s, after 6 and 12 s more, and then every 16 s.
  expect(lines.length).toBeLessThanOrEqual(33);
});

it('pauses only briefly once the network is back, though a connection from before still leads nowhere', () => {
  const refuse = (times: number, ms: number) => {
    for (let i = 0; i < times; i++) {
      line().close();
      vi.advanceTimersByTime(ms);
    }
  };
  // A minute of refusals lets the pauses grow to their full length. Without that, the short pause
  // checked at the end would prove nothing.
  refuse(60, 1_000);
  hub.reconnectNow();
  // Advancing by 0 ms still fires timers that are due at once, so the addresses are walked without
  // any time passing.
  refuse(5, 0);
  const { length } = lines;
  vi.advanceTimersByTime(3_000);
  expect(lines).toHaveLength(length + 1);
});

it('gives a back-end that announces its restart a moment, and each client another one', () => {
  line().startSession();
  live(4);
  // The argument marks an announced restart. Without it, a session that has lasted 4 s is replaced
  // at once, as a later test shows; here the hub has to wait first.
  line().handlers.onDone(true);
  expect(lines).toHaveLength(1);
  vi.advanceTimersByTime(3_000);
  expect(lines).toHaveLength(2);
});

it('connects to the same address at once when it is closed on purpose', () => {
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  hub.closeSocket();
  expect(lines.map(({ url }) => url)).toEqual(['one', 'two', 'two']);
});

it('makes a connection that had lasted anew at once, and one that fails when the network is known to be back', () => {
  line().startSession();
  live(4);
  line().close();
  expect([lines.length, line().url]).toEqual([2, 'one']);
  // A new connection is already being made, so this call must not open a second one beside it.
  hub.reconnectNow();
  expect(lines).toHaveLength(2);
  line().close();
  expect(lines).toHaveLength(2);
  hub.reconnectNow();
  expect(lines).toHaveLength(3);
});

it('lets no pause of an earlier try end the session that was made meanwhile', () => {
  const early = new OrbelHub(options);
  early.prepare();
  // The newest connection is that of early, so this leaves its next try pending. The second
  // prepare overtakes that try, which must then not fire into the session made below.
  line().close();
  early.prepare();
  early.boot();
  line().startSession();
  const count = lines.length;
  vi.advanceTimersByTime(3_000);
  expect(lines).toHaveLength(count);
});

it('goes on to the next address when the session is refused', () => {
  for (let pause = 0; pause < 3; pause++) {
    line().answer('CREATE_SESSION', {}, 5);
    vi.advanceTimersByTime(3_000);
  }
  expect(lines.map(({ url }) => url)).toEqual(['one', 'two', 'three', 'one']);
});

const commands = (name: string) => line().sent.filter(({ command }) => command === name);

it('gives up a line within 20 s of silence, though nobody asks, but none that gives a sign of life', () => {
  line().startSession();
  // A round lasts 7 s, which makes 70 s in all, far beyond the silence that ends a session. Ten
  // signs in ten rounds means one per round, and their answers aren't handed on to the listeners.
  for (let minute = 0; minute < 10; minute++) {
    vi.advanceTimersByTime(7_000);
    line().answer(commands('sign').at(-1)?.rid);
  }
  expect([hub.inSession, commands('sign').length]).toEqual([true, 10]);
  expect(heard.map(({ rid }) => rid)).toEqual(['CREATE_SESSION', 'RECONNECT']);
  vi.advanceTimersByTime(19_000);
  expect(hub.inSession).toBe(false);
});

it('asks for a sign of life, and for a new session, less often out of sight, but at once when it has to know', () => {
  vi.stubGlobal('document', { visibilityState: 'hidden' });
  line().startSession();
  vi.advanceTimersByTime(44_000);
  // In sight a sign of life is asked for within 7 s. Out of sight nothing is asked for 44 s, and
  // the first request comes by 45 s.
  expect(commands('sign')).toHaveLength(0);
  vi.advanceTimersByTime(1_000);
  line().answer(commands('sign').at(-1)?.rid);
  vi.advanceTimersByTime(20_000);
  expect(commands('sign')).toHaveLength(1);
  vi.stubGlobal('document', { visibilityState: 'visible' });
  void hub.isHeard(3_000);
  expect(commands('sign')).toHaveLength(2);
  // Nobody answers the question that isHeard has just sent, so the line is given up and another
  // connection opened.
  vi.advanceTimersByTime(12_000);
  expect(lines).toHaveLength(2);

  vi.stubGlobal('document', { visibilityState: 'hidden' });
  line().close();
  vi.advanceTimersByTime(44_000);
  expect(lines).toHaveLength(2);
  hub.reconnectNow();
  expect(lines).toHaveLength(3);
  vi.unstubAllGlobals();
});

/** Time passes while prices come in. */
function live(seconds: number): void {
  for (let second = 0; second < seconds; second++) {
    vi.advanceTimersByTime(1_000);
    // Rid 0 carries updates and belongs to no request of the tests. Such a frame answers nobody,
    // but it breaks the silence on the line.
    line().answer('0');
  }
}

it('lets an answer take its time while the line lives', async () => {
  line().startSession();
  const payment = askOrbel(hub, request, { timeoutMs: 60_000 });
  const rid = lastRid();
  // 50 s is more than the 20 s after which the last test sees a request without its own time limit
  // ended. Here the 60 s given above count, and the updates keep the line from falling silent.
  live(50);
  line().answer(rid, { paid: true });
  await expect(payment).resolves.toMatchObject({ data: { paid: true } });
});

it('keeps a line that is silent behind an upload, for as long as that moves', async () => {
  line().startSession();
  line().send = () => {};
  line().waiting = 1_000_000;
  const params = { image: 'x'.repeat(100_000) };
  const share = vi.fn();
  const document = upload(hub, { command: 'upload', params, rid: 'UPLOAD' }, share);
  // Nothing comes in for 90 s, but 10,000 leave every second, 900,000 in all. That progress keeps
  // the session; once the remaining 100,000 stand still for a minute, it is given up.
  for (let seconds = 0; seconds < 90; seconds++) {
    line().waiting -= 10_000;
    vi.advanceTimersByTime(1_000);
  }
  expect(hub.inSession).toBe(true);
  vi.advanceTimersByTime(60_000);
  expect(hub.inSession).toBe(false);
  await expect(document).resolves.toMatchObject({ madeUp: 'noAnswer' });
});

it('waits for an upload that the browser counts as a whole', async () => {
  line().startSession();
  line().send = () => {};
  line().waiting = 6_000_000;
  const document = upload(hub, { command: 'upload', params: { image: 'x'.repeat(100_000) } }, () => {});
  // The amount doesn't move for 150 s and then drops to zero in one step. Standing still must
  // therefore be tolerated for longer when more is waiting: in the test above, 100,000 are given
  // up within 60 s.
  vi.advanceTimersByTime(150_000);
  line().waiting = 0;
  vi.advanceTimersByTime(30_000);
  expect(hub.inSession).toBe(true);
  vi.advanceTimersByTime(100_000);
  expect(hub.inSession).toBe(false);
  await expect(document).resolves.toMatchObject({ madeUp: 'noAnswer' });
});

it('tells whether the line is heard', async () => {
  // The clock stands still during this await, so without a session the answer has to come without
  // waiting out the 4 s.
  expect(await hub.isHeard(4_000)).toBe(false);
  line().startSession();
  const good = hub.isHeard(4_000);
  live(1);
  // The frames that arrived before this question don't count for it. Nothing follows within its 4
  // s, so it ends in false while the earlier one ends in true.
  const bad = hub.isHeard(4_000);
  vi.advanceTimersByTime(4_000);
  expect([await good, await bad]).toEqual([true, false]);
});

it('lets what has left be answered before it closes on purpose, and holds back what comes', async () => {
  line().startSession();
  const bet = askOrbel(hub, request);
  const rid = lastRid();
  hub.closeSocket();
  // Asked after closeSocket, this request isn't sent on the old line but kept for the next
  // session. One that was already being held back before closeSocket ends as notSent instead, as
  // tested further up.
  const next = askOrbel(hub, request);
  expect([lines.length, commands('get').length]).toEqual([1, 1]);
  line().answer(rid, { accepted: true });
  await expect(bet).resolves.toMatchObject({ data: { accepted: true } });
  expect([lines.length, line().url]).toEqual([2, 'one']);
  line().startSession();
  line().answer(lastRid(), { fine: 1 });
  await expect(next).resolves.toMatchObject({ data: { fine: 1 } });

  const slow = askOrbel(hub, request);
  hub.closeSocket();
  expect(hub.isRenewing).toBe(true);
  // The old line gets at most these 4 s to answer what has left. Then the request ends as noAnswer
  // and the new connection is opened.
  vi.advanceTimersByTime(4_000);
  await expect(slow).resolves.toMatchObject({ madeUp: 'noAnswer' });
  expect(lines).toHaveLength(3);

  // Where nothing has been heard for too long, the line may well be lost.
  line().startSession();
  vi.advanceTimersByTime(1);
  void hub.isHeard(3_000);
  vi.advanceTimersByTime(3_000);
  hub.closeSocket();
  expect(hub.isRenewing).toBe(false);
});

it('makes a new session when the back-end has forgotten it, but not again and again', () => {
  // The pairs give the age of the session in seconds and the connections made by then. The refusal
  // of a fresh first session opens a second connection; another after 1 s opens none, and the
  // third round goes on over that same line. After 60 s a new one is made again.
  for (const [age, sessions] of [
    [0, 2],
    [1, 2],
    [60, 3],
  ] as const) {
    line().startSession();
    live(age);
    hub.sinkSendCommand.next(request);
    line().answer(request.rid, {}, 5);
    expect(lines).toHaveLength(sessions);
  }
});

it('tells when no address gives a session', () => {
  line().startSession();
  line().close();
  vi.advanceTimersByTime(3_000);
  line().close();
  expect(onNoSession).not.toHaveBeenCalled();
  vi.advanceTimersByTime(3_000);
  line().close();
  expect(onNoSession).toHaveBeenCalledOnce();
});

it('keeps its session through late news of an older connection', () => {
  const [old] = lines;
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  // The older connection reports its end and an answer only now. Neither may touch the session
  // that has replaced it.
  old?.handlers.onDone();
  old?.answer('LATE');
  expect(hub.inSession).toBe(true);
  expect(heard.map(({ rid }) => rid)).not.toContain('LATE');
});

it('hands on the first error soon, also where the texts of errors don’t come', async () => {
  line().startSession();
  vi.mocked(errorKeys).mockReturnValueOnce(undefined);
  // The texts are missing and this load never finishes, so the error must be handed on by the
  // clock, within 2 s and with its bare code.
  vi.mocked(loadErrorKeys).mockReturnValueOnce(new Promise(() => {}));
  line().answer('BET', {}, 16);
  await vi.advanceTimersByTimeAsync(2_000);
  expect(heard.at(-1)).toMatchObject({ rid: 'BET', errorCode: '16' });
});

it('survives frames that are no answers', () => {
  line().startSession();
  // One frame is broken JSON, two are valid JSON but no objects, and one isn't text at all. None
  // may throw or keep the next answer from being heard.
  for (const frame of ['{', '5', 'null', new ArrayBuffer(2)]) line().handlers.onData(frame);
  line().answer('AFTER');
  expect(heard.at(-1)?.rid).toBe('AFTER');
});

function subscribe() {
  const listener = { onData: vi.fn(), onUpdate: vi.fn(), onError: vi.fn(), onLateStart: vi.fn() };
  return { ...listener, subscription: new Subscription(hub, request, listener) };
}
/**
 * The subscriptions in these tests share one request, so the rid to answer is read from the frame
 * that was sent and not from the request.
 */
const lastRid = () => line().sent.findLast(({ command }) => command === 'get')?.rid as string;

it('hands on the data of a subscription and its updates, each to its own', () => {
  const early = subscribe();
  line().startSession();
  expect(line().commands()).toEqual(['request_session', 'get']);
  line().answer(lastRid(), { subid: '7', data: { game: {} } });
  const late = subscribe();
  line().answer(lastRid(), { subid: '8', data: {} });
  // An update is keyed by subid. Number 7 belongs to the first subscription alone, and the null
  // inside reaches it unchanged.
  line().answer('0', { 7: { game: { 1: null } } });
  expect(early.onData.mock.calls).toEqual([[{ game: {} }]]);
  expect(early.onUpdate.mock.calls).toEqual([[{ game: { 1: null } }]]);
  expect(late.onUpdate).not.toHaveBeenCalled();
});

it('asks again after a loss, and ends what it holds', async () => {
  line().startSession();
  const { onData, subscription } = subscribe();
  line().answer(lastRid(), { subid: '7', data: {} });
  line().close();
  vi.advanceTimersByTime(3_000);
  line().startSession();
  line().answer(lastRid(), { subid: '9', data: { again: 1 } });
  expect(onData).toHaveBeenLastCalledWith({ again: 1 });
  subscription.dispose();
  // This one is disposed of before its answer, so its subid becomes known with the next line. It
  // then ends together with 9, in the same request.
  subscribe().subscription.dispose();
  line().answer(lastRid(), { subid: '10', data: {} });
  await vi.advanceTimersByTimeAsync(0);
  // The subscription of the lost session isn't ended any more, and one request ends all that end in one moment.
  expect(line().sent.at(-1)).toMatchObject({ command: 'unsubscribe_bulk', params: { subids: ['9', '10'] } });
  expect(commands('unsubscribe')).toEqual([]);
});

it('keeps an update that overtakes the first answer', () => {
  line().startSession();
  const { onData, onUpdate } = subscribe();
  // At this moment nobody knows yet whose subid 7 is, so the update has to be kept. The answer
  // then settles it: the older data goes out first, the newer update after it, and that for 8 is
  // dropped.
  line().answer('0', { 7: { newer: 1 } });
  line().answer('0', { 8: { foreign: 1 } });
  line().answer(lastRid(), { subid: '7', data: { older: 1 } });
  expect([onData.mock.calls, onUpdate.mock.calls]).toEqual([[[{ older: 1 }]], [[{ newer: 1 }]]]);
});

it('asks once more when more has overtaken the first answer than it could keep', () => {
  line().startSession();
  subscribe();
  // The same count twice is the point: the first overflow raises the requests from one to two, the
  // second one leaves them at two, so a busy feed can't cause endless asking.
  for (const asked of [2, 2]) {
    for (let i = 0; i < 501; i++) line().answer('0', { 7: { newer: i } });
    line().answer(lastRid(), { subid: '7', data: { older: 1 } });
    expect(commands('get')).toHaveLength(asked);
  }
});

it('ends a subscription whose answer comes too late, and keeps it from the listener', async () => {
  line().startSession();
  const { onData, subscription } = subscribe();
  subscription.dispose();
  // The subid to end is known only from this answer, so a disposed subscription must still take it
  // in, although the listener hears nothing of it.
  line().answer(lastRid(), { subid: '7', data: {} });
  await vi.advanceTimersByTimeAsync(0);
  expect(onData).not.toHaveBeenCalled();
  expect(line().sent.at(-1)).toMatchObject({ command: 'unsubscribe', params: { subid: '7' } });
});

it('asks again for a refused and an unanswered subscription, after ever longer pauses', () => {
  line().startSession();
  const { onError, onData, onLateStart, subscription } = subscribe();
  const asked = () => [commands('get').length, onError.mock.calls.length];
  line().answer(lastRid(), {}, 3);
  expect(asked()).toEqual([1, 1]);
  vi.advanceTimersByTime(1_000);
  expect(asked()).toEqual([2, 1]);
  // The second request went out at 1 s, counts as unanswered 15 s later and is repeated after a
  // pause of 2 s, at 18 s. This stops 1 ms before that.
  vi.advanceTimersByTime(15_000 + 1_999);
  expect(asked()).toEqual([2, 2]);
  vi.advanceTimersByTime(1);
  expect([...asked(), onLateStart.mock.calls.length]).toEqual([3, 2, 0]);
  line().answer(lastRid(), { subid: '7', data: {} });
  expect([onData, onLateStart].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  // Players can try again by themselves.
  subscription.ask();
  line().answer(lastRid(), {}, 3);
  subscription.dispose();
  // The refusal has scheduled another try, which dispose must cancel: the counts stay at four
  // requests and three errors.
  vi.advanceTimersByTime(2_000);
  expect(asked()).toEqual([4, 3]);
});

it('makes no late start of one that has waited for its session: all else is asked for there, too', () => {
  const { onError, onData, onLateStart } = subscribe();
  // More than 15 s pass without a session, so the listener gets one error. Meanwhile the hub has
  // left the silent first address, and the session starts on a later connection.
  vi.advanceTimersByTime(16_000);
  line().startSession();
  line().answer(lastRid(), { subid: '7', data: {} });
  expect([onError, onData, onLateStart].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
});

it('ends every one-off request: by its answer, by a loss, by time', async () => {
  const early = askOrbel(hub, request);
  line().startSession();
  line().answer(lastRid(), { fine: 1 });
  await expect(early).resolves.toMatchObject({ error: false, data: { fine: 1 } });

  const lost = askOrbel(hub, request);
  line().close();
  // The request had left before the line was lost, so it ends as noAnswer. One that never left
  // would end as notSent.
  await expect(lost).resolves.toMatchObject({ error: true, madeUp: 'noAnswer' });
  vi.advanceTimersByTime(3_000);
  line().startSession();

  const unanswered = askOrbel(hub, request);
  vi.advanceTimersByTime(20_000);
  await expect(unanswered).resolves.toMatchObject({ madeUp: 'noAnswer' });
});
