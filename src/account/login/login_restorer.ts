import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel, OrbelHub } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { GrowingPause } from '@/values/growing_pause';
import { pause } from '@/values/pause';
import { restoreLogin } from '../account_queries';
import type { Login } from './kept_login';
import { isEnded, isUndecided } from './login_answer';
import { makeUpFor, owedLogouts } from './owed_logouts';

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 30_000;
/**
 * How long the back-end has to end owed logouts. The hub waits only little longer for the steps of a session, and
 * none may begin with a player in it who has left.
 */
const OWED_MS = 5_000;

export type Connection = Orbel &
  Pick<OrbelHub, 'addSessionStep' | 'announceLogin' | 'closeSocket' | 'isHeard'>;

interface Owner {
  /** The login that belongs into the session now. */
  login(): Login | null;
  /**
   * Hears what the back-end says of the login, but nothing of its own troubles. "again": there
   * is a newer token by now.
   */
  onAnswer(login: Login, answer: CustomOrbelAnswer): Promise<'again' | undefined>;
}

/**
 * Brings the login into each session. The first try comes before anything else there; later ones run beside the session,
 * so that prices never wait for them.
 */
export class LoginRestorer {
  private running = 0;
  /** The last session was closed since an owed logout didn't get through: the next one begins without it. */
  private isPutOff = false;

  constructor(
    private readonly orbel: Connection,
    private readonly owner: Owner,
  ) {}

  get isRunning(): boolean {
    return this.running > 0;
  }

  /**
   * Ends after the first try. `isAwaited`: the requests of the session need this login. False where the login is
   * in force, and is only checked.
   */
  async restore(session: Orbel, isAwaited = false): Promise<void> {
    this.running++;
    const isDone = await this.tryOnce(session, isAwaited);
    if (isDone) this.running--;
    else void this.keepTrying(session, isAwaited);
  }

  /**
   * A session knows nobody at first. Logouts that never arrived are made up for before a login is restored in it:
   * afterwards they would end that login.
   */
  readonly begin = async (session: Orbel): Promise<void> => {
    const owed = this.isPutOff ? [] : owedLogouts.read();
    this.isPutOff = false;
    const limit = pause(OWED_MS, false);
    for (const tokens of owed) {
      if (await Promise.race([makeUpFor(tokens, session), limit])) continue;
      // The player who has left may be in this session: whatever is asked for there could be theirs.
      this.isPutOff = true;
      return this.orbel.closeSocket();
    }
    await this.restore(session, true);
  };

  private async keepTrying(session: Orbel, isAwaited: boolean): Promise<void> {
    const pauses = new GrowingPause(FIRST_PAUSE_MS, LONGEST_PAUSE_MS);
    do await pause(pauses.next());
    while (!(await this.tryOnce(session, isAwaited)));
    this.running--;
  }

  /** True when there is nothing left to try in this session. */
  private async tryOnce(session: Orbel, isAwaited: boolean): Promise<boolean> {
    const login = this.owner.login();
    if (!login) return true;
    const answer = await askOrbel(session, restoreLogin(login));
    // The session is over, and the next one begins with a try of its own.
    if (answer.madeUp === 'notSent') return true;
    const current = this.owner.login();
    if (current?.userId !== login.userId) {
      // The session may belong to the player who has left meanwhile: neither a guest nor the next player may be in it.
      if (session.inSession && (current || !isEnded(answer))) this.orbel.closeSocket();
      return true;
    }
    if (isUndecided(answer)) return false;
    if ((await this.owner.onAnswer(login, answer)) === 'again') return this.tryOnce(session, isAwaited);
    // The session's first requests may have been refused by now, as a guest's: they are sent again.
    if (isAwaited && this.orbel.inSession) this.orbel.announceLogin();
    return true;
  }
}
