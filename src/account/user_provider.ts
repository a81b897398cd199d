import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { Viewer } from '@/core/cms/audience';
import { PartnerBasics } from '@/core/config/partner_basics';
import { asFlag, asId, asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { beginAnew, beginPlayer, endLeftovers, endPlayer, isOwnerHere } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { Subject } from '@/core/subject';
import { now } from '@/core/time/now';
import { pause } from '@/values/pause';
import {
  createChildSession,
  createParentSession,
  isOnNamedLogin,
  loginQuery,
  logoutQuery,
  restoreLogin,
} from './account_queries';
import { breakMark } from './break_mark';
import {
  isBefore,
  keptLogin,
  type Login,
  type Logout,
  type LogoutReason,
  OtherTabs,
  owedLogouts,
} from './kept_login';
import {
  doubtsLogin,
  endsLogin,
  type LoginOutcome,
  readOutcome,
  readTokens,
  renewed,
  whyKeptOut,
} from './login_answer';
import { LoginAttempt } from './login_attempt';
import { type Connection, LoginRestorer } from './login_restorer';
import type { LoginRoad } from './login_steps';
import { pushToken } from './push_token';
import { NOBODY, type UserModel } from './user_model';
import { UserRecord } from './user_record';

export type UserEvent =
  /** The player is logged in, and their record is there. Comes once for each player, however they came in. */
  | { type: 'loggedIn'; road: LoginRoad }
  /** Nothing of the player is left by now. */
  | ({ type: 'loggedOut' } & Logout)
  /** The player is logged out here, but the back-end has refused to end the login. */
  | { type: 'logoutRefused' }
  /** A login that was kept owes a code again, or a new password. */
  | { type: 'asked'; outcome: LoginOutcome; username: string };

/** Tabs that are awake answer at once. */
const OTHER_TABS_MS = 1_000;
/** How much later than a refusal here another tab can say what has become of the login. */
const WORD_MS = 2_000;
const LOOK_MS = 100;
const SESSION_GONE = '1006';
const WRONG_PASSWORD = '1002';
/** For this long a login that was doubted isn't doubted again: some requests are refused to a player each time. */
const SURE_MS = 60_000;

/** The kept login. One that was kept for this tab alone ends when other tabs have taken away what its player had. */
function readLogin(): Login | null {
  const login = keptLogin.read();
  if (isOwnerHere()) return login;
  if (login && !login.isRemembered) owedLogouts.add(login);
  return keptLogin.read();
}

/** Looks for a while whether it is so. */
async function comesTrue(isSo: () => boolean, ms: number): Promise<boolean> {
  const end = performance.now() + ms;
  while (!isSo()) {
    if (performance.now() >= end) return false;
    await pause(LOOK_MS);
  }
  return true;
}

/** The one place that knows whether a player is logged in, and who it is. */
export class UserProvider extends ChangeNotifier {
  userModel: UserModel = NOBODY;
  isSwitchingSession = false;
  readonly events = new Subject<UserEvent>();
  /** For code that was loaded too late to hear the event. */
  latestEvent: UserEvent | null = null;
  /** What live updates say beside the record: reviewed and settled bets, for instance. */
  readonly news = new Subject<JsonMap>();

  private login: Login | null = readLogin();
  /** The login of a player who has given their password, and owes a code or a new password. Never stored. */
  private pending: Login | null = null;
  private record: UserRecord | null = null;
  private expected: { readonly reason: LogoutReason; readonly whenExcluded: Logout } | null = null;
  private hasStranger = false;
  private doubtedAt = Number.NEGATIVE_INFINITY;
  private lastRoad: LoginRoad = 'restore';
  private readonly restorer: LoginRestorer;
  private readonly attempt: LoginAttempt;
  private readonly otherTabs = new OtherTabs();

  constructor(private readonly orbel: Connection) {
    super();
    this.events.subscribe((event) => {
      this.latestEvent = event;
    });
    this.restorer = new LoginRestorer(orbel, {
      login: () => (this.isDisposed ? null : (this.pending ?? this.login)),
      onAnswer: (login, answer) => this.judge(login, answer),
    });
    this.attempt = this.handOn(
      new LoginAttempt(orbel, {
        onOutcome: (outcome, login, road) => {
          if (outcome.is === 'in') this.enter(login, road);
          else if (outcome.is === 'secondFactor' || outcome.is === 'newPassword') this.pending = login;
        },
        closeStandingSession: () => this.closeStandingSession(),
      }),
    );
    this.own(orbel.addSessionStep(this.restorer.begin));
    this.own(orbel.channelStream.subscribe((answer) => this.checkLogin(answer)));
    this.own(
      this.otherTabs.listen(
        (login) => this.follow(login),
        (logout) => {
          const isExpired = logout.reason === 'expired' || logout.reason === 'expiredInUse';
          // A tab that hears first that the back-end ends the login doesn't know of the break that begins in this one.
          const known = logout.reason === 'backEnd' && this.expected?.reason;
          const reason = known || (isExpired ? this.expired : logout.reason);
          if (this.login) this.leave({ ...logout, reason }, true);
        },
        () => this.login && this.otherTabs.tellLogin(this.login),
      ),
    );
    // While this tab was frozen it heard nothing.
    for (const listen of [AppLifecycle.onResume, AppLifecycle.onReturn]) {
      this.own(
        listen(() => {
          this.follow(readLogin());
          this.otherTabs.ask();
        }),
      );
    }
    this.own(() => this.record?.dispose());
    if (this.login) {
      beginPlayer(this.login.person, this.login.userId);
      this.otherTabs.hold();
      keptLogin.write(this.login);
      this.followRecord('restore', this.login);
    } else this.lookElsewhere();
  }

  /** Decides which content is shown: who is logged in is no guest, also before their record has come. */
  get viewer(): Viewer {
    if (!this.isLoggedIn) return { ...this.userModel, isOnBreak: breakMark.isSet };
    return this.userModel.id ? this.userModel : { ...this.userModel, id: 'player', isUnknown: true };
  }

  /** True also before the back-end has confirmed it: without a network a player stays logged in. */
  get isLoggedIn(): boolean {
    return this.login !== null;
  }

  /** A login is under way. */
  get loadingLogin(): boolean {
    return this.attempt.isRunning;
  }

  /** Why an expired login ends here. Each tab judges by itself whether the player was in the midst of things. */
  private get expired(): LogoutReason {
    return this.userModel === NOBODY ? 'expired' : 'expiredInUse';
  }

  /**
   * While a child account is used, the currency of the account above it. Empty in a main account, also when the
   * back-end names that account's own currency.
   */
  get parentCurrency(): string {
    const { parentCurrency = '' } = this.login ?? {};
    return parentCurrency === this.userModel.currency ? '' : parentCurrency;
  }

  /** How the player has come in; null while nobody is logged in. */
  get road(): LoginRoad | null {
    return this.login && this.lastRoad;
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

  /** Somebody has given their password, and still owes a code or a new password. */
  get isOwing(): boolean {
    return this.pending !== null;
  }

  /** The player has given the code or the new password that they owed. */
  completeLogin(): void {
    if (this.pending) this.enter(this.pending, 'login');
  }

  /** The player won't give the code or the new password. Who is logged in already stays so. */
  async giveUpLogin(): Promise<void> {
    const { pending } = this;
    if (!pending) return;
    await this.end(pending, () => {
      this.pending = null;
      this.closeStandingSession();
    });
  }

  /**
   * Wipes the player's things at once: what they want gone must not wait for a network. The back-end
   * hears of it as soon as it can.
   */
  async logOutUser(reason: LogoutReason = 'player', until?: number): Promise<void> {
    if (!this.login) return this.giveUpLogin();
    const isRefused = await this.end(this.login, () => this.leave({ reason, until }));
    if (isRefused && reason === 'player') this.events.next({ type: 'logoutRefused' });
  }

  /**
   * Call it before a request that will end the login, like a break. When its answer is lost, a refused login may be
   * all that the player hears of it: they are told this reason then. Null once the answer is there. `whenExcluded`: what
   * is told where the refusal speaks of an exclusion, which is the one that was asked for.
   */
  expectLogout(reason: LogoutReason | null, whenExcluded: Logout = { reason: 'exclusion' }): void {
    this.expected = reason && { reason, whenExcluded };
  }

  /** The back-end has refused a login, since this player has shut themselves out. */
  noteBreak(): void {
    breakMark.set();
    this.notifyListeners();
  }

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

  getParentSession = (): Promise<CustomOrbelAnswer> => this.switchSession(createParentSession());

  /** Goes over to the player's account in another currency. An error is for the caller to show. */
  getChildSession = (currencyId?: string): Promise<CustomOrbelAnswer> =>
    this.switchSession(createChildSession(currencyId));

  /**
   * A session has one player at most: one who comes after somebody else, or was let in by
   * another tab, begins a new session.
   */
  private enter(login: Login, road: LoginRoad, isElsewhere = false): void {
    // Somebody else's things must not stay for the next player.
    if (this.login && road !== 'switch') {
      owedLogouts.add(this.login);
      this.leave({ reason: 'player' });
    } else if (this.pending && this.pending.userId !== login.userId) this.closeStandingSession();
    breakMark.remove();
    this.pending = null;
    this.login = login;
    this.lastRoad = road;
    this.otherTabs.hold();
    const hasOpenEnds = beginPlayer(login.person, login.userId);
    keptLogin.write(login);
    if (hasOpenEnds) beginAnew();
    this.followRecord(road, login);
    this.notifyListeners();
    if (!isElsewhere) this.otherTabs.tellLogin(login);
    // In a session that is still to come, all is asked for anyway.
    if (this.orbel.inSession) this.orbel.announceLogin();
  }

  /**
   * `isElsewhere`: the player has left in another tab. What all tabs share is for that tab to wipe, and by
   * now it may be the next player's.
   */
  private leave(logout: Logout, isElsewhere = false): void {
    this.record?.dispose();
    this.record = this.login = this.pending = this.expected = null;
    this.userModel = NOBODY;
    this.isSwitchingSession = false;
    breakMark.setAfter(logout.reason);
    SessionUserData.currency = PartnerBasics.currency;
    this.closeStandingSession();
    endPlayer(isElsewhere);
    this.otherTabs.release();
    if (!isElsewhere) this.otherTabs.tellLogout(logout);
    this.notifyListeners();
    this.events.next({ type: 'loggedOut', ...logout });
  }

  /** Ends a login here at once, by `leave`, and at the back-end. True when the back-end has refused. */
  private async end(login: Login, leave: () => void): Promise<boolean> {
    owedLogouts.add(login);
    const answered = this.orbel.inSession ? askOrbel(this.orbel, logoutQuery(pushToken.read())) : undefined;
    leave();
    const answer = await answered;
    if (!answer || answer.madeUp) return false;
    if (answer.error && !endsLogin(answer.errorCode)) return true;
    owedLogouts.remove(login);
    return false;
  }

  /** A session that is still being made stays, and begins with the player who is here by then. */
  private closeStandingSession(): void {
    if (this.orbel.inSession) this.orbel.closeSocket();
  }

  /** Judges the back-end's answer to a restored login. Only a word on the login itself ends it. */
  private async judge(login: Login, answer: CustomOrbelAnswer): Promise<'again' | undefined> {
    const outcome = readOutcome(answer);
    const tokens = readTokens(answer.data, login.isRemembered);
    if (this.pending) {
      this.pending = outcome.is === 'refused' ? null : renewed(this.pending, tokens);
      this.notifyListeners();
      return;
    }
    if (outcome.is === 'in') return this.renew(renewed(login, tokens));
    if (await this.hasNewer(login, outcome.is === 'refused')) return 'again';
    const why = outcome.is === 'refused' ? whyKeptOut(outcome.code) : undefined;
    const { username = '' } = this.login ?? login;
    const { expected } = this;
    this.leave(
      (why === 'exclusion' && expected?.whenExcluded) || { reason: expected?.reason ?? why ?? this.expired },
    );
    // A code by message belongs to a login with a password: nobody could give it for this one.
    if (outcome.is === 'refused' || outcome.is === 'smsCode') return;
    this.pending = { ...renewed(login, tokens), since: now() };
    this.events.next({ type: 'asked', outcome, username });
  }

  /**
   * Whether another tab knows better. It may have got a new token for the one that both had, or have had the player
   * shut out, and know until when. The refusal here can arrive before the other tab's word, so that is waited for.
   * True also when the player has changed meanwhile.
   */
  private async hasNewer(login: Login, isAwaited: boolean): Promise<boolean> {
    const takeNewer = () => {
      if (this.login?.userId !== login.userId) return true;
      const kept = keptLogin.read();
      if (kept?.userId !== login.userId || kept.authToken === login.authToken) return false;
      this.login = kept;
      return true;
    };
    return comesTrue(takeNewer, isAwaited && (await this.otherTabs.havePlayer()) ? WORD_MS : 0);
  }

  /**
   * Keeps what a reload needs before the record is there: the currency, and the username that the player logs in
   * with. Their other wallets have others.
   */
  private keepOfRecord({ username, currency }: UserModel): void {
    const { login } = this;
    if (!login || (login.username && login.currency === currency)) return;
    // Another tab may have got a new token, and this one not heard of it yet.
    if (keptLogin.read()?.authToken !== login.authToken) return;
    this.login = { ...login, username: login.username || username, currency };
    keptLogin.write(this.login);
  }

  private renew(login: Login): undefined {
    this.expected = null;
    if (login.authToken === this.login?.authToken && login.jweToken === this.login.jweToken) return;
    this.login = login;
    keptLogin.write(login);
    this.otherTabs.tellLogin(login);
  }

  /** Asks the back-end about the login where an answer leaves that open. */
  private checkLogin({ rid, errorCode, madeUp }: CustomOrbelAnswer): void {
    if (!doubtsLogin(errorCode) || madeUp || isOnNamedLogin(rid)) return;
    if (!(this.login || this.pending) || this.loadingLogin || this.restorer.isRunning) return;
    // While players look for the code that they owe, their half login may run out.
    if (errorCode === WRONG_PASSWORD || this.pending) return void this.restorer.restore(this.orbel);
    if (performance.now() < this.doubtedAt + SURE_MS) return;
    this.doubtedAt = performance.now();
    // A back-end that has forgotten the login has forgotten as well whom to tell of the balance.
    void this.restorer.restore(this.orbel).then(() => this.getUserData());
  }

  private async switchSession(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const userId = this.login?.userId;
    this.isSwitchingSession = true;
    this.notifyListeners();
    const answer = await askOrbel(this.orbel, request);
    const { Token, UserId, ParentCurrency } = asMap(answer.data.details);
    // Another player may be there by now.
    if (!this.login || this.login.userId !== userId) return answer;
    if (answer.error || !asText(Token) || !asId(UserId)) {
      this.isSwitchingSession = false;
      this.notifyListeners();
      if (answer.errorCode === SESSION_GONE) this.leave({ reason: 'expiredInUse' });
      return answer;
    }
    const own = {
      authToken: asText(Token),
      userId: asId(UserId),
      parentCurrency: asText(ParentCurrency),
      currency: '',
    };
    this.closeStandingSession();
    this.enter({ ...this.login, ...own, jweToken: '', since: now() }, 'switch');
    return answer;
  }

  private followRecord(road: LoginRoad, { userId, currency }: Login): void {
    this.record?.dispose();
    // Until another wallet's record is there, the sums on screen are those of the one before.
    if (currency && road !== 'switch') SessionUserData.currency = currency;
    let isNew = true;
    const show = (user: UserModel) => {
      this.userModel = user;
      this.notifyListeners();
    };
    this.record = new UserRecord(this.orbel, userId, {
      onRecord: (user) => {
        this.hasStranger = false;
        SessionUserData.currency = user.currency || PartnerBasics.currency;
        this.isSwitchingSession = false;
        this.keepOfRecord(user);
        show(user);
        if (!isNew) return;
        isNew = false;
        this.events.next({ type: 'loggedIn', road });
        void import('./login_steps').then(({ runLoginSteps }) =>
          runLoginSteps({ road, user }, () => !this.isDisposed && this.login?.userId === userId),
        );
      },
      onChange: show,
      onNews: (changes) => {
        if (asFlag(changes.logout)) void this.followLogout(userId);
        else this.news.next(changes);
      },
      onRefused: async () => {
        if (this.orbel.inSession && !this.restorer.isRunning) await this.restorer.restore(this.orbel);
      },
      onStranger: () => {
        // The first time the session may have been mixed up. The second time it is the login.
        if (this.hasStranger) return this.leave({ reason: 'expiredInUse' });
        this.hasStranger = true;
        this.closeStandingSession();
      },
    });
  }

  /**
   * The back-end ends the login. Where the player has asked for a break, its answer may only come after that word: it
   * ends the login here, too, and says until when.
   */
  private async followLogout(userId: string): Promise<void> {
    await comesTrue(() => !this.expected, WORD_MS);
    const reason = this.expected?.reason ?? (await this.askWhy());
    if (this.login?.userId === userId) await this.logOutUser(reason);
  }

  /** The back-end gives no reason for a logout, but for a refused login: a time limit, or a break. */
  private async askWhy(): Promise<LogoutReason> {
    // Without a session this would wait, and let the player into the next one after they have left.
    if (!this.login || !this.orbel.inSession) return 'backEnd';
    const { errorCode } = await askOrbel(this.orbel, restoreLogin(this.login), { timeoutMs: WORD_MS });
    return whyKeptOut(errorCode) ?? 'backEnd';
  }

  /** What another tab says of the login: the player who has logged in last has all tabs. */
  private follow(login: Login | null): void {
    const own = this.login;
    if (login?.userId === own?.userId) {
      this.login = login;
      // Stored anew: where a login is kept for this tab alone, a reload would come back with a
      // token that is no longer good.
      if (login) keptLogin.write(login);
      return;
    }
    if (login && own && isBefore(login, own)) return;
    const isOtherWallet = own !== null && login?.person === own.person;
    // Two players have logged in at once, in two tabs. Only this one knows the login that has to end.
    if (own && login && !isOtherWallet) owedLogouts.add(own);
    if (own && !isOtherWallet) this.leave({ reason: 'player' }, true);
    if (!login) return;
    // A player who has only changed the wallet keeps their pages, and still hears of what is under way, as in the
    // tab where they have changed it.
    this.isSwitchingSession = isOtherWallet;
    this.closeStandingSession();
    this.enter(login, isOtherWallet ? 'switch' : 'restore', true);
  }

  /**
   * At a start without a login: a player in another tab belongs here, too. If there is none,
   * nothing of a player stays.
   */
  private lookElsewhere(): void {
    this.otherTabs.ask();
    const timer = setTimeout(async () => {
      if (await this.isNobodyHere()) endLeftovers();
    }, OTHER_TABS_MS);
    this.own(() => clearTimeout(timer));
  }

  /** Whether nobody is logged in, neither here nor in any other tab, be it awake or not. */
  async isNobodyHere(): Promise<boolean> {
    return !(await this.otherTabs.havePlayer()) && !this.login && !this.pending;
  }
}

locator.register(UserProvider, () => new UserProvider(OrbelSocket), 'client');
