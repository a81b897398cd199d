import type { Viewer } from '@/core/cms/audience';
import { PartnerBasics } from '@/core/config/partner_basics';
import { asFlag, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SessionUserData } from '@/core/session/session_user_data';
import { Subject } from '@/core/subject';
import { createChildSession, createParentSession, loginQuery, restoreLogin } from './account_queries';
import { breakMark } from './login/break_mark';
import { CurrentLogin } from './login/current_login';
import { followTabs } from './login/follow_tabs';
import type { Login } from './login/kept_login';
import type { LoginOutcome } from './login/login_answer';
import { LoginAttempt } from './login/login_attempt';
import { LoginCheck } from './login/login_check';
import type { Logout, LogoutReason, UserEvent } from './login/login_events';
import type { Connection } from './login/login_restorer';
import type { LoginRoad } from './login/login_steps';
import { switchWallet } from './login/switch_wallet';
import { NOBODY, type UserModel } from './user_model';
import { UserRecord } from './user_record';

/** The player, for everybody else: who it is, with their record, and what can be done with their login. */
export class UserProvider extends ChangeNotifier {
  userModel: UserModel = NOBODY;
  /** For code that was loaded too late to hear the event. */
  latestEvent: UserEvent | null = null;
  /** What live updates say beside the record: reviewed and settled bets, for instance. */
  readonly news = new Subject<JsonMap>();

  private record: UserRecord | null = null;
  private readonly current: CurrentLogin;
  private readonly attempt: LoginAttempt;
  private readonly check: LoginCheck;

  constructor(private readonly orbel: Connection) {
    super();
    this.current = this.handOn(
      new CurrentLogin(orbel, {
        onEnter: (login, road) => this.followRecord(login, road),
        onLeave: () => {
          this.record?.dispose();
          this.record = null;
          this.userModel = NOBODY;
          SessionUserData.currency = PartnerBasics.currency;
        },
      }),
    );
    this.own(this.current);
    this.events.subscribe((event) => {
      this.latestEvent = event;
    });
    this.attempt = this.handOn(new LoginAttempt(orbel, this.current));
    this.check = new LoginCheck(orbel, this.current, () => this.getUserData());
    this.own(orbel.addSessionStep(this.check.begin));
    this.own(orbel.channelStream.subscribe((answer) => this.loadingLogin || this.check.hear(answer)));
    this.own(() => this.record?.dispose());
    if (this.current.login) this.current.resume(this.current.login);
    this.own(followTabs(this.current));
  }

  get events(): Subject<UserEvent> {
    return this.current.events;
  }

  /** Decides which content is shown: who is logged in is no guest, also before their record has come. */
  get viewer(): Viewer {
    if (!this.isLoggedIn) return { ...this.userModel, isOnBreak: breakMark.isSet };
    return this.userModel.id ? this.userModel : { ...this.userModel, id: 'player', isUnknown: true };
  }

  /** True also before the back-end has confirmed it: without a network a player stays logged in. */
  get isLoggedIn(): boolean {
    return this.current.login !== null;
  }

  /** How the player has come in; null while nobody is logged in. */
  get road(): LoginRoad | null {
    return this.current.login && this.current.road;
  }

  /** A login is under way. */
  get loadingLogin(): boolean {
    return this.attempt.isRunning;
  }

  /** Somebody has given their password, and still owes a code or a new password. */
  get isOwing(): boolean {
    return this.current.pending !== null;
  }

  /** The player goes over to another wallet, whose record isn't here yet. */
  get isSwitchingSession(): boolean {
    return this.current.isSwitching;
  }

  /**
   * While a child account is used, the currency of the account above it. Empty in a main account, also when the
   * back-end names that account's own currency.
   */
  get parentCurrency(): string {
    const { parentCurrency = '' } = this.current.login ?? {};
    return parentCurrency === this.userModel.currency ? '' : parentCurrency;
  }

  readonly loginWithPassword = (
    username: string,
    password: string,
    road?: LoginRoad,
  ): Promise<LoginOutcome> => this.loginByRequestData({ username, password }, true, road);

  loginByRequestData(data: JsonMap, isRemembered: boolean, road?: LoginRoad): Promise<LoginOutcome> {
    return this.attempt.begin(
      loginQuery({ ...data, encrypted_token: isRemembered || '' }),
      isRemembered,
      road,
    );
  }

  /**
   * Logs in with a token that another page has handed over. The caller knows that this very
   * player has been waiting for it.
   */
  restoreUserLogin(authToken: string, userId: string): Promise<LoginOutcome> {
    return this.attempt.begin(restoreLogin({ authToken, userId, jweToken: '' }), true);
  }

  /** The player has given the code or the new password that they owed. */
  completeLogin(): void {
    if (this.current.pending) this.current.enter(this.current.pending, 'login');
  }

  /** The player won't give the code or the new password. Who is logged in already stays so. */
  giveUpLogin(): Promise<void> {
    return this.current.giveUpPending();
  }

  /** Every logout that the client itself begins. `until`: when the player may come back. */
  async logOutUser(reason: LogoutReason = 'player', until?: number): Promise<void> {
    if (!this.isLoggedIn) return this.giveUpLogin();
    const isRefused = await this.current.logOut({ reason, until });
    if (isRefused && reason === 'player') this.events.next({ type: 'logoutRefused' });
  }

  /**
   * Call it before a request that will end the login, like a break. When its answer is lost, a refused login may be
   * all that the player hears of it: they are told this reason then. Null once the answer is there. `whenExcluded`: what
   * is told where the refusal speaks of an exclusion, which is the one that was asked for.
   */
  expectLogout(reason: LogoutReason | null, whenExcluded: Logout = { reason: 'exclusion' }): void {
    this.current.expected = reason && { reason, whenExcluded };
  }

  /** The back-end has refused a login, since this player has shut themselves out. */
  noteBreak(): void {
    breakMark.set();
    this.notifyListeners();
  }

  /** Whether nobody is logged in, neither here nor in any other tab, be it awake or not. */
  isNobodyHere(): Promise<boolean> {
    return this.current.isNobodyHere();
  }

  getParentSession = (): Promise<CustomOrbelAnswer> =>
    switchWallet(this.orbel, this.current, createParentSession());

  /** Goes over to the player's account in another currency. An error is for the caller to show. */
  getChildSession = (currencyId?: string): Promise<CustomOrbelAnswer> =>
    switchWallet(this.orbel, this.current, createChildSession(currencyId));

  /** Reads the record anew, for what no update tells. */
  getUserData(): void {
    this.record?.ask();
  }

  /** Reads the balances of the player's other wallets, which are about to be shown. */
  getWalletsInfo(): Promise<void> | undefined {
    return this.record?.getWalletsInfo();
  }

  /** Takes over what the player has changed, and the back-end has accepted. */
  applyPatch(changes: JsonMap): void {
    this.record?.patch(changes);
  }

  private followRecord({ userId, currency }: Login, road: LoginRoad): void {
    const { current } = this;
    this.record?.dispose();
    // Until another wallet's record is there, the sums on screen are those of the one before.
    if (currency && road !== 'switch') SessionUserData.currency = currency;
    const show = (user: UserModel) => {
      this.userModel = user;
      this.notifyListeners();
    };
    this.record = new UserRecord(this.orbel, userId, {
      onRecord: (user, isFirst) => {
        SessionUserData.currency = user.currency || PartnerBasics.currency;
        current.noteRecord(user);
        show(user);
        if (!isFirst) return;
        this.events.next({ type: 'loggedIn', road });
        void import('./login/login_steps').then(({ runLoginSteps }) =>
          runLoginSteps({ road, user }, () => !this.isDisposed && current.login?.userId === userId),
        );
      },
      onChange: show,
      onNews: (changes) => {
        if (asFlag(changes.logout)) void this.check.followLogout(userId);
        else this.news.next(changes);
      },
      onRefused: () => this.check.repeat(),
      onStranger: (isAgain) =>
        isAgain ? current.leave({ reason: 'expiredInUse' }) : current.closeStandingSession(),
    });
  }
}

locator.register(UserProvider, () => new UserProvider(OrbelSocket), 'client');
