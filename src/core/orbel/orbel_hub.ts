import { GrowingPause, spread } from '@/values/growing_pause';
import { pause } from '@/values/pause';
import { anInt, isMap, type JsonMap, parseJson } from '../json';
import { log } from '../log';
import { type Disposer, ValueNotifier } from '../notifier';
import { type Stream, Subject } from '../subject';
import { openBackEnd } from './early_socket';
import { errorKeys, loadErrorKeys } from './error_keys';
import { connectWebSocket, type MobileWebSocket, type SocketHandlers } from './mobile_web_socket';
import { LATE_LOGIN } from './new_session';
import { type CustomOrbelAnswer, emptyAnswer, handlingError, madeUpError } from './orbel_answer';
import { isPageHidden, Pulse, UPLOAD_BYTES } from './pulse';
import { type OrbelRequest, unsubscribeBulk } from './queries';

/**
 * What features see of the back-end: answers broadcast with their rid, and a sink of requests. Each request with a rid
 * is answered once: by the back-end, or by an error that says what became of it (see `madeUp`).
 */
export interface Orbel {
  readonly channelStream: Stream<CustomOrbelAnswer>;
  readonly sinkSendCommand: { next(request: OrbelRequest): void };
  readonly inSession: boolean;
}

/**
 * Runs in each new session before anything else of it: restores the login, so that requests that need one
 * aren't refused. A step may ask only through the `orbel` that it gets: requests that are sent elsewhere
 * wait until the steps are done, or if that takes long, all but those for prices. This `orbel` serves one session, also
 * after the step: once the session has ended, nothing leaves by it.
 */
export type SessionStep = (orbel: Orbel) => Promise<unknown>;

export interface HubOptions {
  urls(): string[];
  /** No address gives a session: the back-end may have moved. */
  onNoSession(): void;
  sessionRequest(): OrbelRequest;
  /** A request that costs little, and that the back-end answers to anybody. */
  signOfLifeRequest(): OrbelRequest;
  /** Takes over a new session. False when its answer is of no use. */
  openSession(data: JsonMap): boolean;
  connect?: typeof connectWebSocket;
}

const SESSION_RID = 'CREATE_SESSION';
const SIGN_OF_LIFE_RID = 'SIGN_OF_LIFE';
const SESSION_NOT_FOUND = 5;
const RECONNECT_MS = 3_000;
/** The pauses grow up to this while no session lasts: a back-end that comes up again has to bear all clients. */
const LONGEST_RECONNECT_MS = 16_000;
const LASTING_MS = 15_000;
/** Each try costs data, and nobody waits for it. Who comes back ends the pause. */
const UNSEEN_RECONNECT_MS = 45_000;
/** How long the first answer with an error waits for the texts of errors. */
const ERROR_TEXTS_MS = 2_000;
const SESSION_TIMEOUT_MS = 10_000;
/** How long requests wait for a session's steps. Without them is better than never: they are given up soon after. */
const SESSION_STEPS_MS = 8_000;
/** How long those for prices wait, which are the same for everybody. A login can take its time. */
const LINE_MS = 1_500;
/** How long a request waits for a session before its sender is told that it never left. */
const SEND_TIMEOUT_MS = 10_000;
/** How long a connection that is closed on purpose waits for answers that are on their way. */
const FAREWELL_MS = 4_000;
/** A back-end that never finds the session must not get a new one for each request. */
const RENEWAL_PAUSE_MS = 60_000;

/** Whether the answer is the same whoever is logged in: it comes from the line, or from the list of currencies. */
const isForEverybody = ({ command, params }: OrbelRequest): boolean =>
  command === 'get' && ['betting', 'config.currency'].includes(String(params.source));

interface Waiting {
  request: OrbelRequest;
  timer: ReturnType<typeof setTimeout>;
}

/** One connection to the back-end, with a session on it, for the whole client. */
export class OrbelHub implements Orbel {
  readonly channelStream = new Subject<CustomOrbelAnswer>();
  readonly sinkSendCommand = new Subject<OrbelRequest>();
  /** True at the start, so that nothing reports a lost connection while the first session is being made. */
  readonly socketEnable = new ValueNotifier(true);
  /** The session's steps take long: until they are done, only requests for everybody leave. */
  readonly isHoldingBack = new ValueNotifier(false);
  /** Counts the sessions: what is found out about one session says nothing of the next. */
  sessions = 0;
  /** The client has ended a sound session itself, and the next one isn't there yet: nothing has been lost. */
  isRenewing = false;

  private connection: MobileWebSocket | null = null;
  private session = false;
  private isLeaving = false;
  private urlIndex = 0;
  private booted = false;
  private renewedAt = Number.NEGATIVE_INFINITY;
  /** Closes a connection that waits too long for its session, or for its last answers. */
  private limit: ReturnType<typeof setTimeout> | undefined;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly pauses = new GrowingPause(RECONNECT_MS, LONGEST_RECONNECT_MS);
  /** The index of the address that comes next, while the hub pauses before it. */
  private nextIndex = 0;
  private sessionSince = 0;
  private readonly pulse = new Pulse(
    () => {
      if (this.session) this.put({ ...this.options.signOfLifeRequest(), rid: SIGN_OF_LIFE_RID });
    },
    // At once and at the same address: the address isn't to blame for a network that has changed.
    () => this.leave(),
    () => this.unsent,
  );
  private readonly steps = new Set<SessionStep>();
  private readonly waiting = new Set<Waiting>();
  private readonly ending: OrbelRequest[] = [];
  /** The rids of requests that have left and aren't answered yet. */
  private readonly unanswered = new Set<string>();

  constructor(private readonly options: HubOptions) {
    this.sinkSendCommand.subscribe((request) => this.send(request));
  }

  get inSession(): boolean {
    return this.session;
  }

  /** How much of what was sent hasn't left yet, in bytes. */
  get unsent(): number {
    return this.connection?.unsent?.() ?? 0;
  }

  /** Opens the connection before it is known what the request for a session has to say. `boot` then sends that. */
  prepare(): void {
    if (!this.connection) this.connect();
  }

  boot(): void {
    if (this.booted) return;
    this.booted = true;
    if (this.connection) return this.requestSession(this.connection);
    this.connect();
  }

  addSessionStep(step: SessionStep): Disposer {
    this.steps.add(step);
    return () => this.steps.delete(step);
  }

  /** Has refused requests sent again, now that the login is there. */
  readonly announceLogin = (): void => this.channelStream.next(emptyAnswer(LATE_LOGIN));

  /** Asks for a sign of life, and tells whether it comes within this time. */
  readonly isHeard = async (ms: number): Promise<boolean> => this.session && this.pulse.isHeard(ms);
  /** Like `isHeard`, for a player who waits. However often they ask, a dead line is given up no later. */
  readonly isAnswering = async (ms: number): Promise<boolean> => this.session && this.pulse.isAnswering(ms);

  /**
   * Makes a new session at the same address: for another language or player, or when the network is back. Requests
   * that are on their way may still be answered, new ones wait for the new session.
   */
  readonly closeSocket = (): void => {
    if (!this.booted || this.isLeaving) return;
    // A line on which a sign of life is overdue may well be lost.
    this.isRenewing = !this.pulse.isInDoubt;
    // While a login is awaited, only requests for the line have left: the next session asks for that anew.
    const isAwaited = this.unanswered.size && !this.isHoldingBack.value;
    if (!this.session || !isAwaited || this.pulse.isInDoubt) return this.leave();
    this.isLeaving = true;
    this.session = false;
    this.limit = setTimeout(() => this.leave(), FAREWELL_MS);
  };

  /** The network is back: ends the pause before the next connection. One that is being made stays. */
  readonly reconnectNow = (): void => {
    this.pauses.reset();
    this.reconnect();
  };

  private readonly reconnect = (): void => {
    if (this.connection) return;
    this.urlIndex = this.nextIndex < this.options.urls().length ? this.nextIndex : 0;
    this.connect();
  };

  /** Leaves an address that doesn't open, for the first one of the list. */
  readonly beginAnew = (): void => {
    this.urlIndex = 0;
    this.leave();
  };

  private leave(): void {
    this.isLeaving = true;
    if (this.connection) return this.connection.close();
    this.connect();
  }

  private connect(): void {
    clearTimeout(this.reconnectTimer);
    this.isLeaving = false;
    const url = this.options.urls()[this.urlIndex];
    // An empty address would reach the page's own host.
    if (!url) return this.reconnectLater(this.urlIndex + 1, true);

    const handlers: SocketHandlers = {
      onData: (message) => {
        if (connection === this.connection) this.receive(message);
      },
      onDone: (isRestarting) => {
        // A late close of an older connection must not end the new one.
        if (connection === this.connection) this.lose(isRestarting);
      },
    };
    const connection = (this.options.connect ?? connectWebSocket)(url, handlers, openBackEnd);
    this.connection = connection;
    if (this.booted) this.requestSession(connection);
  }

  private requestSession(connection: MobileWebSocket): void {
    this.limit = setTimeout(() => connection.close(), SESSION_TIMEOUT_MS);
    this.put(this.options.sessionRequest());
  }

  private lose(isRestarting = false): void {
    clearTimeout(this.limit);
    this.pulse.stop();
    // After a good address the walk through the addresses begins anew, at the second one.
    const next = this.session ? 1 : this.urlIndex + 1;
    const hadSession = this.session || this.isLeaving;
    // Phones close the connections of pages that are out of sight: the address isn't to blame, and is used again at
    // once. But it is to blame when the back-end ends each session as soon as it has begun.
    const age = this.session ? performance.now() - this.sessionSince : 0;
    const isSound = age > RECONNECT_MS;
    if (age > LASTING_MS) this.pauses.reset();
    // What still waits for the steps of a session ends with it: the next one may be another player's.
    const held = this.session ? [...this.waiting] : [];
    this.connection = null;
    this.session = false;
    this.socketEnable.value = false;
    if (this.isLeaving || (isSound && !isRestarting)) this.connect();
    else this.reconnectLater(next, !hadSession);
    if (!hadSession && next >= this.options.urls().length) this.options.onNoSession();
    const lost = [...this.unanswered];
    this.unanswered.clear();
    for (const rid of lost) this.channelStream.next(madeUpError(rid, 'noAnswer'));
    for (const entry of held) this.giveUp(entry);
  }

  private giveUp(entry: Waiting): void {
    clearTimeout(entry.timer);
    this.waiting.delete(entry);
    this.tellNotSent(entry.request.rid);
  }

  private tellNotSent(rid: string | undefined): void {
    if (rid) this.channelStream.next(madeUpError(rid, 'notSent'));
  }

  /** `isRefused`: the address gave no session. Then the others are tried at once, each before there is a pause. */
  private reconnectLater(next: number, isRefused: boolean): void {
    this.nextIndex = next;
    clearTimeout(this.reconnectTimer);
    const isPausing = !isRefused || next >= this.options.urls().length;
    const ms = isPausing ? this.pauses.next() : 0;
    this.reconnectTimer = setTimeout(this.reconnect, isPageHidden() ? spread(UNSEEN_RECONNECT_MS) : ms);
  }

  private receive(text: unknown): void {
    this.pulse.beat();
    const message = readMessage(text);
    if (!message) return;
    if (message.answer.error && !errorKeys()) void this.receiveError(text, message);
    else this.take(message);
  }

  /** The first answer with an error waits for the texts of errors. */
  private async receiveError(text: unknown, message: Message): Promise<void> {
    const { connection } = this;
    await Promise.race([loadErrorKeys(), pause(ERROR_TEXTS_MS)]);
    if (connection === this.connection) this.take(readMessage(text) ?? message);
  }

  private take({ code, answer }: Message): void {
    this.unanswered.delete(answer.rid);
    if (answer.rid === SESSION_RID) return this.startSession(answer);
    if (answer.rid !== SIGN_OF_LIFE_RID) this.channelStream.next(answer);
    if (anInt(code) === SESSION_NOT_FOUND) this.renewSession();
    else if (this.isLeaving && !this.unanswered.size) this.leave();
  }

  /** The connection stands, but the back-end no longer knows the session: nothing will work on it any more. */
  private renewSession(): void {
    if (!this.session || performance.now() < this.renewedAt + RENEWAL_PAUSE_MS) return;
    this.renewedAt = performance.now();
    this.closeSocket();
  }

  private startSession(answer: CustomOrbelAnswer): void {
    clearTimeout(this.limit);
    const isOpen = !answer.error && this.options.openSession(answer.data);
    this.channelStream.next(answer);
    if (!isOpen) return this.connection?.close();
    this.pulse.start();
    if (this.steps.size) void this.runSteps();
    else this.announceSession();
  }

  private async runSteps(): Promise<void> {
    const { connection } = this;
    const isStanding = () => connection === this.connection;
    const orbel: Orbel = {
      channelStream: this.channelStream,
      sinkSendCommand: {
        next: (request) => {
          if (isStanding()) this.write(request);
          else this.tellNotSent(request.rid);
        },
      },
      get inSession() {
        return isStanding();
      },
    };
    const steps = [...this.steps].map((step) =>
      step(orbel).catch((error) => log('OrbelSocket', 'a step of the session failed', error)),
    );
    let areDone = false;
    const end = Promise.race([Promise.all(steps), pause(SESSION_STEPS_MS)]).then(() => {
      areDone = true;
      if (!isStanding() || !this.session) return;
      this.isHoldingBack.value = false;
      this.sendWaiting();
    });
    await Promise.race([end, pause(LINE_MS)]);
    if (isStanding() && !this.isLeaving) this.announceSession(!areDone);
  }

  private announceSession(isEarly = false): void {
    this.isHoldingBack.value = isEarly;
    this.isRenewing = false;
    this.session = true;
    this.sessions++;
    this.sessionSince = performance.now();
    this.sendWaiting();
    this.channelStream.next(emptyAnswer('RECONNECT'));
    // Set only after "RECONNECT": listeners of `socketEnable` may subscribe, and subscriptions from before it ask
    // once more then.
    this.socketEnable.value = true;
  }

  private sendWaiting(): void {
    for (const entry of this.waiting) {
      if (!this.mayLeave(entry.request)) continue;
      clearTimeout(entry.timer);
      this.waiting.delete(entry);
      this.write(entry.request);
    }
  }

  private mayLeave(request: OrbelRequest): boolean {
    return this.session && (!this.isHoldingBack.value || isForEverybody(request));
  }

  private send(request: OrbelRequest): void {
    if (request.command === 'unsubscribe') return this.unsubscribe(request);
    if (this.mayLeave(request)) return this.write(request);
    const timer = setTimeout(() => this.giveUp(entry), SEND_TIMEOUT_MS);
    const entry = { request, timer };
    this.waiting.add(entry);
  }

  /** Subscriptions that end in one moment are ended by one request: a page can hold a hundred of them. */
  private unsubscribe(request: OrbelRequest): void {
    // Subscriptions end with their session.
    if (!this.session || this.ending.push(request) > 1) return;
    queueMicrotask(() => {
      const requests = this.ending.splice(0);
      if (!this.session) return;
      const subids = requests.map(({ params }) => String(params.subid));
      this.write(requests.length > 1 ? unsubscribeBulk(subids) : request);
    });
  }

  private write(request: OrbelRequest): void {
    if (request.rid) this.unanswered.add(request.rid);
    this.put(request);
  }

  private put(request: OrbelRequest): void {
    const text = JSON.stringify(withoutNulls(request as unknown as JsonMap));
    this.connection?.send(text);
    if (text.length > UPLOAD_BYTES) this.pulse.expectUpload();
  }
}

interface Message {
  code: unknown;
  answer: CustomOrbelAnswer;
}

function readMessage(text: unknown): Message | null {
  try {
    const message = parseJson(String(text));
    if (isMap(message)) return { code: message.code, answer: handlingError(message) };
    log('OrbelSocket', 'a message is no object');
  } catch (error) {
    log('OrbelSocket', 'a message could not be read', error);
  }
  return null;
}

/** Lists go out as they are: a null in them can be a value. */
function withoutNulls(map: JsonMap): JsonMap {
  const clean: JsonMap = {};
  for (const [key, value] of Object.entries(map)) {
    if (value !== null && value !== undefined) clean[key] = isMap(value) ? withoutNulls(value) : value;
  }
  return clean;
}
