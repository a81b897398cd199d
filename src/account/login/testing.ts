/*
 * Plays the connection, its sessions and the channel between tabs, so that tests can drive a whole
 * `UserProvider` by hand. `openTabs` is called once at the top of a test file and calls `start`
 * before each test, which replaces `line`, `user` and `heard`. A test then sends something through
 * `user`, answers it on `line`, and reads in `heard` what the player would have been told.
 * Sessions begin only when a test calls `newSession`.
 */
import { afterEach, beforeEach, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import type { SessionStep } from '@/core/orbel/orbel_hub';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { UserProvider } from '../user_provider';

/** Runs the steps of a new session as the hub does. */
export class Line extends ScriptedOrbel {
  private readonly steps: SessionStep[] = [];
  closeSocket = vi.fn(() => {
    this.inSession = false;
  });
  announceLogin = vi.fn();
  isHeard = async () => true;

  addSessionStep(step: SessionStep) {
    this.steps.push(step);
    return () => {};
  }

  async newSession(): Promise<void> {
    this.inSession = false;
    const { channelStream, sinkSendCommand } = this;
    // The steps get a session that is already open, while the line itself still says false:
    // requests from outside must wait until every step has ended. A step without an answer holds
    // the session back, so tests answer before they await.
    const session = { channelStream, sinkSendCommand, inSession: true };
    await Promise.all(this.steps.map((step) => step(session)));
    this.inSession = true;
    this.reconnect();
  }
}

/** Delivers at once, and only within one test. */
export class Channel {
  /**
   * Shared by all channels, whatever name they are opened with.
   */
  static readonly open = new Set<Channel>();
  onmessage: (event: { data: unknown }) => void = () => {};
  constructor() {
    Channel.open.add(this);
  }
  postMessage(data: unknown) {
    // As in browsers, a sender doesn't hear itself.
    for (const other of Channel.open) if (other !== this) other.onmessage({ data });
  }
  close() {
    Channel.open.delete(this);
  }
}

export const ANNA = { auth_token: 'a', user_id: 7 };
export const profile = (record: JsonMap) => ({ profile: { [String(record.id)]: record } });
export const ownKeys = () => Object.keys(localStorage).filter((key) => key.startsWith('player.'));
export const settle = () => vi.advanceTimersByTimeAsync(10);

export let line: Line;
export let user: UserProvider;
export let heard: string[];

/** A tab that has just been opened, or reloaded. */
export function start(): void {
  // The tab before must be gone first, or it would go on listening beside the new one. Storage is
  // left alone, so a kept login is found again.
  user?.dispose();
  line = new Line({ get_children_balances: { details: [] }, logout: {} });
  user = new UserProvider(line);
  heard = [];
  user.events.subscribe((event) => {
    if (event.type === 'loggedIn') heard.push(event.road);
    if (event.type === 'loggedOut') heard.push(event.reason);
    if (event.type === 'asked') heard.push(`${event.outcome.is} ${event.username}`);
  });
}

/**
 * Whatever is given besides `isRemembered` goes over ANNA's answer: `{ user_id: 9 }` logs in
 * player 9.
 */
export async function logIn({ isRemembered = true, ...answer }: JsonMap = {}) {
  const outcome = user.loginByRequestData({ username: 'anna', password: 'x' }, isRemembered === true);
  line.answer('login', { ...ANNA, ...answer });
  return outcome;
}

/** Gives each test of a file a tab of its own, in a browser where nobody has been before. */
export function openTabs(): void {
  beforeEach(() => {
    // Timers and channel are replaced before `start`, since the provider may use both as soon as
    // it is made.
    vi.useFakeTimers();
    vi.stubGlobal('BroadcastChannel', Channel);
    start();
  });
  afterEach(() => {
    user.dispose();
    vi.useRealTimers();
    localStorage.clear();
    sessionStorage.clear();
  });
}
