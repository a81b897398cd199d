/*
 * Plays hours of a bad connection in fake time, and checks that the hub, `askOrbel` and
 * `Subscription` tell the truth about what became of each request. The hub gets a new `RoughLine`
 * for every connection, while a loop places bets and breaks the line at random. The line plays the
 * back-end, too: it notes broken rules in `faults` and counts in `carriedOut` how often it has
 * carried out each bet. Both outlive the single lines, so a bet that is sent again over the next
 * connection is counted with the first.
 */
import { expect, it, vi } from 'vitest';
import { parseJson } from '../json';
import type { SocketHandlers } from './mobile_web_socket';
import { OrbelHub } from './orbel_hub';
import { askOrbel } from './orbel_request';
import { Subscription } from './subscription';

/** How much of the line's life is played through. The measurements set weeks. */
const HOURS = Number(process.env.ROUGH_HOURS ?? 1);
const STEP_MS = 250;

/**
 * Must not be 0, or every product would stay 0. The fixed start gives the same row of numbers in
 * each run, and the products stay below 2^53, so they are exact.
 */
let seed = 1;
function random(): number {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed / 2_147_483_647;
}
/** True about once in `seconds`. */
const onceIn = (seconds: number) => random() < STEP_MS / 1000 / seconds;

const faults: string[] = [];
const carriedOut = new Map<unknown, number>();

/** A line that loses connections, dies without a word and answers late, and the back-end behind it. */
class RoughLine {
  private readonly unanswered = new Map<string, number>();
  private hasSession = false;
  private isLoggedIn = false;
  /**
   * The fake time at which the line went dead, 0 while it lives.
   */
  private diedAt = 0;

  constructor(private readonly handlers: SocketHandlers) {}

  send = (text: string): void => {
    const { command, rid, params } = parseJson(text) as {
      command: string;
      rid: string;
      params: { id: number };
    };
    if (command === 'bet') this.unanswered.set(rid, Date.now());
    // A dead line swallows the request without a word. The same is asked again on arrival, since
    // the line may die in the up to 200 ms between.
    if (this.diedAt) return;
    setTimeout(() => {
      if (this.diedAt) return;
      if (command === 'request_session') this.hasSession = true;
      else if (!this.hasSession) faults.push(`${command} before the session`);
      if (command === 'restore_login') this.isLoggedIn = true;
      if (command === 'bet') {
        if (!this.isLoggedIn) faults.push('a bet before the login');
        // Counted on arrival, not with the answer: a bet whose answer gets lost has been carried
        // out all the same.
        carriedOut.set(params.id, (carriedOut.get(params.id) ?? 0) + 1);
      }
      // One bet in five waits up to 30 s for its answer, which is still within the 60 s that `bet`
      // allows.
      const isSlow = command === 'bet' && random() < 0.2;
      setTimeout(() => this.answer(rid, params), isSlow ? 30_000 * random() : 400 * random());
    }, 200 * random());
  };

  close = (): void => {
    const now = Date.now();
    if (this.diedAt && now - this.diedAt > 20_000) faults.push('a dead line held for too long');
    // A bet sent 3 s ago forbids closing a living line, one sent 4 s ago no longer does. The
    // loop's own `lose` goes past these checks, as a network asks nobody.
    const isYoung = (sent: number) => now - sent < 3_900;
    if (!this.diedAt && [...this.unanswered.values()].some(isYoung)) faults.push('closed before an answer');
    this.lose();
  };

  lose(): void {
    // Keeps the first moment of death, from which `close` measures how long a dead line was held.
    this.diedAt ||= Date.now();
    this.handlers.onDone();
  }

  die(): void {
    // Unlike `lose`, it doesn't call `onDone`: the hub has to find out by the silence.
    this.diedAt ||= Date.now();
  }

  push(): void {
    if (this.hasSession && !this.diedAt) this.handlers.onData('{"code":0,"rid":"0","data":{}}');
  }

  private answer(rid: string, { id }: { id: number }): void {
    if (this.diedAt || !rid) return;
    this.unanswered.delete(rid);
    // The rid serves as `subid`, too, because `Subscription` takes an answer without one for a
    // refusal.
    this.handlers.onData(JSON.stringify({ code: 0, rid, data: { id, subid: rid, data: {} } }));
  }
}

it('keeps its word on a line that loses, swallows and delays', async () => {
  vi.useFakeTimers();
  let line: RoughLine | undefined;
  const hub = new OrbelHub({
    urls: () => ['one', 'two'],
    onNoSession() {},
    sessionRequest: () => ({ command: 'request_session', params: {}, rid: 'CREATE_SESSION' }),
    signOfLifeRequest: () => ({ command: 'sign', params: {} }),
    openSession: () => true,
    connect: (_, handlers) => {
      line = new RoughLine(handlers);
      return line;
    },
  });
  hub.addSessionStep((orbel) =>
    askOrbel(orbel, { command: 'restore_login', params: {}, rid: 'RESTORE_LOGIN' }),
  );
  const outcomes = { answered: 0, notSent: 0, noAnswer: 0 };
  let asked = 0;
  const bet = async (id: number) => {
    const answer = await askOrbel(hub, { command: 'bet', params: { id }, rid: 'BET' }, { timeoutMs: 60_000 });
    outcomes[answer.madeUp ?? 'answered']++;
    const times = carriedOut.get(id) ?? 0;
    // "notSent" promises that the bet was not carried out. After "noAnswer" it may have been, but
    // not twice.
    if (answer.madeUp === 'notSent' ? times > 0 : times > 1)
      faults.push(`bet ${id} carried out ${times} times`);
    if (!answer.madeUp && answer.data.id !== id) faults.push('an answer to another bet');
  };
  const answersByRid = new Map<string, number>();
  hub.channelStream.subscribe(({ rid }) => {
    // Rids with a "#" belong to one request each, so a second answer to one would show up as a
    // count of 2.
    if (rid.includes('#')) answersByRid.set(rid, (answersByRid.get(rid) ?? 0) + 1);
  });
  let snapshots = 0;
  new Subscription(
    hub,
    { command: 'get', params: {}, rid: 'GAMES' },
    { onData: () => snapshots++, onUpdate() {}, onError() {} },
  );

  hub.boot();
  for (let time = 0; time < HOURS * 3_600_000; time += STEP_MS) {
    // With steps of 250 ms the chance is 0.25 / 2 = 0.125. An hour has 14,400 steps, which makes
    // about 1,800 bets.
    if (onceIn(2)) void bet(++asked);
    if (onceIn(0.5)) line?.push();
    if (onceIn(60)) line?.lose();
    if (onceIn(90)) line?.die();
    if (onceIn(45)) hub.closeSocket();
    await vi.advanceTimersByTimeAsync(STEP_MS);
  }
  // Longer than the 60 s timeout of a bet, so that the last ones have an outcome before the sums
  // are compared.
  await vi.advanceTimersByTimeAsync(70_000);
  vi.useRealTimers();

  if (process.env.ROUGH_HOURS) {
    process.stdout.write(`${JSON.stringify({ asked, ...outcomes, snapshots, faults: faults.length })}
`);
  }
  expect(new Set(faults)).toEqual(new Set());
  expect(outcomes.answered + outcomes.notSent + outcomes.noAnswer).toBe(asked);
  expect([...answersByRid.values()].every((count) => count === 1)).toBe(true);
  // Without this, a hub that sends nothing and says so would pass.
  expect(outcomes.answered / asked).toBeGreaterThan(0.5);
});
