import { GrowingPause } from '@/values/growing_pause';
import { pause } from '@/values/pause';
import type { JsonMap } from '../json';
import { log } from '../log';
import { walletChanges } from '../player';
import type { ActOutcome } from './act';
import { onLateLogin } from './new_session';
import { OfSession } from './of_session';
import type { CustomOrbelAnswer } from './orbel_answer';
import type { Orbel } from './orbel_hub';
import { askOrbel, mayBeFromBefore } from './orbel_request';
import type { OrbelRequest } from './queries';

/** `loading` and `error` only while there is no data: a refresh keeps what is shown. */
export type LoadStatus = 'idle' | 'loading' | 'loaded' | 'error';

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 60_000;
const NOTE_MS = 2_000;
/** After how long an answer is asked for again that may be older than what the player has just done. */
const SECOND_LOOK_MS = 5_000;

const NO_ERROR = { errorText: '', errorCode: '' };

/**
 * An answer that is kept. From the first `load` on it is asked for again in new sessions, and after ever longer
 * pauses while it is refused. Only for reading: a request that changes something would be carried out twice.
 */
export class KeptAnswer<T> extends OfSession {
  data: T | null = null;
  status: LoadStatus = 'idle';
  /** The error of the latest try; empty when it went well. */
  errorText = '';
  errorCode = '';

  private isWanted = false;
  protected isAwaited = false;
  private count = 0;
  private newest: Promise<T | null> = Promise.resolve(null);
  private readonly pauses = new GrowingPause(FIRST_PAUSE_MS, LONGEST_PAUSE_MS);
  private timer: ReturnType<typeof setTimeout> | undefined;

  /**
   * `request` is a function where it depends on something; null asks for nothing. `read` gives null for an answer
   * that is of no use, which counts as refused. An answer that is the same for `everybody` outlasts a change to
   * another of the player's accounts.
   */
  constructor(
    protected readonly orbel: Orbel,
    protected readonly request: OrbelRequest | (() => OrbelRequest | null),
    private readonly read: (data: JsonMap) => T | null,
    isFor: 'account' | 'everybody' = 'account',
  ) {
    super(orbel);
    if (isFor === 'account') this.own(walletChanges.addListener(() => this.leaveAccount()));
    this.own(onLateLogin(orbel, () => this.errorCode && this.growOld()));
    this.own(() => clearTimeout(this.timer));
  }

  /** `data` is what the back-end has said last, and it isn't being asked again. */
  get isFresh(): boolean {
    return this.status === 'loaded' && !this.isAwaited && !this.errorCode;
  }

  /** How an action ends that has to know this answer first, and couldn't read it. */
  get whyNot(): ActOutcome {
    const { errorText: text, errorCode: code } = this;
    return text && this.orbel.inSession ? { is: 'refused', text, code } : { is: 'notSent' };
  }

  /** Asks now. Ends when the answer is there, good or bad, so that "Try again" and a pulled list can wait for it. */
  async load(): Promise<void> {
    await this.ask();
  }

  /** For what changes with time. While the request fails, it is tried again anyway, and the error stays in sight. */
  poll(): void {
    if (this.status !== 'error') void this.load();
  }

  /**
   * Asks anew, and reads the answer by `question`. Null when the back-end doesn't answer,
   * though `data` may still be there. What the player has ordered goes on by it when they have left the page.
   */
  async look<R>(question: (data: T) => R): Promise<R | null> {
    const data = await this.ask();
    return data === null ? null : question(data);
  }

  /**
   * Notes what is there before an action: if its answer gets lost, a comparison tells whether it was carried out.
   * The player's tap doesn't wait long for this.
   */
  note<R>(question: (data: T) => R): Promise<R | null> {
    const patience = pause(NOTE_MS, null);
    return Promise.race([this.look(question), patience]);
  }

  protected askAgain(): void {
    if (this.isWanted) void this.ask();
  }

  private ask(isRepeated = false): Promise<T | null> {
    clearTimeout(this.timer);
    this.isOld = false;
    this.isWanted = this.isAwaited = true;
    const request = typeof this.request === 'function' ? this.request() : this.request;
    if (!request) return Promise.resolve(null);
    // While a failed request is tried again by itself, its error stays in sight, or the page would flicker.
    if (this.data === null && this.status !== 'loading' && !isRepeated) this.show('loading');
    // The next session asks by itself.
    if (!this.orbel.inSession) return Promise.resolve(null);
    this.newest = this.receive(++this.count, request);
    return this.newest;
  }

  /** To be overridden where the answer takes more than one request. */
  protected fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    return askOrbel(this.orbel, request);
  }

  private async receive(number: number, request: OrbelRequest): Promise<T | null> {
    const answer = await this.fetch(request);
    // A later request is under way, or answered: its answer counts.
    if (number !== this.count) return this.newest;
    // After a loss the next session asks again.
    if (answer.madeUp && !this.orbel.inSession) return null;

    this.isAwaited = false;
    const data = answer.error ? null : this.tryToRead(answer.data);
    if (data !== null) {
      this.data = data;
      this.pauses.reset();
      if (mayBeFromBefore(this.orbel)) this.askLater(SECOND_LOOK_MS);
      this.show('loaded');
      return data;
    }
    this.askLater(this.pauses.next());
    this.show(this.data === null ? 'error' : 'loaded', answer);
    return null;
  }

  /** Out of sight it waits until somebody listens. */
  private askLater(ms: number): void {
    if (this.isHeard) this.timer = setTimeout(() => this.ask(true), ms);
    else this.isOld = true;
  }

  /** Forgets `data`, which belongs to another filter, and asks again if anyone has asked. */
  async renew(): Promise<void> {
    this.forget();
    if (this.isWanted) await this.load();
  }

  protected forget(): void {
    this.data = null;
    // An earlier request may still be answered: that answer no longer counts.
    this.count++;
    this.newest = Promise.resolve(null);
  }

  private leaveAccount(): void {
    // Nobody has asked yet, or there was nothing to ask for.
    if (this.status === 'idle') return;
    this.forget();
    this.show('loading');
    this.growOld();
  }

  /**
   * Lays a change that the client itself has made over `data`: if the refresh is refused, the old state would stay.
   * `none`: what is changed where there is no `data`.
   */
  correct(change: (data: T) => T, none: T | null = null): void {
    const data = this.data ?? none;
    if (data === null) return;
    this.data = change(data);
    this.notifyListeners();
  }

  protected tryToRead(data: JsonMap): T | null {
    try {
      return this.read(data);
    } catch (error) {
      log('KeptAnswer', 'an answer could not be read', error);
      return null;
    }
  }

  private show(status: LoadStatus, { errorText, errorCode } = NO_ERROR): void {
    this.status = status;
    this.errorText = errorText;
    this.errorCode = errorCode;
    this.notifyListeners();
  }
}
