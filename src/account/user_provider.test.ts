// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import type { SessionStep } from '@/core/orbel/orbel_hub';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, endLeftovers, playerNumber } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import { type LoginSteps, loginSteps } from './login_steps';
import { UserProvider } from './user_provider';

/** Runs the steps of a new session as the hub does. */
class Line extends ScriptedOrbel {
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
    const session = { channelStream, sinkSendCommand, inSession: true };
    await Promise.all(this.steps.map((step) => step(session)));
    this.inSession = true;
    this.reconnect();
  }
}

/** Delivers at once, and only within one test. */
class Channel {
  static readonly open = new Set<Channel>();
  onmessage: (event: { data: unknown }) => void = () => {};
  constructor() {
    Channel.open.add(this);
  }
  postMessage(data: unknown) {
    for (const other of Channel.open) if (other !== this) other.onmessage({ data });
  }
  close() {
    Channel.open.delete(this);
  }
}

const CODE_WANTED = 2472;
const ANNA = { auth_token: 'a', user_id: 7 };
const profile = (record: JsonMap) => ({ profile: { [String(record.id)]: record } });
const ownKeys = () => Object.keys(localStorage).filter((key) => key.startsWith('player.'));
const settle = () => vi.advanceTimersByTimeAsync(10);

let line: Line;
let user: UserProvider;
let heard: string[];

/** A tab that has just been opened, or reloaded. */
function start(): void {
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

async function logIn({ isRemembered = true, ...answer }: JsonMap = {}) {
  const outcome = user.loginByRequestData({ username: 'anna', password: 'x' }, isRemembered === true);
  line.answer('login', { ...ANNA, ...answer });
  return outcome;
}

beforeEach(() => {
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

it('logs in, follows the record, and leaves nothing behind', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7, balance: 10, currency: 'USD' }));
  line.push('GETUSERINFO', profile({ id: 7, balance: 4 }));
  expect(user.userModel).toMatchObject({ id: '7', balance: 4, currency: 'USD' });

  Store.set('player.slip', 'mine');
  void user.logOutUser();
  expect([user.isLoggedIn, user.userModel.id, ownKeys()]).toEqual([false, '', []]);
  expect([line.asked('logout').length, heard]).toEqual([1, ['login', 'player']]);
  expect(line.asked('logout')[0]?.params).toEqual({ fcm_token: '', notification_source: 'android' });
  // The session ends, too: the next player begins one of their own.
  expect(line.closeSocket).toHaveBeenCalledOnce();
  await settle();
  expect(localStorage).toHaveLength(0);
});

it('knows who keeps away from gambling before anything is drawn for them as a guest', async () => {
  await logIn();
  const seen: unknown[] = [];
  user.addListener(() => seen.push(user.viewer.isOnBreak));
  void user.logOutUser('exclusion');
  expect(new Set(seen)).toEqual(new Set([true]));
});

it('asks once for two taps, and can be tried again', async () => {
  const taps = [1, 2].map(() => user.loginByRequestData({ username: 'anna', password: 'no' }, true));
  line.answer('login', { status: 1002 });
  expect(await taps[1]).toMatchObject({ is: 'refused', code: '1002' });
  expect(line.asked('login')).toHaveLength(1);
  expect(user.isLoggedIn).toBe(false);
  expect(await logIn({ user_id: null })).toMatchObject({ is: 'refused' });
  expect(await logIn()).toEqual({ is: 'in' });
});

it('lets nobody in by the request of who tried before them', async () => {
  const anna = user.loginWithPassword('anna', 'x');
  const ben = user.loginByRequestData({ username: 'ben', password: 'y' }, false);
  // If Anna's request has let her in, that ends with its session.
  expect(line.inSession).toBe(false);
  line.answer('login', ANNA);
  await line.newSession();
  await settle();
  line.answer('login', { auth_token: 'b', user_id: 8 });
  expect(await Promise.all([anna, ben])).toEqual([{ is: 'replaced' }, { is: 'in' }]);
  expect(TabStore.get('player.login', {})).toMatchObject({ userId: '8' });
  expect(Store.get('player.login', {})).toEqual({});
});

it('logs in at the end of a tunnel, without another tap, and only who has tried last', async () => {
  line.inSession = false;
  const ben = user.loginWithPassword('ben', 'y');
  await vi.advanceTimersByTimeAsync(5_000);
  const anna = user.loginWithPassword('anna', 'x');
  await vi.advanceTimersByTimeAsync(20_000);
  expect(user.loadingLogin).toBe(true);
  await line.newSession();
  await settle();
  // Only Anna's login is sent: Ben's would have let him into the session, even if hers was refused then.
  expect(line.asked('login').map(({ params }) => params.username)).toEqual(['anna']);
  line.answer('login', ANNA);
  expect(await Promise.all([ben, anna])).toEqual([{ is: 'replaced' }, { is: 'in' }]);
});

it('says that a login has never left when the tunnel has no end', async () => {
  line.inSession = false;
  const outcome = user.loginWithPassword('anna', 'x');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toMatchObject({ is: 'refused', isLost: true });
  expect([line.asked('login').length, user.loadingLogin]).toEqual([0, false]);
});

it('keeps a login that the back-end did not refuse, however long there was no answer', async () => {
  await logIn();
  start();
  expect(user.isLoggedIn).toBe(true);
  const session = line.newSession();
  await vi.advanceTimersByTimeAsync(60_000);
  await session;
  expect(user.isLoggedIn).toBe(true);

  // The first of these connections is lost before it has answered.
  const { length } = line.asked('RESTORE_LOGIN');
  for (const _ of ['lost', 'good']) void line.newSession();
  expect(line.asked('RESTORE_LOGIN')).toHaveLength(length + 2);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  expect(heard).toEqual(['restore']);

  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  expect([user.isLoggedIn, ...heard]).toEqual([false, 'restore', 'expiredInUse']);
});

it.each([
  [2008, 'exclusion'],
  [3050, 'register'],
  [3109, 'timeOver'],
  [2571, 'barred'],
  [30, 'place'],
  [12, 'expired'],
])('ends a kept login that is refused with %i, and says why: %s', async (status, reason) => {
  await logIn();
  start();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status });
  await settle();
  expect([user.isLoggedIn, heard]).toEqual([false, [reason]]);
});

it('keeps the login while the back-end has troubles of its own, and tries on beside the session', async () => {
  await logIn();
  start();
  void line.newSession();
  for (const code of [3, 99]) {
    line.answer('RESTORE_LOGIN', {}, code);
    await settle();
    expect([user.isLoggedIn, line.inSession]).toEqual([true, true]);
    await vi.advanceTimersByTimeAsync(2_000);
  }
  expect(line.asked('RESTORE_LOGIN')).toHaveLength(3);
  expect(line.announceLogin).not.toHaveBeenCalled();
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(line.announceLogin).toHaveBeenCalledOnce();
});

it('leaves a session in which somebody may be who has left, and makes up for it in a later one', async () => {
  await logIn();
  line.inSession = false;
  void user.logOutUser();
  Store.set('player.login', { userId: '8', authToken: 'b', isRemembered: true });
  start();
  void line.newSession();
  await vi.advanceTimersByTimeAsync(5_000);
  expect(line.closeSocket).toHaveBeenCalledOnce();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { auth_token: 'b', user_id: 8 });
  await settle();
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN').map(({ params }) => params.user_id)).toEqual(['7', '8', '7']);
});

it('makes up for a logout that was lost before anybody else comes into a session', async () => {
  await logIn({ jwe_token: 'j' });
  line.inSession = false;
  void user.logOutUser();
  expect([user.isLoggedIn, ownKeys()]).toEqual([false, []]);
  start();
  expect(user.isLoggedIn).toBe(false);
  void line.newSession();
  expect(line.asked('login_encrypted')[0]?.params).toEqual({ auth_token: 'a', jwe_token: 'j' });
  line.answer('login_encrypted', ANNA);
  await settle();
  expect([line.asked('logout').length, line.inSession, localStorage.length]).toEqual([1, true, 0]);
});

it('shows nobody the record of another player', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 8, balance: 500 }));
  expect([user.userModel.id, line.inSession]).toEqual(['', false]);
  void line.newSession();
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  line.feed('GETUSERINFO', profile({ id: 8, balance: 500 }));
  expect([user.isLoggedIn, heard]).toEqual([false, ['expiredInUse']]);
});

it('knows the player whose record has no number of its own', async () => {
  await logIn();
  line.feed('GETUSERINFO', { profile: { 7: { balance: 500 } } });
  expect(user.userModel).toMatchObject({ id: '7', balance: 500 });
});

it('wipes what a player has left who only closed the browser, and nothing of a guest', async () => {
  const found = async () => {
    start();
    await vi.advanceTimersByTimeAsync(2_000);
    return Store.get('player.stake', '');
  };
  Store.set('player.stake', 'of a guest');
  expect(await found()).toBe('of a guest');
  await logIn({ isRemembered: false });
  Store.set('player.stake', 'of Anna');
  expect(await found()).toBe('of Anna');
  sessionStorage.clear();
  expect(await found()).toBe('');
});

it('takes the token that another tab has got for the one that both had', async () => {
  await logIn();
  void line.newSession();
  Store.set('player.login', { userId: '7', authToken: 'b', isRemembered: true });
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  expect(line.asked('RESTORE_LOGIN').at(-1)?.params.auth_token).toBe('b');
  expect(user.isLoggedIn).toBe(true);
});

it('waits for the new token of another tab, which can come after the refusal of the old one', async () => {
  const held = [{ name: 'player' }, { name: 'player' }];
  const request = (_name: string, _options: object, run: () => Promise<void>) => run();
  vi.stubGlobal('navigator', { locks: { request, query: async () => ({ held }) } });
  await logIn();
  for (const isNewer of [true, false]) {
    void line.newSession();
    line.answer('RESTORE_LOGIN', { status: 1006 });
    await vi.advanceTimersByTimeAsync(1_000);
    expect(user.isLoggedIn).toBe(true);
    if (isNewer) Store.set('player.login', { userId: '7', authToken: 'b', isRemembered: true });
    await vi.advanceTimersByTimeAsync(1_500);
    expect([user.isLoggedIn, line.asked('RESTORE_LOGIN').length]).toEqual([isNewer, isNewer ? 2 : 3]);
  }
  vi.unstubAllGlobals();
});

it('comes back from a reload with the token that another tab has got', async () => {
  await logIn({ isRemembered: false });
  new Channel().postMessage({ ...TabStore.get('player.login', {}), authToken: 'b' });
  start();
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN')[0]?.params.auth_token).toBe('b');
});

it('leaves the next connection alone when the one of a login is lost', async () => {
  let lose = (_isHeard: boolean) => {};
  line.isHeard = () => new Promise((resolve) => (lose = resolve));
  void user.loginWithPassword('anna', 'x');
  line.inSession = false;
  lose(false);
  await settle();
  expect(line.closeSocket).not.toHaveBeenCalled();
});

it('takes nothing from a tab that says nothing, but has a player', async () => {
  const request = vi.fn((_name: string, _options: object, run: () => Promise<void>) => run());
  const query = vi.fn(async () => ({ held: [{ name: 'player' }] }));
  vi.stubGlobal('navigator', { locks: { request, query } });
  await logIn({ isRemembered: false });
  expect(request).toHaveBeenCalledOnce();
  // A new tab doesn't have a login that is kept for the other tab alone, and that one is frozen.
  sessionStorage.clear();
  Channel.open.clear();
  Store.set('player.passcode', 'of Anna');
  start();
  await vi.advanceTimersByTimeAsync(2_000);
  expect([Store.get('player.passcode', ''), await user.isNobodyHere()]).toEqual(['of Anna', false]);
  query.mockResolvedValue({ held: [] });
  start();
  await vi.advanceTimersByTimeAsync(2_000);
  expect([Store.get('player.passcode', ''), await user.isNobodyHere()]).toEqual(['', true]);
  // Browsers that forbid a site to store anything forbid locks, too.
  query.mockRejectedValue(new Error('SecurityError'));
  expect(await user.isNobodyHere()).toBe(true);
  vi.unstubAllGlobals();
});

it('takes over each token that comes, and keeps the one that does not', async () => {
  const tokens = () => {
    const { authToken, jweToken } = Store.get<Record<string, string>>('player.login', {});
    return [authToken, jweToken];
  };
  await logIn({ jwe_token: 'j' });
  for (const [answer, kept] of [
    [{ auth_token: 'b' }, ['b', 'j']],
    [{ auth_token: 'b', jwe_token: 'k' }, ['b', 'k']],
  ] as const) {
    void line.newSession();
    line.answer('login_encrypted', { ...ANNA, ...answer });
    await settle();
    expect(tokens()).toEqual(kept);
  }
  await user.logOutUser();
  await line.newSession();
  await logIn({ authentication_status: 4, jwe_token: 'j' });
  void line.newSession();
  line.answer('login_encrypted', { ...ANNA, authentication_status: 4, auth_token: 'b' });
  await settle();
  user.completeLogin();
  expect(tokens()).toEqual(['b', 'j']);
});

it('knows the currency of sums after a reload before the record is there', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7, username: 'anna', currency: 'JPY' }));
  SessionUserData.currency = '';
  start();
  expect([user.userModel.id, SessionUserData.currency]).toEqual(['', 'JPY']);

  // A new tab hears of the login from this one, where it is kept for that alone.
  const login = Store.get('player.login', {});
  user.dispose();
  localStorage.clear();
  sessionStorage.clear();
  SessionUserData.currency = 'EUR';
  start();
  new Channel().postMessage(login);
  expect([user.isLoggedIn, user.userModel.id, SessionUserData.currency]).toEqual([true, '', 'JPY']);

  // The other wallet's is told by its own record.
  void user.getChildSession('USD');
  line.answer('get_child_session', { details: { Token: 'b', UserId: 8 } });
  await settle();
  expect(Store.get('player.login', {})).toMatchObject({ userId: '8', currency: '' });
});

it('keeps who is not remembered in the tab alone', async () => {
  await logIn({ isRemembered: false, jwe_token: 'j' });
  expect([ownKeys(), Object.keys(sessionStorage)]).toEqual([
    ['player.owner'],
    ['player.owner', 'player.login'],
  ]);
  expect(JSON.stringify(TabStore.get('player.login', {}))).not.toContain('"j"');
});

it('counts nobody as logged in who owes a code, also over a reconnect', async () => {
  expect(await logIn({ authentication_status: 4 })).toEqual({ is: 'secondFactor', qrCodeOrigin: '' });
  expect([user.isLoggedIn, localStorage.length]).toEqual([false, 0]);
  void line.newSession();
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(user.isLoggedIn).toBe(false);
  user.completeLogin();
  expect([user.isLoggedIn, Store.get('player.login', {})]).toMatchObject([true, { userId: '7' }]);

  line.feed('GETUSERINFO', profile({ id: 7, username: 'anna' }));
  // Codes are sent by the name, also before there is a record.
  start();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { ...ANNA, authentication_status: 4 });
  await settle();
  expect([user.isLoggedIn, localStorage.length, heard.at(-1)]).toEqual([false, 0, 'secondFactor anna']);

  // The half login has run out while the player was looking for the code.
  line.sinkSendCommand.next({ command: 'apply', params: {}, rid: 'APPLY' });
  line.answer('APPLY', {}, 2047);
  line.answer('RESTORE_LOGIN', { status: 1006 });
  await settle();
  expect(user.isOwing).toBe(false);
});

it('leaves a session that was still being made for who has left, unless the back-end has refused them', async () => {
  for (const [answer, closed] of [
    [ANNA, 1],
    [{ status: 1006 }, 0],
  ] as const) {
    await logIn();
    start();
    line.inSession = false;
    void line.newSession();
    void user.logOutUser();
    line.answer('RESTORE_LOGIN', answer);
    await settle();
    expect(line.closeSocket).toHaveBeenCalledTimes(closed);
  }
});

it('asks whether the login is still good when an answer says otherwise, and ends it only then', async () => {
  await logIn();
  // Requests that were refused to a guest are sent again.
  expect(line.announceLogin).toHaveBeenCalledOnce();
  line.announceLogin.mockClear();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  const ask = () => line.sinkSendCommand.next({ command: 'save', params: {}, rid: 'SAVE' });
  ask();
  line.answer('SAVE', {}, 1002);
  line.answer('SAVE', {}, 1002);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect([user.isLoggedIn, line.asked('RESTORE_LOGIN').length]).toEqual([true, 1]);

  // No announcement: requests that are refused again and again would be sent without a pause.
  expect(line.announceLogin).not.toHaveBeenCalled();

  line.answer('SAVE', {}, 1002);
  line.answer('RESTORE_LOGIN', { status: 1002 });
  await settle();
  expect([user.isLoggedIn, heard.at(-1)]).toEqual([false, 'expiredInUse']);

  start();
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  ask();
  line.answer('SAVE', {}, 1002);
  line.answer('RESTORE_LOGIN', { status: CODE_WANTED });
  await settle();
  expect([user.isLoggedIn, user.isOwing, heard.at(-1)]).toEqual([false, false, 'expiredInUse']);

  // A back-end that was started anew has forgotten who is in the session, and is told.
  start();
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  ask();
  line.answer('SAVE', {}, 2047);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  // Some requests are refused to a player each time, and asked for again and again.
  line.answer('SAVE', {}, 2047);
  expect([user.isLoggedIn, line.asked('RESTORE_LOGIN').length]).toEqual([true, 1]);
  line.feed('GETUSERINFO', profile({ id: 7, balance: 5 }));
  expect(user.userModel.balance).toBe(5);

  // The player has had themselves shut out on another device, or by a national register.
  for (const [code, reason] of [
    [2008, 'exclusion'],
    [3050, 'register'],
  ] as const) {
    start();
    await logIn();
    ask();
    line.answer('SAVE', {}, code);
    line.answer('RESTORE_LOGIN', { status: code });
    await settle();
    expect([user.isLoggedIn, heard.at(-1)]).toEqual([false, reason]);
  }
});

it('has one player in all tabs of the browser', async () => {
  const other = new UserProvider(new Line());
  await logIn({ isRemembered: false });
  expect(other.isLoggedIn).toBe(true);
  const opened = new UserProvider(new Line());
  expect(opened.isLoggedIn).toBe(true);
  void opened.logOutUser('backEnd');
  expect([user.isLoggedIn, other.isLoggedIn, heard]).toEqual([false, false, ['backEnd']]);
  other.dispose();
  opened.dispose();
});

it('gives up the login that owes a code, and no other', async () => {
  await logIn({ authentication_status: 4 });
  expect(user.isOwing).toBe(true);
  const other = new UserProvider(new Line());
  const outcome = other.loginWithPassword('ben', 'y');
  (other as unknown as { orbel: Line }).orbel.answer('login', { auth_token: 'b', user_id: 8 });
  await outcome;
  await user.giveUpLogin();
  expect([user.isOwing, user.isLoggedIn, other.isLoggedIn]).toEqual([false, true, true]);
  other.dispose();
});

it('says why a login is refused while the answer to a break is missing', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  user.expectLogout('breakLikely');
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 3004 });
  await settle();
  expect(heard.at(-1)).toBe('breakLikely');
  // Where the refusal speaks of an exclusion, the break has begun.
  await logIn();
  user.expectLogout('breakLikely', { reason: 'timeOut' });
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 2008 });
  await settle();
  expect(heard.at(-1)).toBe('timeOut');
  // The expected reason explains one logout only.
  await logIn();
  void line.newSession();
  line.answer('RESTORE_LOGIN', { status: 3004 });
  await settle();
  expect(heard.at(-1)).toBe('expired');
  // The back-end may end the login by an update, before it answers: the answer knows more.
  for (const isAnswered of [true, false]) {
    start();
    await logIn();
    line.feed('GETUSERINFO', profile({ id: 7 }));
    user.expectLogout('breakLikely');
    line.push('GETUSERINFO', profile({ id: 7, logout: true }));
    await settle();
    if (isAnswered) void user.logOutUser('timeOut', 5);
    await vi.advanceTimersByTimeAsync(2_000);
    expect(heard.slice(1)).toEqual([isAnswered ? 'timeOut' : 'breakLikely']);
  }
  // It gives no reason for that, but for a login that it refuses.
  for (const [status, reason] of [
    [3109, 'timeOver'],
    [1006, 'backEnd'],
  ]) {
    start();
    await logIn();
    line.feed('GETUSERINFO', profile({ id: 7 }));
    line.push('GETUSERINFO', profile({ id: 7, logout: true }));
    await settle();
    line.answer('RESTORE_LOGIN', { status });
    await settle();
    expect(heard.slice(1)).toEqual([reason]);
  }
  // Another tab, which knows of no break, may hear it first.
  start();
  await logIn();
  const other = new UserProvider(new Line());
  user.expectLogout('breakLikely');
  void other.logOutUser('backEnd');
  expect(heard).toEqual(['breakLikely']);
  other.dispose();
});

it('gives all tabs to the one of two players who came last, each in a session of their own', async () => {
  const lines = [line, new Line()] as const;
  const tabs = [user, new UserProvider(lines[1])] as const;
  const logins = tabs.map((tab, i) => tab.loginByRequestData({ username: `${i}`, password: 'x' }, true));
  lines[1].answer('login', { auth_token: 'b', user_id: 8 });
  await logins[1];
  await vi.advanceTimersByTimeAsync(5_000);
  lines[0].answer('login', ANNA);
  await logins[0];
  expect(lines.map(({ inSession }) => inSession)).toEqual([false, false]);
  const restored = (own: Line) => own.asked('RESTORE_LOGIN').map(({ params }) => params.user_id);
  void lines[0].newSession();
  // The login that gives way is ended at the back-end, too.
  line.answer('RESTORE_LOGIN', { auth_token: 'b', user_id: 8 });
  await settle();
  expect([restored(lines[0]), line.asked('logout').length]).toEqual([['8', '7'], 1]);
  void lines[1].newSession();
  expect(restored(lines[1])).toEqual(['7']);
  tabs[1].dispose();
});

it('has nobody in a tab that was thrown away, once another has ended what the player had here', async () => {
  await logIn({ isRemembered: false });
  start();
  expect(user.isLoggedIn).toBe(true);
  // The lock has gone with the tab, the tab's own storage hasn't.
  endLeftovers();
  start();
  expect([user.isLoggedIn, TabStore.get('player.login', null)]).toEqual([false, null]);
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN')).toHaveLength(1);
  line.answer('RESTORE_LOGIN', ANNA);
  await settle();
  expect(line.asked('logout')).toHaveLength(1);
});

it('leaves nothing of a player in a tab that heard of neither their logout nor the next login', async () => {
  const things = () => ['player.edited_bet', 'player.open.placement'].map((key) => TabStore.get(key, ''));
  const ben = { userId: '8', authToken: 'b', isRemembered: true, since: Date.now() + 1_000 };
  const changeElsewhere = (isBenHere: boolean) => {
    endLeftovers();
    if (!isBenHere) return;
    Store.set('player.owner', '8');
    Store.set('player.login', ben);
  };
  for (const isThrownAway of [true, false])
    for (const isRemembered of [true, false])
      for (const isBenHere of [true, false]) {
        localStorage.clear();
        sessionStorage.clear();
        start();
        await logIn({ isRemembered });
        TabStore.set('player.edited_bet', 'of Anna');
        TabStore.set('player.open.placement', 'of Anna');
        changeElsewhere(isBenHere);
        if (isThrownAway) start();
        else document.dispatchEvent(new Event('visibilitychange'));
        const now = `${isThrownAway} ${isRemembered} ${isBenHere}`;
        expect([now, user.isLoggedIn, ...things()]).toEqual([now, isBenHere, '', '']);
      }
});

it('runs what follows a login in order, and stops where it is told to', async () => {
  const runs: string[] = [];
  const own = { ...loginSteps };
  Object.assign(loginSteps, {
    remainingTime: undefined,
    lock: undefined,
    popups: () => runs.push('popups'),
    lowBalance: () => runs.push('lowBalance') > 5,
    terms: async ({ user }) => runs.push(`terms ${user.id}`),
  } satisfies LoginSteps);
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  await vi.waitFor(() => expect(runs).toHaveLength(2));
  await settle();
  expect(runs).toEqual(['terms 7', 'lowBalance']);
  Object.assign(loginSteps, own);
});

it('goes over to another account of the player, and no further when that is refused', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  const refused = user.getChildSession('USD');
  line.answer('GET_CHILD_SESSION', { status: 5 });
  expect((await refused).error).toBe(true);
  expect(user.isSwitchingSession).toBe(false);

  const switched = user.getChildSession('USD');
  line.answer('GET_CHILD_SESSION', { details: { Token: 'c', UserId: 8, ParentCurrency: 'EUR' } });
  await switched;
  expect(accountId.value).toBe('8');
  expect(line.closeSocket).toHaveBeenCalledOnce();
  void line.newSession();
  expect(line.asked('RESTORE_LOGIN').at(-1)?.params).toEqual({ auth_token: 'c', user_id: '8' });
  line.answer('RESTORE_LOGIN', { auth_token: 'c', user_id: 8 });
  await settle();
  line.feed('GETUSERINFO', profile({ id: 8, owner_id: 7 }));
  expect([user.isSwitchingSession, user.parentCurrency, ...heard]).toEqual([false, 'EUR', 'login', 'switch']);
  // When players go back by the same command, some back-ends name the main account's own currency.
  user.applyPatch({ currency: 'EUR' });
  expect(user.parentCurrency).toBe('');
});

it('follows the player to another account in all tabs, and leaves their pages open', async () => {
  await logIn();
  line.feed('GETUSERINFO', profile({ id: 7 }));
  const [other, pages] = [new UserProvider(new Line()), playerNumber.value];
  const switched = other.getChildSession('USD');
  const { orbel } = other as unknown as { orbel: Line };
  orbel.answer('GET_CHILD_SESSION', { details: { Token: 'c', UserId: 8, ParentCurrency: 'EUR' } });
  await switched;
  expect([user.isSwitchingSession, user.parentCurrency, line.inSession]).toEqual([true, 'EUR', false]);
  void line.newSession();
  line.answer('RESTORE_LOGIN', { auth_token: 'c', user_id: 8 });
  await settle();
  line.feed('GETUSERINFO', profile({ id: 8 }));
  expect([user.isSwitchingSession, playerNumber.value, ...heard]).toEqual([false, pages, 'login', 'switch']);
  other.dispose();
});

it('takes nobody over to an account of the player before', async () => {
  await logIn();
  const late = user.getChildSession('USD');
  await logIn({ auth_token: 'b', user_id: 9 });
  line.answer('GET_CHILD_SESSION', { details: { Token: 'c', UserId: 8 } });
  await late;
  expect(Store.get('player.login', {})).toMatchObject({ userId: '9' });
});
