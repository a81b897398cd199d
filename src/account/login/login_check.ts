import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { now } from '@/core/time/now';
import { pause } from '@/values/pause';
import { isOnNamedLogin, restoreLogin } from '../account_queries';
import type { CurrentLogin } from './current_login';
import { keptLogin, type Login } from './kept_login';
import { doubtsLogin, type KeptOut, readOutcome, readTokens, renewed, whyKeptOut } from './login_answer';
import type { LogoutReason } from './login_events';
import { type Connection, LoginRestorer } from './login_restorer';

/** How much later than a refusal here another tab, or an answer, can say what has become of the login. */
const WORD_MS = 2_000;
const LOOK_MS = 100;
const WRONG_PASSWORD = '1002';
/** Between two tries with a token that the back-end doesn't know yet. */
const UNKNOWN_MS = 1_000;
/** For this long a login that was doubted isn't doubted again: some requests are refused to a player each time. */
const SURE_MS = 60_000;

/** Looks for a while whether it is so. */
async function comesTrue(isSo: () => boolean, ms: number): Promise<boolean> {
  const end = performance.now() + ms;
  while (!isSo()) {
    if (performance.now() >= end) return false;
    await pause(LOOK_MS);
  }
  return true;
}

/** A further wallet can be closed by itself: that doesn't bar the player from their main account. */
function whyShutOut({ person, userId }: Login, code: string): KeptOut | undefined {
  const why = whyKeptOut(code);
  return why === 'barred' && person !== userId ? undefined : why;
}

/** Whether the back-end still takes the login, and what the player is told when it doesn't. */
export class LoginCheck {
  private doubtedAt = Number.NEGATIVE_INFINITY;
  private readonly restorer: LoginRestorer;

  constructor(
    private readonly orbel: Connection,
    private readonly current: CurrentLogin,
    private readonly askRecord: () => void,
  ) {
    this.restorer = new LoginRestorer(orbel, {
      login: () => (current.isDisposed ? null : (current.pending ?? current.login)),
      onAnswer: (login, answer) => this.judge(login, answer),
    });
  }

  /** Brings the login into a new session. */
  readonly begin = (session: Orbel): Promise<void> => this.restorer.begin(session);

  /** Brings the login into this session again, which has refused something that only needs a login. */
  async repeat(): Promise<void> {
    if (this.orbel.inSession && !this.restorer.isRunning) await this.restorer.restore(this.orbel);
  }

  /** Asks the back-end about the login where an answer leaves that open. */
  hear({ rid, errorCode, madeUp }: CustomOrbelAnswer): void {
    if (!doubtsLogin(errorCode) || madeUp || isOnNamedLogin(rid)) return;
    const { login, pending } = this.current;
    if (!(login || pending) || this.restorer.isRunning) return;
    // While players look for the code that they owe, their half login may run out.
    if (errorCode === WRONG_PASSWORD || pending) return void this.restorer.restore(this.orbel);
    if (performance.now() < this.doubtedAt + SURE_MS) return;
    this.doubtedAt = performance.now();
    // A back-end that has forgotten the login has forgotten as well whom to tell of the balance.
    void this.restorer.restore(this.orbel).then(this.askRecord);
  }

  /**
   * The back-end ends the login. Where the player has asked for a break, its answer may only come after that word: it
   * ends the login here, too, and says until when.
   */
  async followLogout(userId: string): Promise<void> {
    const { current } = this;
    await comesTrue(() => !current.expected, WORD_MS);
    const reason = current.expected?.reason ?? (await this.askWhy());
    if (current.login?.userId === userId) await current.logOut({ reason });
  }

  /** The back-end gives no reason for a logout, but for a refused login: a time limit, or a break. */
  private async askWhy(): Promise<LogoutReason> {
    const { login } = this.current;
    // Without a session this would wait, and let the player into the next one after they have left.
    if (!login || !this.orbel.inSession) return 'backEnd';
    const { errorCode } = await askOrbel(this.orbel, restoreLogin(login), { timeoutMs: WORD_MS });
    return whyShutOut(login, errorCode) ?? 'backEnd';
  }

  /** Judges the back-end's answer to a restored login. Only a word on the login itself ends it. */
  private async judge(login: Login, answer: CustomOrbelAnswer): Promise<'again' | undefined> {
    const { current } = this;
    const outcome = readOutcome(answer);
    const tokens = readTokens(answer.data, login.isRemembered);
    if (current.pending) {
      current.pending = outcome.is === 'refused' ? null : renewed(current.pending, tokens);
      current.notifyListeners();
      return;
    }
    if (outcome.is === 'in') {
      current.renew(renewed(login, tokens));
      return;
    }
    if (await this.hasNewer(login, outcome.is === 'refused')) return 'again';
    const why = outcome.is === 'refused' ? whyShutOut(login, outcome.code) : undefined;
    if (outcome.is === 'refused' && !whyKeptOut(outcome.code) && current.isTokenNew && !current.expected) {
      await pause(UNKNOWN_MS);
      return 'again';
    }
    const { username = '' } = current.login ?? login;
    current.leave(current.endedFor(why));
    // A code by message belongs to a login with a password: nobody could give it for this one.
    if (outcome.is === 'refused' || outcome.is === 'smsCode') return;
    current.pending = { ...renewed(login, tokens), since: now() };
    current.events.next({ type: 'asked', outcome, username });
  }

  /**
   * Whether another tab knows better. It may have got a new token for the one that both had, or have had the player
   * shut out, and know until when. The refusal here can arrive before the other tab's word, so that is waited for.
   * True also when the player has changed meanwhile.
   */
  private async hasNewer(login: Login, isAwaited: boolean): Promise<boolean> {
    const { current } = this;
    const takeNewer = () => {
      if (current.login?.userId !== login.userId) return true;
      const kept = keptLogin.read();
      if (kept?.userId !== login.userId || kept.authToken === login.authToken) return false;
      current.login = kept;
      return true;
    };
    return comesTrue(takeNewer, isAwaited && (await current.otherTabs.havePlayer()) ? WORD_MS : 0);
  }
}
