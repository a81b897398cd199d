import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { aFlag, asMap, asText, type JsonMap, parseJson } from '@/core/json';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { connectWebSocket, type MobileWebSocket } from '@/core/orbel/mobile_web_socket';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { Subject } from '@/core/subject';
import { GrowingPause } from '@/values/growing_pause';
import { JackpotSettings } from '../settings';

export interface JackpotRequest {
  Command: string;
  Data: JsonMap;
  RequestId: string;
}

const RECONNECT_MS = 3_000;
const LONGEST_RECONNECT_MS = 60_000;
const ANSWER_MS = 10_000;
/** How long the line stays open after the last page with jackpots has closed: the next one may need it again. */
const REST_MS = 10_000;
/** Pots grow every second: a line that has said nothing for longer may be dead. */
const QUIET_MS = 5_000;

/**
 * The line to the service of jackpots. It has no sessions, and subscriptions last as long as the line. It is open only
 * while somebody holds it, and the player sees the client.
 */
export class JackpotSocket extends ChangeNotifier {
  /** Tells of each new line: what the last one was asked for is lost. */
  readonly opened = new Subject<void>();
  /** What subscriptions bring. */
  readonly pushes = new Subject<{ requestId: string; data: JsonMap }>();
  private connection: MobileWebSocket | null = null;
  private holders = 0;
  private heardAt = 0;
  private count = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly pauses = new GrowingPause(RECONNECT_MS, LONGEST_RECONNECT_MS);
  private readonly waiting = new Map<string, (data: unknown) => void>();

  constructor(
    orbel: Orbel,
    private readonly url: () => string,
    private readonly connect: (
      ...args: Parameters<typeof connectWebSocket>
    ) => MobileWebSocket = connectWebSocket,
  ) {
    super();
    this.own(
      // A phone that changes its network leaves a line that says nothing, or a long pause before the next. The back-end's
      // own line notices that.
      onNewSession(orbel, () => {
        if (!this.connection || performance.now() - this.heardAt > QUIET_MS) this.renew();
      }),
    );
    this.own(AppLifecycle.onPause(() => this.close()));
    this.own(AppLifecycle.onResume(() => this.open()));
    this.own(() => this.close());
  }

  get isOpen(): boolean {
    return this.connection !== null;
  }

  /** Whether the partner has such a service. */
  get isOffered(): boolean {
    return this.url() !== '';
  }

  /** Keeps the line open until the function that it gives is called. */
  hold(): Disposer {
    this.holders++;
    this.open();
    return () => {
      if (--this.holders > 0) return;
      clearTimeout(this.timer);
      this.timer = setTimeout(() => this.close(), REST_MS);
    };
  }

  /** Another line in place of this one, at once. */
  renew(): void {
    this.close();
    this.open();
  }

  /** Null: refused, lost, or not answered in time. */
  ask(request: JackpotRequest): Promise<unknown> {
    // Two views that ask the same at the same time have an answer each.
    const RequestId = `${request.RequestId}#${++this.count}`;
    return new Promise((resolve) => {
      const finish = (data: unknown) => {
        clearTimeout(timer);
        this.waiting.delete(RequestId);
        resolve(data);
      };
      const timer = setTimeout(() => finish(null), ANSWER_MS);
      this.waiting.set(RequestId, finish);
      if (this.connection) this.send({ ...request, RequestId });
      else finish(null);
    });
  }

  /** For subscriptions, which have no answer but their updates. */
  send(request: JackpotRequest): void {
    this.connection?.send(JSON.stringify(request));
  }

  private open(): void {
    clearTimeout(this.timer);
    const url = this.url();
    if (this.connection || !url || !this.holders || document.hidden || this.isDisposed) return;
    const connection = this.connect(url, {
      onData: (text) => connection === this.connection && this.receive(text),
      onDone: () => {
        // A late end of an older line must not end the new one.
        if (connection !== this.connection) return;
        this.close();
        this.timer = setTimeout(() => this.open(), this.pauses.next());
      },
    });
    this.connection = connection;
    this.heardAt = performance.now();
    this.opened.next();
  }

  private close(): void {
    clearTimeout(this.timer);
    const { connection } = this;
    this.connection = null;
    connection?.close();
    for (const finish of [...this.waiting.values()]) finish(null);
  }

  private receive(text: unknown): void {
    this.heardAt = performance.now();
    this.pauses.reset();
    try {
      const message = asMap(parseJson(String(text)));
      const requestId = asText(message.RequestId);
      const data = aFlag(message.Status) === false ? null : (message.Data ?? null);
      const finish = this.waiting.get(requestId);
      if (finish) finish(data);
      else if (data !== null) this.pushes.next({ requestId, data: asMap(data) });
    } catch (error) {
      log('JackpotSocket', 'a message could not be read', error);
    }
  }
}

locator.register(
  JackpotSocket,
  () => new JackpotSocket(OrbelSocket, () => JackpotSettings.socketUrl),
  'client',
);
