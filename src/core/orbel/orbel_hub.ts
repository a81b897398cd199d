import { type Observable, Subject } from 'rxjs';
import { isMap, type JsonMap, parseJson } from '../json';
import { log } from '../log';
import { type Disposer, ValueNotifier } from '../notifier';
import { connectWebSocket, type MobileWebSocket } from './mobile_web_socket';
import { type CustomOrbelAnswer, emptyAnswer, handlingError, madeUpError } from './orbel_answer';
import type { OrbelRequest } from './queries';

/** What features see of the back-end: answers broadcast with their rid, and a sink of requests. */
export interface Orbel {
  readonly channelStream: Observable<CustomOrbelAnswer>;
  readonly sinkSendCommand: { next(request: OrbelRequest): void };
  readonly inSession: boolean;
}

export interface HubOptions {
  urls(): string[];
  sessionRequest(): OrbelRequest;
  /** Takes over a new session. False when its answer is of no use. */
  openSession(data: JsonMap): boolean;
  connect?: typeof connectWebSocket;
}

/**
 * Runs in each new session before anything else of it: restores the login, so that what needs one isn't refused.
 * Ask only through the `orbel` that it gets; whatever is sent elsewhere waits until the steps are done.
 */
export type SessionStep = (orbel: Orbel) => Promise<unknown>;

const SESSION_RID = 'CREATE_SESSION';
/** A session without its steps is better than none: what waits for it is given up soon after. */
const SESSION_STEPS_MS = 8_000;
const RECONNECT_MS = 3_000;
const SESSION_TIMEOUT_MS = 10_000;
/** How long a request waits for a session before its sender is told that it never left. */
const SEND_TIMEOUT_MS = 10_000;
/** A connection without a network can look open for minutes: one that stays silent after a request is given up. */
const SILENCE_MS = 20_000;

/** One connection to the back-end, with a session on it, for the whole client. */
export class OrbelHub implements Orbel {
  readonly channelStream = new Subject<CustomOrbelAnswer>();
  readonly sinkSendCommand = new Subject<OrbelRequest>();
  /** True at the start, so that nothing reports a lost connection while the first session is being made. */
  readonly socketEnable = new ValueNotifier(true);

  private connection: MobileWebSocket | null = null;
  private session = false;
  private urlIndex = 0;
  private booted = false;
  private sessionTimer: ReturnType<typeof setTimeout> | undefined;
  private silenceTimer: ReturnType<typeof setTimeout> | undefined;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly steps = new Set<SessionStep>();
  private readonly waiting = new Set<{ request: OrbelRequest; timer: ReturnType<typeof setTimeout> }>();

  constructor(private readonly options: HubOptions) {
    this.sinkSendCommand.subscribe((request) => this.send(request));
  }

  get inSession(): boolean {
    return this.session;
  }

  boot(): void {
    if (this.booted) return;
    this.booted = true;
    this.connect();
  }

  addSessionStep(step: SessionStep): Disposer {
    this.steps.add(step);
    return () => this.steps.delete(step);
  }

  /** Makes a new session at the same address at once: for another language or player, or when the network is back. */
  readonly closeSocket = (): void => {
    if (!this.booted) return;
    this.connection?.close();
    clearTimeout(this.reconnectTimer);
    this.connect();
  };

  private connect(): void {
    const url = this.options.urls()[this.urlIndex];
    // An empty address would reach the page's own host.
    if (!url) return this.reconnectLater(0);

    const connection = (this.options.connect ?? connectWebSocket)(url, {
      onData: (message) => {
        if (connection === this.connection) this.receive(message);
      },
      onDone: () => {
        // A late close of an older connection must not end the new one.
        if (connection === this.connection) this.lose();
      },
    });
    this.connection = connection;
    this.sessionTimer = setTimeout(() => connection.close(), SESSION_TIMEOUT_MS);
    this.write(this.options.sessionRequest());
  }

  private lose(): void {
    clearTimeout(this.sessionTimer);
    clearTimeout(this.silenceTimer);
    this.silenceTimer = undefined;
    // After a good address the walk begins anew, at the one behind the first.
    const next = this.session ? 1 : this.urlIndex + 1;
    this.connection = null;
    this.session = false;
    this.socketEnable.value = false;
    this.reconnectLater(next);
  }

  private reconnectLater(next: number): void {
    clearTimeout(this.reconnectTimer);
    this.reconnectTimer = setTimeout(() => {
      this.urlIndex = next < this.options.urls().length ? next : 0;
      this.connect();
    }, RECONNECT_MS);
  }

  private receive(message: unknown): void {
    clearTimeout(this.silenceTimer);
    this.silenceTimer = undefined;
    const answer = readMessage(message);
    if (!answer) return;
    if (answer.rid === SESSION_RID) this.startSession(answer);
    else this.channelStream.next(answer);
  }

  private startSession(answer: CustomOrbelAnswer): void {
    clearTimeout(this.sessionTimer);
    if (answer.error || !this.options.openSession(answer.data)) return this.connection?.close();
    this.channelStream.next(answer);
    if (this.steps.size) void this.runSteps();
    else this.announceSession();
  }

  private async runSteps(): Promise<void> {
    const { connection } = this;
    const orbel: Orbel = {
      channelStream: this.channelStream,
      sinkSendCommand: { next: (request) => connection === this.connection && this.write(request) },
      inSession: true,
    };
    const steps = [...this.steps].map((step) =>
      step(orbel).catch((error) => log('OrbelSocket', 'a step of the session failed', error)),
    );
    await Promise.race([Promise.all(steps), new Promise((resolve) => setTimeout(resolve, SESSION_STEPS_MS))]);
    if (connection === this.connection) this.announceSession();
  }

  private announceSession(): void {
    this.session = true;
    for (const { request, timer } of this.waiting) {
      clearTimeout(timer);
      this.write(request);
    }
    this.waiting.clear();
    this.channelStream.next(emptyAnswer('RECONNECT'));
    // After "RECONNECT", or what a listener asks for here would be asked for twice.
    this.socketEnable.value = true;
  }

  private send(request: OrbelRequest): void {
    if (this.session) return this.write(request);
    const timer = setTimeout(() => {
      this.waiting.delete(entry);
      if (request.rid) this.channelStream.next(madeUpError(request.rid, 'notSent'));
    }, SEND_TIMEOUT_MS);
    const entry = { request, timer };
    this.waiting.add(entry);
  }

  private write(request: OrbelRequest): void {
    this.connection?.send(JSON.stringify(withoutNulls(request as unknown as JsonMap)));
    if (request.rid) this.silenceTimer ??= setTimeout(() => this.connection?.close(), SILENCE_MS);
  }
}

function readMessage(text: unknown): CustomOrbelAnswer | null {
  try {
    const message = parseJson(String(text));
    if (isMap(message)) return handlingError(message);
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
