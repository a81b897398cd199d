import { GrowingPause } from '@/values/growing_pause';
import { asId, asMap, type JsonMap } from '../json';
import type { Listening } from '../subject';
import { LATE_LOGIN } from './new_session';
import { type CustomOrbelAnswer, madeUpError } from './orbel_answer';
import type { Orbel } from './orbel_hub';
import { ownRid } from './orbel_request';
import { type OrbelRequest, unsubscribeOrbelQuery } from './queries';

export interface SubscriptionListener {
  /** The whole data: once at first, and again after every reconnect. */
  onData(data: JsonMap): void;
  /** Only what changed; null for what went away. */
  onUpdate(changes: JsonMap): void;
  /**
   * The request was refused, or stayed unanswered: it is sent again by itself, after ever longer pauses. But not
   * after an answer without an error and without a subscription: there is no such thing on the line.
   */
  onError?(answer: CustomOrbelAnswer): void;
  /** Data has come at last, after a refusal or no answer: nothing tells what has happened meanwhile. */
  onLateStart?(): void;
  /** Does what has to be done before the request is sent again, and then calls `ask`. */
  beforeRetry?(ask: () => void): unknown;
}

const ANSWER_TIMEOUT_MS = 15_000;
const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 30_000;
/** How many updates are kept for a request that is still unanswered. It must not gather them for ever. */
const MOST_EARLY = 500;

/**
 * Live data for as long as somebody wants it: asks, hands on what comes, asks again after a reconnect, and ends its
 * subscription at the back-end. Nothing that belongs to an ended request reaches the listener.
 */
export class Subscription {
  /** The rid of the request whose answer is still to come. */
  private rid = '';
  private subid = '';
  /** Updates that have overtaken the first answer: until that is here, nobody knows whose they are. */
  private early: CustomOrbelAnswer[] = [];
  /** There were more early updates than are kept: the answer may be older than what the lost ones said. */
  private isIncomplete = false;
  private isAskedTwice = false;
  private isRefused = false;
  private isLate = false;
  private isDisposed = false;
  private readonly pauses = new GrowingPause(FIRST_PAUSE_MS, LONGEST_PAUSE_MS);
  /** Ends the wait for an answer, or the pause before the next try. */
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly listening: Listening;

  constructor(
    private readonly orbel: Orbel,
    private readonly request: OrbelRequest,
    private readonly listener: SubscriptionListener,
  ) {
    this.listening = orbel.channelStream.subscribe((answer) => this.receive(answer));
    this.ask();
  }

  ask(): void {
    this.release();
    this.timer = setTimeout(() => this.fail(madeUpError('', 'noAnswer')), ANSWER_TIMEOUT_MS);
    // "RECONNECT" follows every new session and asks then: a request sent before it would go out twice.
    if (!this.orbel.inSession) return;
    this.rid = ownRid(this.request.rid);
    this.orbel.sinkSendCommand.next({ ...this.request, rid: this.rid });
  }

  /** Asks again after a pause. Also called for data that is of no use. */
  askLater(): void {
    if (this.isDisposed) return;
    clearTimeout(this.timer);
    const ask = () => {
      if (timer === this.timer && !this.isDisposed) this.ask();
    };
    const timer = setTimeout(() => {
      // The next session asks by itself.
      if (!this.orbel.inSession) return;
      if (this.listener.beforeRetry) this.listener.beforeRetry(ask);
      else ask();
    }, this.pauses.next());
    this.timer = timer;
  }

  dispose(): void {
    this.isDisposed = true;
    this.release();
    this.listening.unsubscribe();
  }

  private receive(answer: CustomOrbelAnswer): void {
    if (answer.rid === 'RECONNECT') {
      // What the former session held ended with it.
      this.subid = '';
      this.isLate = false;
      this.pauses.reset();
      this.ask();
    } else if (answer.rid === LATE_LOGIN) {
      if (this.isRefused) this.ask();
    } else if (this.rid && answer.rid === this.rid) {
      this.rid = '';
      // The connection is lost: the next session asks again.
      if (answer.madeUp) return;
      clearTimeout(this.timer);
      this.start(answer);
    } else if (this.rid) {
      if (answer.rid !== '0') return;
      if (this.early.length < MOST_EARLY) this.early.push(answer);
      else this.isIncomplete = true;
    } else this.update(answer);
  }

  private start(answer: CustomOrbelAnswer): void {
    const { isIncomplete } = this;
    const early = this.early.splice(0);
    this.subid = asId(answer.data.subid);
    // Without an id of the subscription no update would ever follow.
    this.isRefused = answer.error || !this.subid;
    if (this.isRefused) return this.fail(answer);
    const { isLate, timer } = this;
    this.isLate = false;
    this.listener.onData(asMap(answer.data.data));
    // The listener may have found the data of no use, and called `askLater`: then the pauses go on growing.
    if (timer === this.timer) this.pauses.reset();
    if (isLate) this.listener.onLateStart?.();
    for (const update of early) this.update(update);
    // Asked again only once: on a line that never keeps up it would go on for ever.
    this.isAskedTwice = isIncomplete && !this.isAskedTwice;
    if (this.isAskedTwice) this.ask();
  }

  private fail(answer: CustomOrbelAnswer): void {
    this.isLate = true;
    if (answer.error) this.askLater();
    this.listener.onError?.(answer);
  }

  private update({ data }: CustomOrbelAnswer): void {
    if (this.subid && this.subid in data) this.listener.onUpdate(asMap(data[this.subid]));
  }

  private release(): void {
    clearTimeout(this.timer);
    this.early = [];
    this.isIncomplete = false;
    if (this.subid) this.orbel.sinkSendCommand.next(unsubscribeOrbelQuery(this.subid));
    if (this.rid) endWhenAnswered(this.orbel, this.rid);
    this.subid = this.rid = '';
  }
}

/** Ends a subscription as soon as it is known: the back-end subscribes also when nobody wants the answer any more. */
function endWhenAnswered(orbel: Orbel, rid: string): void {
  const listening = orbel.channelStream.subscribe((answer) => {
    if (answer.rid !== rid) return;
    listening.unsubscribe();
    const subid = asId(answer.data.subid);
    if (subid) orbel.sinkSendCommand.next(unsubscribeOrbelQuery(subid));
  });
}
