import { ChangeNotifier } from '@/core/notifier';
import { beginAnew, beginPlayer, endPlayer, isOwnerHere } from '@/core/player';
import { Subject } from '@/core/subject';
import type { UserModel } from '../user_model';
import { breakMark } from './break_mark';
import { keptLogin, type Login } from './kept_login';
import type { Logout, LogoutReason, UserEvent } from './login_events';
import type { Connection } from './login_restorer';
import type { LoginRoad } from './login_steps';
import { OtherTabs } from './other_tabs';
import { endLogin, owedLogouts } from './owed_logouts';

/** How long a new token takes to reach all servers of the back-end. */
const SPREAD_MS = 5_000;

/** The kept login. One that was kept for this tab alone ends when other tabs have taken away what its player had. */
export function findLogin(): Login | null {
  const login = keptLogin.read();
  if (isOwnerHere()) return login;
  if (login && !login.isRemembered) owedLogouts.add(login);
  return keptLogin.read();
}

interface Owner {
  /** The player's own things are in place, and nothing is drawn with them yet. */
  onEnter(login: Login, road: LoginRoad): void;
  /** Nothing of the player may be drawn any more. */
  onLeave(): void;
}

/** Who is logged in here. Whoever comes does so by `enter`, whoever goes by `leave`. */
export class CurrentLogin extends ChangeNotifier {
  login: Login | null = findLogin();
  /** The login of a player who has given their password, and owes a code or a new password. Never stored. */
  pending: Login | null = null;
  /** How the player has come in. */
  road: LoginRoad = 'restore';
  /** The player goes over to another wallet, whose record isn't here yet. */
  isSwitching = false;
  /** What to tell the player, should the login end now. `whenExcluded`: where a refusal speaks of an exclusion. */
  expected: { readonly reason: LogoutReason; readonly whenExcluded: Logout } | null = null;
  readonly events = new Subject<UserEvent>();
  readonly otherTabs = new OtherTabs();
  private hasRecord = false;
  /** When the back-end gave the token, by `performance.now()`. */
  private tokenSince = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly orbel: Connection,
    private readonly owner: Owner,
  ) {
    super();
  }

  /**
   * What this tab tells its player when the back-end has ended the login. `why`: what it says of that, if anything. Each
   * tab judges by itself whether the player was in the midst of things, and knows of the break that was asked for in it.
   */
  endedFor(why?: LogoutReason): Logout {
    const { expected } = this;
    if (expected && why === 'exclusion') return expected.whenExcluded;
    return { reason: expected?.reason ?? why ?? (this.hasRecord ? 'expiredInUse' : 'expired') };
  }

  /** Whether servers of the back-end may not have heard of the token yet: the next session can be with another one. */
  get isTokenNew(): boolean {
    return performance.now() < this.tokenSince + SPREAD_MS;
  }

  /** Whether nobody is logged in, neither here nor in any other tab, be it awake or not. */
  async isNobodyHere(): Promise<boolean> {
    return !(await this.otherTabs.havePlayer()) && !this.login && !this.pending;
  }

  /** At a start: goes on with the player who was here before. */
  resume(login: Login): void {
    beginPlayer(login.person, login.userId);
    this.otherTabs.hold();
    keptLogin.write(login);
    this.owner.onEnter(login, 'restore');
  }

  /**
   * A session has one player at most: one who comes after somebody else, or was let in by
   * another tab, begins a new session.
   */
  enter(login: Login, road: LoginRoad, isElsewhere = false): void {
    // Somebody else's things must not stay for the next player.
    if (this.login && road !== 'switch') {
      owedLogouts.add(this.login);
      this.leave({ reason: 'player' });
    } else if (this.pending && this.pending.userId !== login.userId) this.closeStandingSession();
    breakMark.remove();
    this.pending = null;
    this.login = login;
    this.tokenSince = performance.now();
    this.road = road;
    this.otherTabs.hold();
    const hasOpenEnds = beginPlayer(login.person, login.userId);
    keptLogin.write(login);
    if (hasOpenEnds) beginAnew();
    this.owner.onEnter(login, road);
    this.notifyListeners();
    if (!isElsewhere) this.otherTabs.tellLogin(login);
    // In a session that is still to come, all is asked for anyway.
    if (this.orbel.inSession) this.orbel.announceLogin();
  }

  /**
   * `isElsewhere`: the player has left in another tab. What all tabs share is for that tab to wipe, and by
   * now it may be the next player's.
   */
  leave(logout: Logout, isElsewhere = false): void {
    this.login = this.pending = this.expected = null;
    this.isSwitching = this.hasRecord = false;
    this.owner.onLeave();
    breakMark.setAfter(logout.reason);
    this.closeStandingSession();
    endPlayer(isElsewhere);
    this.otherTabs.release();
    if (!isElsewhere) this.otherTabs.tellLogout(logout);
    this.notifyListeners();
    this.events.next({ type: 'loggedOut', ...logout });
  }

  /**
   * Wipes the player's things at once: what they want gone must not wait for a network. The back-end
   * hears of it as soon as it can. True when it refuses to end the login.
   */
  async logOut(logout: Logout): Promise<boolean> {
    if (!this.login) return false;
    const isRefused = endLogin(this.orbel, this.login);
    this.leave(logout);
    return isRefused;
  }

  /** The player won't give the code or the new password. Who is logged in already stays so. */
  async giveUpPending(): Promise<void> {
    if (!this.pending) return;
    const ended = endLogin(this.orbel, this.pending);
    this.pending = null;
    this.closeStandingSession();
    await ended;
  }

  /** A session that is still being made stays, and begins with the player who is here by then. */
  closeStandingSession(): void {
    if (this.orbel.inSession) this.orbel.closeSocket();
  }

  /** The back-end has taken the login, and may have given it new tokens. */
  renew(login: Login): void {
    this.expected = null;
    if (login.authToken === this.login?.authToken && login.jweToken === this.login.jweToken) return;
    this.login = login;
    this.tokenSince = performance.now();
    keptLogin.write(login);
    this.otherTabs.tellLogin(login);
  }

  /**
   * The player's record is here. Keeps what a reload needs before it comes again: the currency, and the username that
   * the player logs in with. Their other wallets have others.
   */
  noteRecord({ username, currency }: UserModel): void {
    this.hasRecord = true;
    this.isSwitching = false;
    const { login } = this;
    if (!login || (login.username && login.currency === currency)) return;
    // Another tab may have got a new token, and this one not heard of it yet.
    if (keptLogin.read()?.authToken !== login.authToken) return;
    this.login = { ...login, username: login.username || username, currency };
    keptLogin.write(this.login);
  }
}
